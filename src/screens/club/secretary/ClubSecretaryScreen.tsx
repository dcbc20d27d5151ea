import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Switch } from '../../../components/controls/Switch';
import { Heading } from '../../../components/Heading';
import { Waiting } from '../../../components/list/Waiting';
import { Picture } from '../../../components/Picture';
import { PriceInWords } from '../../../components/Price';
import { Roses } from '../../../components/Roses';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { PageScroll } from '../../../components/screen/TickerRoom';
import { Tap } from '../../../components/Tap';
import { colors, row, type, W } from '../../../components/theme';
import { useChange } from '../../../components/useChange';
import { useLatest } from '../../../components/useLatest';
import { useLoad } from '../../../components/useLoad';
import { UserAvatar } from '../../../components/user/UserAvatar';
import { type Flag, flagOf, isYes } from '../../../core/enums';
import { eventConfig } from '../../../core/eventConfig';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import type { TextKey } from '../../../i18n/keys';
import { translate } from '../../../i18n/translate';
import {
  ClubMemberType,
  type ClubSecretarySetting,
  ClubSecretaryTaskType,
  type ClubUser,
} from '../../../models/club';
import { setRoles } from '../../../services/club/setRoles';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { repeatIfChanged } from '../../../utils/repeatIfChanged';
import { tellSecretaryFailure } from './secretaries';

const tasks: Record<number, TextKey | undefined> = {
  [ClubSecretaryTaskType.Having]: 'createdParty',
  [ClubSecretaryTaskType.Haved]: 'partyEnd',
};

/**
 * The settings of a club's secretaries: who they are, their monthly payment, and whether they have to earn
 * the payment.
 */
export default observer(function ClubSecretaryScreen({ route }: PageProps<'ClubSecretaryScreen'>) {
  const { clubId } = route.params;
  const { clubMemberListStore } = createStores();
  const [settings, setSettings] = useState<ClubSecretarySetting>();
  const latest = useLatest(settings);
  const secretaries = clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);

  const [failure, again] = useLoad(async () => {
    const answer = await repeatIfChanged(
      () => clubApi.getClubSecretarySettingDetail(clubId),
      () => [latest.current],
    );
    setSettings(answer);
    const ids = answer.assistant.map(({ id }) => id);
    setRoles(clubId, ids, ClubMemberType.Secretary);
  }, [clubId]);
  useChange(eventConfig, 'clubSecretarySettingEvent', (event) => {
    if (event?.clubId !== clubId) return;
    setSettings((old) => old && { ...old, packet_amount: event.packetAmount, day: event.day });
  });

  const openMoney = ({ packet_amount: packetAmount, day }: ClubSecretarySetting) => {
    if (packetAmount == null || day == null) return;
    ui.openAbove('ClubSetSecretaryMoneyScreen', { clubId, type: 'update', packetAmount, day });
  };

  return (
    <Screen>
      <PageScroll contentContainerStyle={styles.page}>
        <Heading text={translate('secretary')} />
        {settings ? (
          <>
            <Group>
              <Row
                text={translate('clubSecretary')}
                value={<Who secretaries={secretaries} />}
                onPress={() => ui.open('ClubManageSecretaryScreen', { clubId })}
              />
            </Group>
            <Group>
              <Row
                text={translate('secretaryHongbao')}
                value={<Roses count={settings.packet_amount} unit={translate('peopleNew')} />}
                onPress={() => openMoney(settings)}
              />
            </Group>
            <PriceInWords
              yuan={settings.packet_amount}
              text="priceMonthly"
              people={Math.max(1, secretaries.length)}
              style={styles.price}
            />
            <Group>
              <TaskRow
                clubId={clubId}
                settings={settings}
                onChange={(flag_task) => setSettings((old) => old && { ...old, flag_task })}
              />
            </Group>
          </>
        ) : (
          <Waiting failure={failure} onRetry={again} />
        )}
      </PageScroll>
    </Screen>
  );
});

const Who = observer(({ secretaries }: { secretaries: readonly ClubUser[] }) => {
  const [first, second] = secretaries;
  if (!first) return null;
  const text = second ? `${secretaries.length}${translate('onlyPeople')}` : first.nickname;
  return (
    <View style={styles.end}>
      <Text numberOfLines={1} style={styles.value}>
        {text}
      </Text>
      {!second && <UserAvatar user={first} size={36} />}
    </View>
  );
});

interface TaskProps {
  clubId: string;
  settings: ClubSecretarySetting;
  onChange: (flag: Flag) => void;
}

/**
 * The switch of the monthly task: while it is on, secretaries are paid only if they organise an event each
 * month.
 */
const TaskRow = observer(({ clubId, settings, onChange }: TaskProps) => {
  const info = useRef<View>(null);
  const isOn = isYes(settings.flag_task);

  const change = async (on: boolean) => {
    onChange(flagOf(on));
    try {
      await clubApi.updateClubSecretarySettingDetail(clubId, undefined, undefined, flagOf(on));
    } catch (failure) {
      onChange(flagOf(!on));
      tellSecretaryFailure(failure);
    }
  };
  const explain = () =>
    OverlayUtil.showTextPopover(info.current, translate('secretaryTaskContent').trim(), 'down', 'end');

  return (
    <>
      <Row
        text={translate('secretaryTask')}
        value={
          <View style={styles.end}>
            <View ref={info}>
              <Tap label={translate('secretaryTaskContent').trim()} onPress={explain}>
                <Picture name="club_tip_icon" size={16 * W} tint={colors.goldInk} />
              </Tap>
            </View>
            <Switch label={translate('secretaryTask')} value={isOn} onValueChange={change} />
          </View>
        }
      />
      {isOn && (
        <Row
          text={translate('attendOneOfflineEvent')}
          value={translate(tasks[settings.task_status] ?? 'notStarted')}
        />
      )}
    </>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  price: { marginTop: -4 * W, marginBottom: 14 * W, marginHorizontal: 32 * W, textAlign: 'left' },
  end: { ...row, flexShrink: 1, columnGap: 12 * W },
  value: { flexShrink: 1, fontSize: type.small, color: colors.softWords },
});
