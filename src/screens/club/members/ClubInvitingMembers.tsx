import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { friendApi } from '../../../api/friendApi';
import { LoadingLayer } from '../../../components/LoadingBox';
import { EmptyList, EmptyListIconType } from '../../../components/list/EmptyList';
import { Reload } from '../../../components/list/Reload';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { Friend, FriendGroup } from '../../../models/friend';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { tellClubRefusal } from '../refusals';
import { ClubInvitingRow, rowHeight } from './ClubInvitingRow';
import { invitationErrors, summaryOf } from './invitations';

type Line = { letter: string } | { friend: Friend };

const headingHeight = 40;

/** The member's friends who aren't in the club yet, by the letters under which the service keeps them. */
async function loadInvitable(clubId: string): Promise<FriendGroup[]> {
  const [friends, members] = await Promise.all([
    friendApi.getFriendList(),
    clubApi.getClubMemberList(clubId, 0, 0),
  ]);
  const inside = new Set(members.list.map(({ id }) => String(id)));
  return friends.list
    .map(({ group, items }) => ({
      group,
      items: items.filter(({ user_id }) => !inside.has(String(user_id))),
    }))
    .filter(({ items }) => items.length > 0);
}

export default observer(function ClubInvitingMembers({ route }: { route: { params: { clubId: string } } }) {
  const { clubId } = route.params;
  const [groups, setGroups] = useState<FriendGroup[]>();
  const [failed, setFailed] = useState(false);
  const [selected, setSelected] = useState<string[]>([]);
  const [errors, setErrors] = useState<Record<string, string>>({});
  const [sending, setSending] = useState(false);
  const alone = useOneAtATime();
  const list = useRef<FlatList<Line>>(null);

  const load = useCallback(async () => {
    setFailed(false);
    try {
      setGroups(await loadInvitable(clubId));
    } catch {
      setFailed(true);
    }
  }, [clubId]);
  useEffect(() => {
    load();
  }, [load]);

  const toggle = useCallback(
    (id: string) => setSelected((old) => (old.includes(id) ? old.filter((one) => one !== id) : [...old, id])),
    [],
  );

  // Every place is known without measuring: the letters at the edge reach rows that were never drawn.
  const { lines, offsets, letters } = useMemo(() => placed(groups ?? []), [groups]);

  const invite = async () => {
    setSending(true);
    try {
      const results = await clubApi.batchInviteIntoClub(selected, clubId);
      const refused = invitationErrors(results);
      setErrors((old) => ({ ...old, ...refused }));
      setSelected([]);
      const friends = (groups ?? []).flatMap(({ items }) => items);
      const names = Object.keys(refused).map(
        (id) => friends.find(({ user_id }) => String(user_id) === id)?.nickname ?? '',
      );
      if (names.length) tellFailure(summaryOf(names));
      else {
        OverlayUtil.showPaySuccess(translate('inviteSuccessfully'));
        ui.back();
      }
    } catch (failure) {
      tellClubRefusal(failure, {
        'User Num Limit': () => tellFailure(translate('clubReachedMaximum')),
      });
    } finally {
      setSending(false);
    }
  };

  return (
    <Screen
      title={translate('inviteJoinClub').trim()}
      left={{ text: translate('cancel'), onPress: () => ui.back() }}
      right={{
        text: translate('onlyInvite'),
        gold: selected.length > 0,
        disabled: !selected.length,
        onPress: () => alone(invite),
      }}
    >
      {failed ? (
        <Reload onPress={load} />
      ) : (
        <>
          <FlatList
            ref={list}
            data={lines}
            extraData={[selected, errors]}
            keyExtractor={(line) => ('letter' in line ? line.letter : String(line.friend.user_id))}
            getItemLayout={(_, index) => ({
              index,
              offset: offsets[index],
              length: 'letter' in lines[index] ? headingHeight : rowHeight,
            })}
            renderItem={({ item }) =>
              'letter' in item ? (
                <Text role="heading" style={styles.heading}>
                  {item.letter}
                </Text>
              ) : (
                <ClubInvitingRow
                  friend={item.friend}
                  select={selected.includes(String(item.friend.user_id))}
                  error={errors[item.friend.user_id]}
                  onToggle={toggle}
                />
              )
            }
            ListEmptyComponent={
              groups ? (
                <EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />
              ) : null
            }
          />
          <View style={styles.letters} pointerEvents="box-none">
            {letters.map(({ letter, offset }) => (
              <Tap
                key={letter}
                hitSlop={0}
                onPress={() => list.current?.scrollToOffset({ offset, animated: true })}
              >
                <Text style={styles.letter}>{letter}</Text>
              </Tap>
            ))}
          </View>
        </>
      )}
      <LoadingLayer loading={(!groups && !failed) || sending} />
    </Screen>
  );
});

function placed(groups: FriendGroup[]) {
  const lines: Line[] = groups.flatMap(({ group, items }) => [
    { letter: group },
    ...items.map((friend) => ({ friend })),
  ]);
  const offsets: number[] = [];
  const letters: { letter: string; offset: number }[] = [];
  let offset = 0;
  for (const line of lines) {
    offsets.push(offset);
    if ('letter' in line) letters.push({ letter: line.letter, offset });
    offset += 'letter' in line ? headingHeight : rowHeight;
  }
  return { lines, offsets, letters };
}

const tellFailure = (content: string) =>
  ui.ask({
    type: 1,
    title: translate('temporaryInvitationFailure'),
    content,
    btnString: translate('sureBtnText'),
  });

const styles = StyleSheet.create({
  heading: {
    height: headingHeight,
    lineHeight: headingHeight,
    paddingHorizontal: 16 * W,
    fontSize: 15,
    color: colors.grey,
    backgroundColor: colors.white,
  },
  letters: { position: 'absolute', top: 0, bottom: 0, right: 0, width: 30, justifyContent: 'center' },
  letter: {
    paddingVertical: 2,
    fontSize: 12 * W,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.grey,
  },
});
