import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Switch } from '../../../components/controls/Switch';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { useOneAtATime } from '../../../components/useOneAtATime';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { Flag } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import { ClubMemberType, type ClubSecretarySetting, ClubSecretaryTaskType } from '../../../models/club';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { Roses } from '../Roses';
import { setRoles, tellSecretaryFailure } from './secretaries';

const tasks: Record<number, TextKey | undefined> = {
  [ClubSecretaryTaskType.Having]: 'createdParty',
  [ClubSecretaryTaskType.Haved]: 'partyEnd',
};

/** Who helps to run the club, what they receive for it, and whether they must earn it. */
export default observer(function ClubSecretaryScreen({ route }: { route: { params: { clubId: string } } }) {
  const { clubId } = route.params;
  const { clubMemberListStore } = createStores();
  const [since] = useState(Date.now);
  const [settings, setSettings] = useState<ClubSecretarySetting>();
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);

  useEffect(() => {
    clubApi.getClubSecretarySettingDetail(clubId).then(
      (answer) => {
        setSettings(answer);
        setRoles(
          clubId,
          answer.assistant.map(({ id }) => id),
          ClubMemberType.Secretary,
        );
      },
      () => {}, // the title alone
    );
    return reaction(
      () => eventConfig.clubSecretarySettingEvent,
      (event) => {
        if (event?.clubId !== clubId) return;
        setSettings((old) => old && { ...old, packet_amount: event.packetAmount, day: event.day });
      },
    );
  }, [clubId]);

  const openMoney = ({ packet_amount: packetAmount, day }: ClubSecretarySetting) => {
    if (packetAmount == null || day == null) return;
    ui.open(
      'ClubSetSecretaryMoneyScreen',
      { clubId, type: 'update', packetAmount, day },
      `ClubSetSecretaryMoneyScreen_${since}`,
    );
  };

  return (
    <Screen>
      <ScrollView contentContainerStyle={styles.page}>
        <Text role="heading" style={styles.title}>
          {translate('secretary')}
        </Text>
        {settings && (
          <>
            <Row
              text={translate('clubSecretary')}
              onPress={() => ui.open('ClubManageSecretaryScreen', { clubId }, 'ClubManageSecretaryScreen')}
            >
              {secretaries.length === 1 && (
                <>
                  <Text numberOfLines={1} style={styles.value}>
                    {secretaries[0].nickname}
                  </Text>
                  <UserAvatar user={secretaries[0]} size={36} />
                </>
              )}
              {secretaries.length > 1 && (
                <Text style={styles.value}>{`${secretaries.length}${translate('onlyPeople')}`}</Text>
              )}
            </Row>
            <Row text={translate('secretaryHongbao')} onPress={() => openMoney(settings)}>
              <Roses count={`${settings.packet_amount ?? ''}${translate('peopleNew')}`} />
            </Row>
            <TaskLine
              clubId={clubId}
              settings={settings}
              onChange={(flag_task) => setSettings((old) => old && { ...old, flag_task })}
            />
          </>
        )}
      </ScrollView>
    </Screen>
  );
});

const Row = ({ text, onPress, children }: { text: string; onPress: () => void; children: ReactNode }) => (
  <Tap hitSlop={0} onPress={onPress} style={styles.row}>
    <Text style={styles.label}>{text}</Text>
    <View style={styles.end}>{children}</View>
    <Picture name="clubRightIcon" size={14 * W} />
  </Tap>
);

interface TaskProps {
  clubId: string;
  settings: ClubSecretarySetting;
  onChange: (flag: Flag) => void;
}

/** With the task on, a secretary earns the roses by one event a month. */
const TaskLine = observer(({ clubId, settings, onChange }: TaskProps) => {
  const info = useRef<View>(null);
  const alone = useOneAtATime();
  const isOn = Number(settings.flag_task) === Flag.yes;

  const change = async (on: boolean) => {
    onChange(on ? Flag.yes : Flag.no);
    try {
      await clubApi.updateClubSecretarySettingDetail(clubId, undefined, undefined, on ? Flag.yes : Flag.no);
    } catch (failure) {
      onChange(on ? Flag.no : Flag.yes);
      tellSecretaryFailure(failure);
    }
  };

  return (
    <>
      <View style={styles.row}>
        <Text style={styles.label}>{translate('secretaryTask')}</Text>
        <View ref={info} style={styles.info}>
          <Tap
            label={translate('secretaryTaskContent')}
            onPress={() =>
              OverlayUtil.showTextPopover(
                info.current,
                translate('secretaryTaskContent').trim(),
                'down',
                'start',
                70,
              )
            }
          >
            <Picture name="club_tip_icon" size={16 * W} />
          </Tap>
        </View>
        <Switch
          label={translate('secretaryTask')}
          value={isOn}
          onValueChange={(on) => alone(() => change(on))}
        />
      </View>
      {isOn && (
        <View style={styles.task}>
          <Text style={styles.taskText}>{translate('attendOneOfflineEvent')}</Text>
          <Text style={styles.state}>{translate(tasks[Number(settings.task_status)] ?? 'notStarted')}</Text>
        </View>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  page: { paddingTop: 8 * W, paddingHorizontal: 24 * W, paddingBottom: 32 * W },
  title: { marginBottom: 16 * W, fontSize: 24 * W, fontWeight: '700', color: colors.ink },
  row: {
    minHeight: 60 * W,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8 * W,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.silver,
  },
  label: { fontSize: 16 * W, color: colors.inkSoft },
  end: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: 10 * W,
  },
  value: { flexShrink: 1, fontSize: 15 * W, color: colors.grey },
  info: { flex: 1, alignItems: 'flex-start' },
  task: { flexDirection: 'row', justifyContent: 'space-between', columnGap: 16 * W, paddingVertical: 14 * W },
  taskText: { flexShrink: 1, fontSize: 13 * W, lineHeight: 18 * W, color: colors.grey },
  state: { fontSize: 13 * W, lineHeight: 18 * W, color: colors.goldInk },
});
