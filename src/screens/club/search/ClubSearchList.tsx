import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { EmptyList } from '../../../components/list/EmptyList';
import { PagedListView } from '../../../components/list/PagedListView';
import { Picture } from '../../../components/Picture';
import { Roses } from '../../../components/Roses';
import { colors, row, type, W } from '../../../components/theme';
import { PersonRow } from '../../../components/user/PersonRow';
import { NewTag } from '../../../components/user/Tags';
import { isYes } from '../../../core/enums';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { givenDaily } from '../../../models/club';
import type { ClubSearchType, FoundClub } from '../../../stores/club/ClubListStore';
import { RefreshState } from '../../../stores/paging/PagedList';
import { shortAmount } from '../../../utils/text/shortAmount';
import { LoadingDots } from './LoadingDots';

interface Props {
  searchType: ClubSearchType;
  /** True if the list is loaded by a search. Otherwise it is loaded on mount. */
  waits?: boolean;
}

/** A list of clubs, in the service's order. */
export const ClubSearchList = observer(({ searchType, waits = false }: Props) => {
  const { clubListStore } = createStores();
  const paged = clubListStore.result[searchType];
  useEffect(() => {
    if (!waits) clubListStore.getClubList(RefreshState.FirstLoad, searchType);
  }, [clubListStore, searchType, waits]);

  if (!paged.list.length && paged.isLoading) return <LoadingDots />;
  return (
    <PagedListView
      pull={false}
      paged={paged}
      Row={ClubRow}
      keyOf={({ id }) => id}
      footerTexts={{ noMoreData: '' }}
      contentContainerStyle={styles.list}
      empty={<EmptyList title={translate('noClubMatched1')} text={translate('noClubMatched2')} />}
    />
  );
});

const ClubRow = observer(({ item: club }: { item: FoundClub }) => {
  const { owner, name, total_packet_money } = club;
  const isSuper = isYes(club.flag_super_club);
  return (
    <PersonRow
      plain
      user={{ ...owner }}
      name={name}
      tags={isSuper ? <Picture name="superClubIcon" /> : club.isNew && <NewTag />}
      end={
        <View style={styles.total}>
          <Text style={styles.label}>{translate('sentInTotal').trim()}</Text>
          <Roses count={shortAmount(total_packet_money)} />
        </View>
      }
      onPress={() => ui.openAbove('ClubDetailScreen', { club })}
    >
      <View style={styles.line}>
        <Text style={styles.label}>{translate('acceptableEveryday')}</Text>
        <Roses yuan={givenDaily(club)} />
      </View>
    </PersonRow>
  );
});

const styles = StyleSheet.create({
  list: { paddingBottom: 24 },
  line: { ...row, columnGap: 6 * W },
  label: { fontSize: type.fine, color: colors.softWords },
  total: { alignItems: 'flex-end', rowGap: 6 * W },
});
