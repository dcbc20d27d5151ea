import { observer } from 'mobx-react-lite';
import { type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type FriendsRestrict, userApi } from '../../api/userApi';
import { FormattedText } from '../../components/FormattedText';
import { Heading } from '../../components/Heading';
import { Waiting } from '../../components/list/Waiting';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { colors, edge, hairline, row, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import { getMoreFunctionData } from './unlockables';

const gold = (text: string) => ({ text, gold: true });
const bold = (text: string | number) => ({ text: String(text), bold: true });
const plain = (key: TextKey) => ({ text: translate(key) });

/** Explains the privileges of the VIP grades and how to reach them. */
export default observer(function RankPrivilegeScreen() {
  const { bottom } = useSafeAreaInsets();
  const [limits, failure, again] = useLoaded(userApi.getFriendsRestrict, [], 'friendLimits');

  const levelUp = plain('rankPrivilegeVip3');
  return (
    <Screen>
      <ScrollView contentContainerStyle={[styles.page, { paddingBottom: bottom + 40 * W }]}>
        <Heading text={translate('levelBenefits')} edge={0} />
        <FormattedText
          style={styles.text}
          text={[
            plain('yourLevelIncreases1'),
            gold(translate('yourLevelIncreases2')),
            plain('yourLevelIncreases3'),
          ]}
        />
        <Text style={styles.text}>{translate('VIPLevelWillUpgradeAfterTopUp')}</Text>
        <FormattedText style={styles.text} text={[plain('rankPrivilegeVip1'), gold('￥1000'), levelUp]} />
        <FormattedText
          style={styles.text}
          text={[plain('rankPrivilegeVip2'), gold(translate('rankPrivilegeMoney')), levelUp]}
        />

        <Block title="moreFriends" tip="theHigherYourVIPLevelIs">
          {limits ? <Friends {...limits} /> : <Waiting tight failure={failure} onRetry={again} />}
        </Block>
        {(limits || failure) && <Others limits={limits} />}
      </ScrollView>
    </Screen>
  );
});

/** What lies below the table of friends. It waits for the table, which would push it away. */
function Others({ limits }: { limits?: FriendsRestrict }) {
  const [features] = useState(getMoreFunctionData);
  return (
    <>
      <Block title="createMoreClubTitle" tip="createMoreClubContent">
        <Clubs {...limits} />
      </Block>
      <Block title="unlockables">
        {features.map(({ icon, level, text }) => (
          <View key={icon} style={styles.feature}>
            <Picture name={icon} size={52 * W} />
            <View style={styles.words}>
              <View style={styles.required}>
                <Text style={styles.quiet}>{translate('requiredLevel')}</Text>
                <Text style={styles.pill}>VIP{level}</Text>
              </View>
              <Text style={styles.featureText}>{translate(text)}</Text>
            </View>
          </View>
        ))}
      </Block>
    </>
  );
}

const Block = ({ title, tip, children }: { title: TextKey; tip?: TextKey; children: ReactNode }) => (
  <View style={styles.block}>
    <Text role="heading" aria-level={2} style={styles.heading}>
      {translate(title)}
    </Text>
    {tip && <Text style={styles.quiet}>{translate(tip)}</Text>}
    {children}
  </View>
);

/** How many friends each grade may have, in two columns. */
function Friends({ list = [], max_vip }: FriendsRestrict) {
  const half = Math.ceil(list.length / 2);
  return (
    <>
      <View style={styles.columns}>
        {[list.slice(0, half), list.slice(half)].map((rows, side) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: always two: left and right
          <View key={side} style={[styles.column, side === 1 && styles.divided]}>
            {rows.map(({ id, vip_grade, friends_number }) => (
              <View key={id} style={styles.pair}>
                <Text style={styles.grade}>VIP {vip_grade}</Text>
                <Text style={styles.number}>{friends_number}</Text>
              </View>
            ))}
          </View>
        ))}
      </View>
      {!!max_vip && (
        <FormattedText
          style={styles.box}
          text={[gold(`${translate('VIPAbove1')} ${max_vip} `), plain('VIPAbove2')]}
        />
      )}
    </>
  );
}

/** How many clubs each grade may run. */
function Clubs(limits: Partial<FriendsRestrict>) {
  const { club1_min_vip_grade: one, club2_min_vip_grade: two, club3_min_vip_grade: three } = limits;
  const range = (from: number, below: number, clubs: number) => (
    <View style={styles.pair}>
      <FormattedText
        style={styles.range}
        text={[{ text: 'VIP ' }, bold(from), { text: ' - VIP ' }, bold(below - 1)]}
      />
      <Text style={styles.number}>{clubs}</Text>
    </View>
  );
  return (
    <>
      {!!one && !!two && !!three && (
        <View style={styles.ranges}>
          {range(1, two, 1)}
          {range(two, three, 2)}
        </View>
      )}
      {!!three && (
        <FormattedText
          style={styles.box}
          text={[{ text: 'VIP ' }, bold(three), plain('above1'), bold(3), plain('above2')]}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingTop: 8 * W },
  text: { marginTop: 4 * W, fontSize: type.body, lineHeight: 22 * W, color: colors.words },
  block: { marginTop: 32 * W },
  heading: { marginBottom: 6 * W, fontSize: type.title, fontWeight: '700', color: colors.words },
  quiet: { fontSize: type.small, lineHeight: 19 * W, color: colors.softWords },
  columns: { flexDirection: 'row', marginTop: 12 * W },
  column: { flex: 1, paddingRight: 16 * W },
  divided: {
    paddingLeft: 16 * W,
    paddingRight: 0,
    borderLeftWidth: hairline,
    borderLeftColor: colors.line,
  },
  pair: { ...row, height: 36 * W, justifyContent: 'space-between' },
  grade: { fontSize: type.body, fontWeight: '600', color: colors.goldInk },
  number: { fontSize: type.body, color: colors.words },
  ranges: {
    marginTop: 12 * W,
    paddingVertical: 6 * W,
    paddingHorizontal: 16 * W,
    borderRadius: 10 * W,
    borderWidth: hairline,
    borderColor: colors.line,
  },
  range: { fontSize: type.body, color: colors.words },
  box: {
    marginTop: 12 * W,
    paddingVertical: 12 * W,
    paddingHorizontal: 16 * W,
    borderRadius: 10 * W,
    overflow: 'hidden',
    fontSize: type.body,
    color: colors.words,
    backgroundColor: colors.card,
  },
  feature: { ...row, marginTop: 16 * W, gap: 14 * W },
  words: { flex: 1, gap: 5 * W },
  required: { ...row, gap: 8 * W },
  pill: {
    paddingHorizontal: 8 * W,
    paddingVertical: 2 * W,
    borderRadius: 9 * W,
    overflow: 'hidden',
    fontSize: type.tiny,
    fontWeight: '700',
    color: colors.onGold,
    backgroundColor: colors.goldLight,
  },
  featureText: { fontSize: type.body, lineHeight: 20 * W, color: colors.words },
});
