import { observer } from 'mobx-react-lite';
import { createContext, useContext, useState } from 'react';
import { LetterList } from '../../../components/list/LetterList';
import { usePull } from '../../../components/list/usePull';
import { Waiting } from '../../../components/list/Waiting';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { useLoad } from '../../../components/useLoad';
import { MemberRow, rowHeight } from '../../../components/user/MemberRow';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import type { Friend } from '../../../models/friend';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLoading } from '../../../services/overlay/underLoading';
import { tellClubRefusal } from '../refusals';
import { ClubInvitations } from './invitations';

const Current = createContext<ClubInvitations | undefined>(undefined);

const unable = (content: TextKey) =>
  ({ title: 'temporaryInvitationFailure', content, button: 'sureBtnText' }) as const;

/** The member's friends who aren't in the club yet. */
export default observer(function ClubInvitingMembers({ route }: PageProps<'ClubInvitingMembers'>) {
  const screen = useScreen();
  const { clubId } = route.params;
  const [invitations] = useState(() => new ClubInvitations(clubId));
  const { groups, selected } = invitations;
  const [failure, again] = useLoad(invitations.load);
  const pull = usePull(again);

  const invite = () =>
    underLoading(async () => {
      try {
        const content = await invitations.send();
        if (content) {
          const title = translate('temporaryInvitationFailure');
          if (screen.isFront()) ui.ask({ type: 1, title, content, btnString: translate('sureBtnText') });
          else ui.toast(content);
          return;
        }
        OverlayUtil.showPaySuccess(translate('inviteSuccessfully'), screen.isFront());
        screen.close();
      } catch (failure) {
        const rows = { 'User Num Limit': unable('clubReachedMaximum') };
        tellClubRefusal(failure, rows, unable('pleaseContactUs'));
      }
    });

  return (
    <Screen
      title={translate('inviteJoinClub').trim()}
      left={{ text: translate('cancel'), onPress: () => screen.close() }}
      right={{
        text: translate('onlyInvite'),
        gold: selected.size > 0,
        disabled: !selected.size,
        onPress: invite,
      }}
    >
      {groups && (
        <Current.Provider value={invitations}>
          <LetterList
            groups={groups.map(({ group, items }) => ({ title: group, data: items }))}
            Row={ClubInvitingRow}
            rowHeight={rowHeight}
            keyOf={({ user_id }) => String(user_id)}
            refreshControl={pull}
          />
        </Current.Provider>
      )}
      {!groups && <Waiting failure={failure} onRetry={again} />}
    </Screen>
  );
});

const ClubInvitingRow = observer(({ item: friend }: { item: Friend }) => {
  const { selected, errors, toggle } = useContext(Current)!;
  const id = String(friend.user_id);
  return (
    <MemberRow
      user={{ ...friend, id }}
      selected={selected.has(id)}
      reason={errors.get(id)}
      onPress={() => toggle(id)}
    />
  );
});
