import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { type IntroduceRecord, inviteApi } from '../../api/inviteApi';
import { PagedListView } from '../../components/list/PagedListView';
import { Picture } from '../../components/Picture';
import { Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { colors, lineBelow, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { PersonRow } from '../../components/user/PersonRow';
import { whenKnown } from '../../components/whenKnown';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Diamonds } from './Diamonds';
import { Inviter } from './Inviter';

/** Who invited the member to the app, and whom the member has invited. */
export default observer(function InviteRecordScreen() {
  const { result, totalRewards } = createStores().inviteRecordRequestStore;
  const [inviter, , readInviter] = useLoaded(inviteApi.getMyIntroducerInfo);
  return (
    <Screen title={translate('inviteRecordShort')}>
      <PagedListView
        loads
        paged={result}
        onPull={readInviter}
        Row={Record}
        keyOf={({ introduce_id }) => introduce_id}
        ListHeaderComponent={
          <View>
            <Row
              text={translate('myInviter').trim()}
              value={whenKnown(inviter, (user) => <Inviter user={user} />)}
            />
            <Row text={translate('receivedDiamondsTotal')} value={<Diamonds num={totalRewards} />} />
          </View>
        }
      />
    </Screen>
  );
});

function openSecond({ introduce_id, user }: IntroduceRecord): void {
  const { id, nickname, avatar, vip } = user;
  const info = { introduceId: introduce_id, id, nickname, avatar, vip };
  ui.open('SecondInviteRecordScreen', { info });
}

const Record = observer(({ item }: { item: IntroduceRecord }) => (
  <PersonRow
    user={{ ...item.user, id: item.user.user_id }}
    vip="right"
    tags={item.introduce_status === -1 && <Text style={styles.note}>{translate('unbundling')}</Text>}
    end={
      item.status === 0 ? (
        <Text style={styles.note}>{translate('waitingToAccept')}</Text>
      ) : (
        item.status === 1 && (
          <>
            <Diamonds plus num={item.rewards} />
            <Picture name="arrow_right_grey_icon" size={14 * W} />
          </>
        )
      )
    }
    onPress={item.status === 1 ? () => openSecond(item) : undefined}
    style={lineBelow}
  />
));

const styles = StyleSheet.create({ note: { fontSize: type.small, color: colors.softWords } });
