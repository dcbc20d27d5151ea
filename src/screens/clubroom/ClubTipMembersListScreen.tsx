import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { clubApi } from '../../api/clubApi';
import { EmptyList, EmptyListIconType } from '../../components/list/EmptyList';
import { LetterList } from '../../components/list/LetterList';
import { Waiting } from '../../components/list/Waiting';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, W } from '../../components/theme';
import { useLoad } from '../../components/useLoad';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { eventConfig } from '../../core/eventConfig';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import type { ClubUser } from '../../models/club';
import { ClubUtil } from '../../utils/ClubUtil';

type Groups = Awaited<ReturnType<typeof clubApi.getFriendListFromApi>>['list'];

const rowHeight = 68;
const keyOf = ({ id }: ClubUser) => String(id);

/** Whom to mention. The input bar that was left for this page gets the answer. */
export default observer(function ClubTipMembersListScreen({ route }: PageProps<'ClubTipMembersListScreen'>) {
  const { clubId } = route.params;
  const [groups, setGroups] = useState<Groups>();
  const load = useCallback(
    () => clubApi.getFriendListFromApi(clubId).then(({ list }) => setGroups(list ?? [])),
    [clubId],
  );
  const [failure, again] = useLoad(load);
  return (
    <Screen title={translate('chooseRemindPeople').trim()}>
      {groups ? (
        <LetterList
          groups={groups.map(({ group, members }) => ({ title: group, data: members }))}
          Row={Member}
          rowHeight={rowHeight}
          keyOf={keyOf}
          empty={<EmptyList type={EmptyListIconType.People} text={translate('noContact').trim()} />}
        />
      ) : (
        <Waiting failure={failure} onRetry={again} />
      )}
    </Screen>
  );
});

const Member = observer(({ item }: { item: ClubUser }) => {
  const screen = useScreen();
  const choose = () => {
    eventConfig.emitChatIsTipedEvent('club', false, item);
    screen.close();
  };
  return (
    <Tap rest={1000} label={item.nickname} onPress={choose} style={styles.row}>
      <UserAvatar user={item} size={48} role={ClubUtil.changeAvatarTypeByMemberType(item.type)} />
      <Text numberOfLines={1} style={styles.name}>
        {item.nickname}
      </Text>
      <VipShortBadge vip={Number(item.vip)} />
    </Tap>
  );
});

const styles = StyleSheet.create({
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8 * W,
    paddingLeft: 16 * W,
    paddingRight: 40 * W,
  },
  name: { flexShrink: 1, marginLeft: 6 * W, fontSize: 16 * W, color: colors.words },
});
