import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { lifestyleApi } from '../../../api/lifestyleApi';
import { EmptyList } from '../../../components/list/EmptyList';
import { RowList, safeRow } from '../../../components/list/RowList';
import { Waiting } from '../../../components/list/Waiting';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, edge, lineBelow, row, touch, type, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { getCity } from '../../../utils/place/getCity';
import { MerchantPlace } from './MerchantPlace';
import { SearchField } from './SearchField';
import { type PartyPlace, usePlaceSearch } from './usePlaceSearch';

/** The choice of a party's place. */
export default observer(function PartyAreaScreen({ answer }: PageProps<'PartyAreaScreen'>) {
  const { partyStore, selfStore } = createStores();
  const self = selfStore.userInfo?.id ?? '';
  const { city, setArea, text, places, failure, type, find, rest } = usePlaceSearch();
  useEffect(() => {
    partyStore.getHistoryRecords(self).catch(() => {}); // the page works without the search history
  }, [partyStore, self]);

  const remember = (sought: string) => partyStore.addHistoryRecords(sought, self);
  const chooseCity = async () => {
    const area = await ui.choose('PartyChooseCityScreen', undefined);
    if (area) setArea(area);
  };
  const search = (sought: string) => {
    remember(sought);
    find(sought);
  };
  return (
    <Screen
      title={translate('partyArea')}
      right={text ? { text: translate('cancel'), onPress: () => type('') } : null}
    >
      <Tap onPress={chooseCity} style={styles.city}>
        <Picture name="goldLocationIcon" size={20 * W} />
        <Text numberOfLines={1} style={styles.cityText}>
          {city ? getCity(city) : translate('inputCityForSearch')}
        </Text>
        <Picture name="arrow_right_grey_icon" size={12 * W} style={styles.down} />
      </Tap>
      <SearchField
        value={text}
        onChangeText={type}
        onSearch={() => search(text)}
        onFocus={rest}
        placeholder={translate('inputAreaForSearch')}
      />
      {failure ? (
        <Waiting failure={failure} onRetry={() => find(text)} />
      ) : places ? (
        <RowList
          data={places}
          keyboardShouldPersistTaps="handled"
          keyExtractor={({ partyUid }) => partyUid}
          renderItem={({ item }) => (
            <PartyPlaceRow
              name={item.partyArea}
              address={item.address}
              onPress={() => {
                remember(text);
                answer(item);
              }}
            />
          )}
          ListEmptyComponent={<EmptyList text={translate('NoFindSearchArea')} />}
        />
      ) : (
        <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
          <History
            onChoose={(sought) => {
              type(sought);
              search(sought);
            }}
            onClear={() => partyStore.clearSearchlist(self)}
          />
          <Merchants onChoose={answer} />
        </ScrollView>
      )}
    </Screen>
  );
});

const PartyPlaceRow = ({
  name,
  address,
  onPress,
}: {
  name: string;
  address: string;
  onPress: () => void;
}) => (
  <Tap rest={1000} onPress={onPress} style={styles.row}>
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
    <Text numberOfLines={1} style={styles.address}>
      {address}
    </Text>
  </Tap>
);

const History = observer(
  ({ onChoose, onClear }: { onChoose: (text: string) => void; onClear: () => void }) => {
    const texts = createStores().partyStore.historicalRecords;
    if (!texts.length) return null;
    return (
      <View>
        <View style={styles.line}>
          <Text style={styles.title}>{translate('historyRecords')}</Text>
          <Tap onPress={onClear}>
            <Text style={styles.clear}>{translate('clear')}</Text>
          </Tap>
        </View>
        <View style={styles.chips}>
          {texts.map((text) => (
            <Tap key={text} onPress={() => onChoose(text)} style={styles.chip}>
              <Text numberOfLines={1} style={styles.chipText}>
                {text}
              </Text>
            </Tap>
          ))}
        </View>
      </View>
    );
  },
);

/** Recommended merchants, where the service makes reservations. */
const Merchants = observer(({ onChoose }: { onChoose: (place: PartyPlace) => void }) => {
  // If this request fails, no merchants are shown. The search works without them.
  const [merchants = []] = useLoaded(lifestyleApi.getRecommendLifestyle);
  if (!merchants.length) return null;
  return (
    <View>
      <Text style={styles.title}>{translate('lifestyle')}</Text>
      <Text style={styles.tip}>{translate('lifeStyleVVipTip')}</Text>
      {merchants.map((merchant) =>
        safeRow(merchant, merchant.id, () => (
          <MerchantPlace
            merchant={merchant}
            onPress={() =>
              onChoose({
                partyArea: merchant.location,
                partyCity: merchant.city,
                partyUid: merchant.location_uid,
                address: merchant.address,
              })
            }
          />
        )),
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16 * W, paddingBottom: 32 * W },
  city: {
    ...row,
    alignSelf: 'flex-start',
    gap: 6 * W,
    minHeight: touch,
    marginHorizontal: edge,
    marginBottom: 4 * W,
  },
  cityText: { maxWidth: 240 * W, fontSize: 18 * W, fontWeight: '700', color: colors.words },
  down: { transform: [{ rotate: '90deg' }] },
  row: { ...lineBelow, minHeight: 64 * W, justifyContent: 'center', gap: 4 * W, marginHorizontal: 16 * W },
  name: { fontSize: 16 * W, color: colors.words },
  address: { fontSize: 13 * W, color: colors.softWords },
  line: { ...row, justifyContent: 'space-between' },
  title: {
    marginTop: 18 * W,
    marginBottom: 10 * W,
    fontSize: 16 * W,
    fontWeight: '600',
    color: colors.words,
  },
  clear: { fontSize: 14 * W, color: colors.softWords },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 * W },
  chip: {
    maxWidth: '100%',
    height: 34 * W,
    justifyContent: 'center',
    paddingHorizontal: 14 * W,
    borderRadius: 17 * W,
    backgroundColor: colors.card,
  },
  chipText: { fontSize: 14 * W, color: colors.words },
  tip: { marginBottom: 12 * W, fontSize: type.fine, lineHeight: 18 * W, color: colors.softWords },
});
