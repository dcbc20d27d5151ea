import { observer } from 'mobx-react-lite';
import type { ComponentProps } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { SecondIntroduceList } from '../../api/inviteApi';
import { PagedListView } from '../../components/list/PagedListView';
import { useSharedList } from '../../components/list/useSharedList';
import { Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { colors, lineBelow, type, W } from '../../components/theme';
import { PersonRow } from '../../components/user/PersonRow';
import { VipShortBadge } from '../../components/user/Tags';
import { createStores } from '../../core/registry';
import type { PageProps } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { Diamonds } from './Diamonds';

const longest = 6;

/**
 * Returns the page's title. In Chinese a suffix follows the name: long names are cut, so that the suffix
 * fits.
 */
function titleFor(nickname: string): string {
  const words = translate('_de');
  return (words && nickname.length > longest ? `${nickname.slice(0, longest)}...` : nickname) + words;
}

/** The people invited to the app by somebody whom this member has invited. */
export default observer(function SecondInviteRecordScreen({ route }: PageProps<'SecondInviteRecordScreen'>) {
  const { info } = route.params;
  const store = createStores().inviteRecordRequestStore;
  const { secondResult, secondTotals } = store;
  useSharedList(store.secondResult, info.introduceId);
  return (
    <Screen title={titleFor(info.nickname)}>
      <PagedListView
        paged={secondResult}
        Row={Record}
        keyOf={({ user }) => user.id}
        ListHeaderComponent={
          <View>
            <Row
              text={translate('accumulativeBonus')}
              value={<Diamonds num={secondTotals.total_rewards} />}
            />
            <Introduced user={info} end={<Diamonds num={secondTotals.rewards} />} />
            <Text style={styles.note}>{translate('inviteesOfYourInvitees')}</Text>
          </View>
        }
      />
    </Screen>
  );
});

const Introduced = ({ user, end }: Pick<ComponentProps<typeof PersonRow>, 'user' | 'end'>) => (
  <PersonRow user={user} tags={<VipShortBadge vip={user.vip ?? 0} />} end={end} style={lineBelow} />
);

const Record = ({ item }: { item: SecondIntroduceList['list'][number] }) => (
  <Introduced user={item.user} end={<Diamonds plus num={item.rewards} />} />
);

const styles = StyleSheet.create({
  note: { padding: 16 * W, fontSize: type.small, color: colors.softWords },
});
