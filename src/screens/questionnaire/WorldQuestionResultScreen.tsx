import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Participant, worldQuestionApi } from '../../api/worldQuestionApi';
import { EmptyList } from '../../components/list/EmptyList';
import { RowList } from '../../components/list/RowList';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { centred, colors, lineBelow, row, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { PersonRow } from '../../components/user/PersonRow';
import { VipShortBadge } from '../../components/user/Tags';
import { UserAvatar } from '../../components/user/UserAvatar';
import { whenKnown } from '../../components/whenKnown';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { isMe } from '../../services/user/isMe';
import { openHomePage } from '../../services/user/openHomePage';
import { yuan } from '../../services/wallet/amounts';
import { TimeUtils } from '../../utils/time/TimeUtils';
import { CountdownText } from './CountdownText';
import { RecordPage } from './RecordPage';

const medals = ['worldQuestionRecord0', 'worldQuestionRecord1', 'worldQuestionRecord2'] as const;
const metals = ['#A67C00', '#5F7C90', '#96692A'];

/** Who matches the author of a questionnaire best. */
export default observer(function WorldQuestionResultScreen({
  route,
}: PageProps<'WorldQuestionResultScreen'>) {
  const { questionnaireId } = route.params;
  const [showJoinList, setShowJoinList] = useState(false);
  const loaded = useLoaded(async () => {
    const answer = await worldQuestionApi.getQuestionRecord(questionnaireId);
    return { ...answer, until: TimeUtils.now() + answer.remain_time * 1000 };
  }, [questionnaireId]);
  const [record, , again] = loaded;

  const isAuthor = isMe(record?.user.id);
  const openAnswers = (userId: string) =>
    isAuthor
      ? ui.open('WorldQuestionResultDetailScreen', { questionnaireId, userId })
      : ui.toast(translate('worldQuestionRefused'));
  const ranked = record?.list.length ?? 0;
  const rows = [...(record?.list ?? []), ...(showJoinList ? (record?.join_list ?? []) : [])];
  const isOpen = (record?.remain_time ?? 0) > 0;

  return (
    <RecordPage loaded={loaded} title={translate('matchGame')}>
      {({ user, until, join_list }) => (
        <RowList
          data={rows}
          keyExtractor={({ user_id }, index) => `${user_id}${index}`}
          renderItem={({ item, index }) => (
            <Place
              person={item}
              place={index < ranked ? index : undefined}
              arrow={isAuthor}
              onPress={() => openAnswers(item.user_id)}
            />
          )}
          ListHeaderComponent={
            <View style={styles.author}>
              <UserAvatar user={user} size={68} onPress={() => openHomePage(user.id)} />
              <VipShortBadge vip={user.vip} />
              <Text numberOfLines={1} style={styles.name}>
                {user.nickname}
              </Text>
              <View style={styles.line}>
                <Text style={styles.caption}>{translate('matchPercentOrder')}</Text>
                {isOpen ? (
                  <CountdownText until={until} onEnd={again} style={styles.grey} />
                ) : (
                  <Text style={styles.grey}>
                    {translate('matchGamePacketTotal')}
                    {whenKnown(user.money)}
                  </Text>
                )}
              </View>
            </View>
          }
          ListEmptyComponent={
            <EmptyList
              title={translate(isOpen ? 'worldQuestionInProgress' : 'worldQuestionRecordEmpty')}
              text={translate(isOpen ? 'worldQuestionInProgressTip' : 'worldQuestionRecordEmptyTip')}
            />
          }
          ListFooterComponent={
            join_list.length > 0 ? (
              <Tap onPress={() => setShowJoinList(!showJoinList)} style={styles.toggle}>
                <Text style={styles.grey}>
                  {translate(showJoinList ? 'matchGameFailedHide' : 'matchGameFailedShow')}
                </Text>
              </Tap>
            ) : null
          }
        />
      )}
    </RecordPage>
  );
});

interface PlaceProps {
  person: Participant;
  /** The rank, from 0; `undefined` for members who didn't finish. */
  place?: number;
  arrow: boolean;
  onPress: () => void;
}

function Place({ person, place, arrow, onPress }: PlaceProps) {
  const { user_id, nickname, avatar, intimacy, packet_money } = person;
  const medal = place === undefined ? undefined : medals[place];
  return (
    <PersonRow
      user={{ id: user_id, nickname, avatar }}
      before={
        <View style={styles.rank}>
          {medal && <Picture name={medal} style={styles.medal} />}
          <Text style={[styles.caption, medal && styles.onMedal]}>
            {place === undefined ? '-' : place + 1}
          </Text>
        </View>
      }
      end={
        <>
          {place !== undefined && packet_money > 0 && (
            <Text numberOfLines={1} style={styles.money}>
              {yuan(packet_money)}
            </Text>
          )}
          {arrow && <Picture name="icon_grey_right" size={14 * W} />}
        </>
      }
      onPress={onPress}
      style={styles.place}
    >
      <Text style={styles.grey}>
        <Text style={[styles.match, { color: metals[place ?? 3] ?? colors.words }]}>{intimacy}</Text>{' '}
        {translate('matchPercentNew')}
      </Text>
    </PersonRow>
  );
}

const styles = StyleSheet.create({
  author: { alignItems: 'center', gap: 6 * W, paddingTop: 10 * W },
  name: { flexShrink: 1, fontSize: type.title, color: colors.words },
  line: { ...row, ...lineBelow, alignSelf: 'stretch', justifyContent: 'space-between', padding: 16 * W },
  caption: { fontSize: type.body, fontWeight: '600', color: colors.words },
  grey: { fontSize: type.fine, color: colors.softWords },
  toggle: { ...centred, height: 52 },
  place: { ...lineBelow, minHeight: 96 },
  rank: { ...centred, width: 28 * W, height: 30 * W },
  medal: { position: 'absolute' },
  onMedal: { color: colors.nightWords },
  match: { fontSize: type.title, fontWeight: '600' },
  money: { maxWidth: 107 * W, fontSize: 20 * W, color: colors.words },
});
