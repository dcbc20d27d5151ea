import { observer } from 'mobx-react-lite';
import { useState } from 'react';

import { StyleSheet, Text, View } from 'react-native';
import { personalTaskApi } from '../../api/personalTaskApi';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, row, type, W } from '../../components/theme';
import { FileType } from '../../core/enums';
import { createStores } from '../../core/registry';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { peopleFor } from '../../models/personalTask';
import { confirmDiscard } from '../../services/overlay/leaving';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';
import { leastReward, mostReward, RewardRuler } from './RewardRuler';

const longest = 100;
const kinds = [
  [FileType.Image, 'photo1'],
  [FileType.Video, 'video'],
] as const;

/** The editor of a task: its description and its reward. */
export default observer(function EditTaskScreen({ route: { params } }: PageProps<'EditTaskScreen'>) {
  const screen = useScreen();
  const { taskPersonalStore: store } = createStores();
  const [text, setText] = useState(params.oldTaskDesc ?? '');
  const [kind, setKind] = useState(params.content_type);
  const [reward, setReward] = useState(Number(params.reward));
  const people = peopleFor(reward);

  const submit = () => {
    if (reward < leastReward) return ui.toast(translate('rewardAmountNotLessThan'));
    if (reward > mostReward) return ui.toast(translate('rewardAmountNotMoreThan'));
    return underLoading(async () => {
      try {
        const answer = await personalTaskApi.modPersonalTask(params.taskId, text, kind, reward, params.shot);
        const isLater = answer.check_flag === 1;
        if (!isLater)
          store.modTask(params.taskId, { reward, num: people, context: text, content_type: kind });
        screen.close();
        ui.toast(translate(isLater ? 'modifiedTheNextDay' : 'modified'), 'success');
      } catch (failure) {
        tellRefusal(failure, { 'Diamond Not Enough': 'insufficientBalance' });
      }
    });
  };
  return (
    <Screen form={{}} question={text !== (params.oldTaskDesc ?? '') && confirmDiscard}>
      <Heading text={translate('myMissionCenter')} />
      <View style={styles.line}>
        <Text style={styles.label}>{translate('missionContent2')}</Text>
        {kinds.map(([value, name]) => (
          <Tap
            key={value}
            role="radio"
            aria-checked={kind === value}
            onPress={() => setKind(value)}
            style={styles.kind}
          >
            <Picture name={kind === value ? 'selected_golden' : 'unselected_icon'} size={18 * W} />
            <Text style={styles.text}>{translate(name)}</Text>
          </Tap>
        ))}
      </View>
      <CountedField
        aria-label={translate('missionContent2')}
        placeholder={translate('enterMissionContent')}
        maxLength={longest}
        value={text}
        onChangeText={setText}
        count={`${longest - text.length}/${longest}`}
      />
      <Text style={[styles.label, styles.reward]}>{translate('missionReward')}</Text>
      <RewardRuler value={reward} onChange={setReward} />
      <View style={styles.people}>
        <Text style={styles.small}>{translate('missionCommitPerson')}</Text>
        <Text style={styles.number}>
          {people}
          {translate('persons')}
        </Text>
      </View>
      <Button
        outlined
        disabled={!text.trim()}
        text={translate('onlySubmit')}
        onPress={submit}
        style={styles.button}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  line: { ...row, gap: 18 * W, paddingHorizontal: 16 * W },
  label: { flex: 1, fontSize: type.body, color: colors.words },
  kind: { ...row, gap: 6 * W, minHeight: 44 },
  text: { fontSize: type.body, color: colors.words },
  reward: { marginTop: 16 * W, marginHorizontal: 16 * W },
  people: { alignItems: 'center', marginTop: 14 * W },
  small: { fontSize: type.small, color: colors.softWords },
  number: { fontSize: 22 * W, color: colors.words },
  button: { margin: 16 * W, marginTop: 24 * W },
});
