import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { clubTaskApi } from '../../../api/clubTaskApi';
import { CountedField } from '../../../components/form/CountedField';
import { Heading } from '../../../components/Heading';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, edge, lineBelow, row, W } from '../../../components/theme';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { TaskType } from '../../../models/chat/enums';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { type Refusals, tellRefusal } from '../../../services/refusal/tellRefusal';

const longest = 150;

const kinds: [TaskType, TextKey][] = [
  [TaskType.Image, 'photoMission'],
  [TaskType.Video, 'videoMission'],
];

const refusals: Refusals = {
  'Backend Task Not Found': 'tomorrowTaskNotOpen',
  'Under Check': 'submittedCustomTask',
};

/** The form for the club's own task of tomorrow. A draft is kept until the member leaves the room. */
export default observer(function ClubSetTaskScreen({ route }: PageProps<'ClubSetTaskScreen'>) {
  const screen = useScreen();
  const { clubId } = route.params;
  const { clubChatStore } = createStores();
  const { taskType, taskContent } = clubChatStore.clubTomorrowTaskInfo;
  const left = longest - taskContent.length;
  const isReady = left >= 0 && left < longest;

  const submit = async () => {
    ui.hideKeyboard();
    if (!isReady) return;
    if (taskType < 0) return ui.toast(translate('selectTheTaskTypeFirst'));
    try {
      await underLateLoading(() => clubTaskApi.createPreClubTask(clubId, taskType, taskContent));
    } catch (failure) {
      tellRefusal(failure, refusals);
      return;
    }
    clubChatStore.setTomorrowTaskInfo({ taskType: -1, taskContent: '' });
    ui.toast(translate('releasedTheNextDay'), 'success');
    screen.close();
  };

  const confirm = {
    label: translate('confirm'),
    view: <Text style={[styles.confirm, !isReady && styles.dimmed]}>{translate('confirm')}</Text>,
    onPress: submit,
  };
  return (
    <Screen right={confirm} form={{ contentContainerStyle: styles.page }}>
      <Heading text={translate('makeTomorrowMission')} edge={0} />
      <View role="radiogroup">
        {kinds.map(([value, text]) => (
          <TaskKindRadioItem
            key={value}
            text={translate(text)}
            isChosen={value === taskType}
            onChoose={() => clubChatStore.setTomorrowTaskInfo({ taskType: value, taskContent })}
          />
        ))}
      </View>
      <Text style={styles.label}>{translate('missionContent')}</Text>
      <CountedField
        edge={0}
        autoFocus
        lines
        value={taskContent}
        onChangeText={(text) => clubChatStore.setTomorrowTaskInfo({ taskType, taskContent: text })}
        aria-label={translate('missionContent')}
        placeholder={translate('primePicture')}
        count={left}
      />
    </Screen>
  );
});

interface KindProps {
  text: string;
  isChosen: boolean;
  onChoose: () => void;
}

const TaskKindRadioItem = ({ text, isChosen, onChoose }: KindProps) => (
  <Tap role="radio" aria-checked={isChosen} label={text} onPress={onChoose} style={styles.kind}>
    <Picture name={isChosen ? '_choosely' : '_noChoose'} width={18 * W} />
    <Text style={styles.kindText}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: edge, paddingBottom: 40 * W },
  confirm: { fontSize: 15 * W, fontWeight: '600', color: colors.goldInk },
  dimmed: { color: colors.softWords },
  kind: { ...row, ...lineBelow, height: 56 * W, columnGap: 12 * W },
  kindText: { fontSize: 16 * W, color: colors.words },
  label: { marginTop: 28 * W, marginBottom: 10 * W, fontSize: 14 * W, color: colors.softWords },
});
