import { NavigationRouteContext } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { createContext, useContext, useRef } from 'react';
import { StyleSheet, Text, type TextProps, View } from 'react-native';
import { safeObserver } from '../../components/ErrorBoundary';
import { useBubble } from '../../components/overlay/useBubble';
import { Tap } from '../../components/Tap';
import { colors, hairline, row, type, W } from '../../components/theme';
import { whenKnown } from '../../components/whenKnown';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender, type UserInfo } from '../../models/user';
import type { Anchor } from '../../platform/window/types';
import { CountryUtil } from '../../utils/place/CountryUtil';
import { choiceText } from '../editor/fields';

type Value = string | number | null | undefined;
/** False until the member's record is loaded. Until then, missing values are unknown, not empty. */
const HasCome = createContext(true);

interface ValueTextProps extends TextProps {
  value: Value;
}
const ValueText = observer(({ value, style, ...text }: ValueTextProps) => (
  <Text {...text} style={[style, !value && styles.unfilled]}>
    {whenKnown(useContext(HasCome) ? value || translate('unfilled') : undefined)}
  </Text>
));

type ShowWhole = (anchor: Anchor | null, text: Value) => void;

interface ItemProps {
  title: TextKey;
  value: Value;
}
interface RowProps extends ItemProps {
  /** Takes up half of the width, beside another item. */
  half?: boolean;
  /** Shows the whole text of a value, which is cut to one line here. */
  onPress?: ShowWhole;
}

/** A label, and its value on the same line. */
const DetailRowItem = observer(({ title, value, half, onPress }: RowProps) => {
  const text = useRef<View>(null);
  return (
    <Tap
      style={[styles.item, half && styles.half]}
      onPress={onPress && value ? () => onPress(text.current, value) : undefined}
    >
      <Text style={styles.label}>{translate(title)}</Text>
      <View ref={text} style={styles.valueBox}>
        <ValueText numberOfLines={onPress ? 1 : undefined} style={styles.value} value={value} />
      </View>
    </Tap>
  );
});

/** A label above its value. */
const DetailStackedItem = observer(({ title, value }: ItemProps) => (
  <View>
    <Text style={styles.label}>{translate(title)}</Text>
    <ValueText numberOfLines={1} style={styles.stacked} value={value} />
  </View>
));

const unit = (value: number | null | undefined, name: string) => (Number(value) ? `${value}${name}` : null);

/** Returns whether a touch shows the whole value. Only pages in a main tab do that. */
const useShowsWhole = () => ['Home', 'Profile'].includes(useContext(NavigationRouteContext)?.name ?? '');

interface Props {
  userInfo: Partial<UserInfo>;
  hasCome?: boolean;
  /** True on the Profile tab, where the member's tasks follow below. */
  isMyCenter?: boolean;
}

export const UserDetailsPanel = safeObserver(
  ({ userInfo: user, hasCome = true, isMyCenter = false }: Props) => {
    const bubble = useBubble();
    const isMan = user.gender === Gender.man;

    const show: ShowWhole = (anchor, text) => {
      const color = isMan ? '#52555A' : '#4A4542';
      bubble(anchor, () => <Text style={styles.bubble}>{text}</Text>, { color, animated: false });
    };
    const tell = useShowsWhole() ? show : undefined;

    const height = unit(user.stature, 'cm');
    const pet = user.pet_name ? [user.pet_type, user.pet_name].filter(Boolean).join(' ') : null;
    const sports = user.sports
      ?.map(({ ch_title, en_title }) => (inChinese() ? ch_title : en_title))
      .join(' ');
    const countries = user.visited_country ?? [];

    return (
      <HasCome value={hasCome}>
        <View style={styles.panel}>
          {hasCome && !isMan && (
            <View style={[styles.row, styles.measures]}>
              <DetailStackedItem title="peopleHeight" value={height} />
              <DetailStackedItem title="bwh" value={user.bwh} />
              <DetailStackedItem title="weight" value={unit(user.weight, 'kg')} />
            </View>
          )}
          <View style={styles.row}>
            <DetailRowItem half title="tradeText" value={user.trade} onPress={tell} />
            <DetailRowItem title="positionText" value={user.position} onPress={tell} />
          </View>
          <View style={styles.row}>
            <DetailRowItem half title="schoolText" value={user.school} onPress={tell} />
            <DetailRowItem title="education" value={user.education} onPress={tell} />
          </View>
          {isMan && (
            <View style={styles.row}>
              <DetailRowItem title="peopleHeight" value={height} />
            </View>
          )}
          <View style={styles.line} />
          {countries.length > 0 && (
            <View style={styles.countries}>
              <Text style={[styles.label, styles.countriesLabel]}>{translate('hasGoToCountry')}</Text>
              <View style={styles.flags}>
                {countries.map((code) => (
                  <Flag key={code} code={code} onPress={show} />
                ))}
              </View>
            </View>
          )}
          <View style={[styles.row, { marginTop: countries.length ? 12 : 20 }]}>
            <DetailRowItem half title="smoking" value={choiceText('smoking', user.smoking)} />
            <DetailRowItem title="drinking" value={choiceText('drinking', user.drinking)} />
          </View>
          <View style={styles.row}>
            <DetailRowItem title="interests" value={user.interest} onPress={tell} />
          </View>
          <View style={styles.row}>
            <DetailRowItem title="petText" value={pet} onPress={tell} />
          </View>
          <View style={styles.row}>
            <DetailRowItem title="sportText" value={sports} onPress={tell} />
          </View>
          <Introduction text={user.introduction} onPress={tell} tasksFollow={isMyCenter} />
        </View>
      </HasCome>
    );
  },
);

