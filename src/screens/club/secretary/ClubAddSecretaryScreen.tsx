import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Heading } from '../../../components/Heading';
import { RowList } from '../../../components/list/RowList';
import { Screen } from '../../../components/screen/Screen';
import { TickerRoom } from '../../../components/screen/TickerRoom';
import { W } from '../../../components/theme';
import { MemberRow } from '../../../components/user/MemberRow';
import { createStores } from '../../../core/registry';
import { type PageProps, pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { ClubMemberType } from '../../../models/club';
import { setRoles } from '../../../services/club/setRoles';
import { confirm } from '../../../services/overlay/dialogOf';
import { underLoading } from '../../../services/overlay/underLoading';
import { costsTheSame } from '../../../services/spending/spend';
import { priceText, yuanToDiamonds } from '../../../services/wallet/amounts';
import { toggled } from '../../../utils/collections';
import { useClubMembers } from '../useClubMembers';
import { Nobody } from './Nobody';
import { tellSecretaryFailure } from './secretaries';

/**
 * The choice of a club's new secretaries. The club's first ones are appointed on the next page, together with
 * their monthly payment.
 */
export default observer(function ClubAddSecretaryScreen({ route }: PageProps<'ClubAddSecretaryScreen'>) {
  const { clubId, type } = route.params;
  const { clubMemberListStore } = createStores();
  const [chosen, setChosen] = useState<string[]>([]);
  const members = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Normal);
  // Drop members from the selection who were appointed or have left meanwhile.
  const selected = chosen.filter((id) => members.some((member) => String(member.id) === id));

  const loading = useClubMembers(clubId);

  const appoint = () =>
    underLoading(async () => {
      try {
        await clubApi.addClubSecretaries(clubId, selected);
        setRoles(clubId, selected, ClubMemberType.Secretary);
      } catch (failure) {
        tellSecretaryFailure(failure);
      }
    });

  /** Resolves to the monthly cost of the selected members, in yuan. */
  const askPrice = async () => {
    const { packet_amount } = await underLoading(() => clubApi.getClubSecretarySettingDetail(clubId));
    return packet_amount * selected.length;
  };

  const appointSelected = async () => {
    const isHere = pageInFront();
    // The payment of a club's first secretaries is chosen on the next page.
    const yuan = type === 'update' ? await askPrice().catch(tellSecretaryFailure) : 0;
    if (yuan === undefined || !isHere()) return;
    const read = yuanToDiamonds(yuan);
    const people = selected.length;
    const price = yuan ? priceText(read / people, { text: 'priceMonthly', people }) : undefined;
    const more = { look: 'dark', price } as const;
    if (!(await confirm('addSecretary', 'assSecretaryContent', 'addSecretaryButton', 'cancel', more))) return;
    if (type === 'update') (await costsTheSame(yuan, read)) && (await appoint());
    else ui.openAbove('ClubSetSecretaryMoneyScreen', { clubId, type: 'new', secretaries: selected });
  };

  return (
    <Screen
      right={
        members.length
          ? {
              text: translate('confirm'),
              gold: selected.length > 0,
              disabled: !selected.length,
              onPress: appointSelected,
            }
          : null
      }
    >
      <RowList
        ListFooterComponent={TickerRoom}
        data={members}
        extraData={selected}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => {
          const id = String(item.id);
          return (
            <MemberRow
              user={item}
              selected={selected.includes(id)}
              onPress={() => setChosen(toggled(selected, id))}
            />
          );
        }}
        ListHeaderComponent={
          <Heading text={translate('clubSecretarySettings')} tip={translate('clubSecretarySettingsTip')} />
        }
        ListEmptyComponent={<Nobody clubId={clubId} loading={loading} />}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 32 * W },
});
