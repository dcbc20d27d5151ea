import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { worldQuestionApi } from '../../api/worldQuestionApi';
import { RowList } from '../../components/list/RowList';
import { Picture } from '../../components/Picture';
import { circle, colors, lineBelow, row, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { MemberPicture } from '../../components/user/MemberPicture';
import { config } from '../../core/config';
import type { PageProps } from '../../core/ui';
import { isolated } from '../../i18n/isolated';
import { translate } from '../../i18n/translate';
import { yuan } from '../../services/wallet/amounts';
import { RecordPage } from './RecordPage';

/** One member's answers to a questionnaire, beside those of its author. */
export default observer(function WorldQuestionResultDetailScreen({
  route,
}: PageProps<'WorldQuestionResultDetailScreen'>) {
  const { questionnaireId, userId, matchPacketNumber } = route.params;
  const [scrolled, setScrolled] = useState(false);
  const loaded = useLoaded(
    () => worldQuestionApi.getQuestionRecordDetail(questionnaireId, userId),
    [questionnaireId, userId],
  );
  const { me, intimacy } = loaded[0] ?? {};
  const match = `${translate('matchGameTestTitle')} ${intimacy}`;
  return (
    <RecordPage loaded={loaded} heading={scrolled && me && <Heading name={me.nickname} match={match} />}>
      {(record) => (
        <RowList
          data={record.list}
          keyExtractor={({ name }, index) => `${index}${name}`}
          scrollEventThrottle={32}
          onScroll={({ nativeEvent }) => setScrolled(nativeEvent.contentOffset.y > 50)}
          ListHeaderComponent={
            <View style={styles.head}>
              <Text role="heading" style={styles.heading}>
                {isolated(record.me.nickname) + match}
              </Text>
              {Number(matchPacketNumber) > 0 && (
                <Text style={styles.text}>
                  {translate('matchTotal')}
                  <Text style={styles.bold}>{yuan(matchPacketNumber)}</Text>
                </Text>
              )}
            </View>
          }
          renderItem={({ item: { name, is_match, answer1, answer2 } }) => (
            <View style={styles.row}>
              <Picture name={is_match === 1 ? 'worldQuestionRecordYes' : 'worldQuestionRecordNo'} size={40} />
              <View style={styles.body}>
                <Text style={styles.grey}>{name}</Text>
                <View style={styles.answers}>
                  <Answer avatar={record.he.avatar} text={answer1} />
                  <Answer avatar={record.me.avatar} text={answer2} />
                </View>
              </View>
            </View>
          )}
        />
      )}
    </RecordPage>
  );
});

/** The heading. A long name is cut, not the text after it. */
const Heading = ({ name, match }: { name: string; match: string }) => (
  <View role="heading" style={styles.short}>
    <Text numberOfLines={1} style={[styles.text, styles.bold]}>
      {name}
    </Text>
    <Text numberOfLines={1} style={[styles.bold, styles.whole]}>
      {match}
    </Text>
  </View>
);

const Answer = ({ avatar, text }: { avatar: string; text: string }) => (
  <View style={styles.answer}>
    <MemberPicture uri={avatar} thumb={config.imgSize.userAvatarSize_100_100} style={styles.avatar} />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  head: { gap: 8 * W, padding: 20 * W },
  heading: { fontSize: 22 * W, fontWeight: '600', color: colors.words },
  short: { flexDirection: 'row', maxWidth: '100%' },
  row: { ...row, gap: 16 * W, paddingLeft: 16 * W },
  body: { ...lineBelow, flex: 1, gap: 8 * W, paddingVertical: 16 * W, paddingRight: 16 * W },
  answers: { flexDirection: 'row', gap: 8 * W },
  answer: { ...row, flex: 1, gap: 6 * W },
  avatar: { ...circle(25 * W) },
  grey: { fontSize: type.small, color: colors.softWords },
  text: { flexShrink: 1, fontSize: type.body, color: colors.words },
  whole: { flexShrink: 0 },
  bold: { fontSize: type.body, fontWeight: '700', color: colors.words },
});