const Flag = observer(({ code, onPress }: { code: string; onPress: ShowWhole }) => {
  const flag = useRef<View>(null);
  const name = CountryUtil.getName(code);
  return (
    <View ref={flag} style={styles.flag}>
      <Tap label={name} onPress={name ? () => onPress(flag.current, name) : undefined}>
        <Text style={styles.flagText}>{CountryUtil.getFlag(code)}</Text>
      </Tap>
    </View>
  );
});

const Introduction = observer(
  ({ text, onPress, tasksFollow }: { text: Value; onPress?: ShowWhole; tasksFollow: boolean }) => {
    const box = useRef<View>(null);
    return (
      <View ref={box} style={[styles.introduction, { marginBottom: tasksFollow ? 5 : 20 }]}>
        <Text style={styles.label}>{translate('introductionText')}</Text>
        <Tap onPress={text && onPress ? () => onPress(box.current, text) : undefined}>
          <ValueText numberOfLines={3} style={styles.introductionText} value={text} />
        </Tap>
      </View>
    );
  },
);

const lineColor = 'rgba(255,255,255,0.2)';

const styles = StyleSheet.create({
  panel: { marginTop: 30 * W },
  row: { flexDirection: 'row', marginBottom: 24 },
  measures: {
    justifyContent: 'space-between',
    paddingRight: 30,
    paddingBottom: 24,
    borderBottomWidth: hairline,
    borderBottomColor: lineColor,
  },
  line: { borderTopWidth: hairline, borderTopColor: lineColor },

  item: { ...row, flex: 1, paddingRight: 10 * W },
  half: { flexGrow: 0, flexShrink: 0, flexBasis: 180 * W },
  label: { flexShrink: 0, fontSize: type.fine, color: '#999999' },
  valueBox: { flexShrink: 1, marginLeft: 8 * W },
  value: { fontSize: 15 * W, color: '#EEEEEE' },
  /** Less prominent, for values that the member hasn't filled in. */
  unfilled: { fontSize: 13 * W, color: colors.quiet },
  stacked: { marginTop: 7 * W, fontSize: 16 * W, color: '#EEEEEE' },

  countries: { flexDirection: 'row', marginTop: 20 },
  countriesLabel: { marginTop: 3 * W },
  flags: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', marginLeft: 10 },
  flag: { marginRight: 24, marginBottom: 12 },
  flagText: { fontSize: 16 * W, color: colors.nightWords },

  introduction: { maxWidth: 321 * W, paddingRight: 10 },
  introductionText: { marginTop: 10, fontSize: 13, lineHeight: 19, color: '#EEEEEE' },
  bubble: {
    maxWidth: 264 * W,
    paddingVertical: 7 * W,
    paddingHorizontal: 12 * W,
    fontSize: 14 * W,
    lineHeight: 20 * W,
    color: colors.nightWords,
  },
});
