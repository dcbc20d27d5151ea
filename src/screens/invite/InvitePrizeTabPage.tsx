import { FlashList } from '@shopify/flash-list';
import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import type { PendingInvitee, RegisteredInvitee } from '../../api/invitePrizeApi';
import { EmptyList } from '../../components/list/EmptyList';
import { RowCell } from '../../components/list/RowCell';
import { usePull } from '../../components/list/usePull';
import { Picture } from '../../components/Picture';
import { RemotePicture } from '../../components/RemotePicture';
import { Tap } from '../../components/Tap';
import { circle, colors, lineBelow, row, type, W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import { inChinese, translate } from '../../i18n/translate';
import { clipboard } from '../../platform/clipboard';
import { wechat } from '../../platform/wechat';
import { openHomePage } from '../../services/user/openHomePage';
import { InviteeRow } from './InviteeRow';

interface Props<Row> {
  list?: Row[];
  onRefresh: () => Promise<void>;
}

function page<Row extends object>(keyOf: (row: Row) => string, draw: (row: Row) => React.ReactElement) {
  return ({ list, onRefresh }: Props<Row>) => (
    <FlashList
      CellRendererComponent={RowCell}
      data={list}
      keyExtractor={keyOf}
      renderItem={({ item }) => draw(item)}
      refreshControl={usePull(onRefresh)}
      ListEmptyComponent={<NoFriends />}
    />
  );
}

function openRewards(inviter_id: RegisteredInvitee['inviter_id']): void {
  if (createStores().appStore.isConnect) ui.open('InviterDetailScreen', { inviter_id });
  else ui.toast(translate('outTimeContent'));
}

/** The tab of invited friends who have joined. */
export const RegisteredPage = page<RegisteredInvitee>(
  ({ inviter_id }) => String(inviter_id),
  (friend) => <InviteeRow dataSource={friend} leftClick={openHomePage} rightClick={openRewards} />,
);

async function copy(name: string): Promise<void> {
  await clipboard.write(name);
  ui.toast(translate('copyWX_Name'), 'success');
}

async function contact(): Promise<void> {
  if (!(await wechat.isInstalled())) return;
  await wechat.open().catch(() => ui.toast(translate('notOpenWX').trim()));
}

/** The tab of invited people who haven't joined yet. */
export const PendingPage = page<PendingInvitee>(
  ({ invitationname, invitationavatar }) => invitationname + invitationavatar,
  ({ invitationname, invitationavatar }) => (
    <View style={styles.row}>
      <Tap onPress={() => copy(invitationname)} style={styles.person}>
        <RemotePicture uri={invitationavatar} style={styles.avatar} />
        <Text numberOfLines={1} style={styles.name}>
          {invitationname}
        </Text>
      </Tap>
      <Tap onPress={contact} style={styles.contact}>
        <Picture name="invite_wechat" size={22 * W} />
        <Text style={styles.name}>{translate('Contact')}</Text>
        <Picture name="arrow_right_grey_icon" size={14 * W} />
      </Tap>
    </View>
  ),
);

const NoFriends = observer(() => {
  const chinese = inChinese();
  return (
    <EmptyList
      title={chinese ? '暂无好友' : 'No Invites'}
      text={
        <>
          {chinese ? '引导好友体验蔓云镇, 可领取超 ' : 'You can earn upwards of '}
          <Text style={styles.gold}>{chinese ? '100000' : '100,000'}</Text>
          {chinese ? ' 钻石奖励！' : ' diamonds if you put in a little effort.'}
        </>
      }
    />
  );
});

const styles = StyleSheet.create({
  row: { ...row, ...lineBelow, paddingHorizontal: 16 * W },
  person: { ...row, flex: 1, gap: 12 * W, paddingVertical: 12 * W },
  avatar: { ...circle(48 * W) },
  name: { flexShrink: 1, fontSize: type.body, color: colors.words },
  contact: { ...row, gap: 8 * W, paddingVertical: 12 * W },
  gold: { fontWeight: '600', color: colors.goldInk },
});
