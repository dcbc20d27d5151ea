import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { askOnWheel } from '../../../components/form/PickerSheet';
import { Picture } from '../../../components/Picture';
import { Spinner } from '../../../components/Spinner';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, hairline, row, type, W } from '../../../components/theme';
import { useLoaded } from '../../../components/useLoad';
import { createStores } from '../../../core/registry';
import { sameId } from '../../../core/sameId';
import { type PageProps, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { PackTime } from '../../../models/club';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { withOwnTime } from '../../../utils/time/ownTime';
import { Step } from './Step';
import { leaveChanged, saveClub } from './saveClub';

/** Returns the time of a club's daily red packet as it is shown: "20:00" for "20:00:00". */
const shown = (time: string) => withOwnTime(time.slice(0, -3));

const askTimes = async () => (await clubApi.getPackTimeList()).list ?? [];

/** The third step of creating a club: the time of its daily red packet. */
export default observer(function ClubTimeScreen({ route: { params } }: PageProps<'ClubTimeScreen'>) {
  const clubId = params.type === 'update' ? params.clubId : '';
  const { clubInfoStore, createClubStore } = createStores();
  const [old] = useState((): PackTime | null => {
    if (clubId) return clubInfoStore.getClubSendTime(clubId);
    const { send_time_id, send_time } = createClubStore;
    return send_time_id === null || send_time === null ? null : { id: send_time_id, time: send_time };
  });
  const [times, failure, again] = useLoaded(askTimes);
  const failed = !times && failure !== undefined;
  const [picked, setPicked] = useState(old);
  const chosen = picked ?? times?.[0];
  const screen = useScreen();

  const openWheel = () => {
    if (!times?.length) return again();
    askOnWheel(screen, {
      items: times.map(({ time }) => shown(time)),
      start: times.findIndex(({ id }) => sameId(id, chosen?.id)),
      label: translate('pleaseChooseTime'),
      title: translate('pleaseChooseTime'),
      confirmText: 'submit',
      onConfirm: (index) => setPicked(times[index]),
    });
  };

  const next = async () => {
    if (!chosen) return;
    if (!clubId) {
      createClubStore.setClubSendTime(chosen.id, chosen.time);
      return ui.open('ClubMoneyScreen', { type: 'create' });
    }
    if (chosen.time === old?.time) return leaveChanged(screen);
    if (!(await saveClub(clubId, { send_time_id: chosen.id }))) return;
    clubInfoStore.setClubSendTime(clubId, chosen.id, chosen.time);
    return leaveChanged(
      screen,
      dialogOf('resetSendingTimeOfDailyHongbao', 'secondDayAfterResetting', 'onlyConfirm'),
    );
  };

  return (
    <Step number={clubId ? undefined : 3} title="setSendTime" help={false} disabled={!chosen} onNext={next}>
      <Tap disabled={!times && !failed} onPress={openWheel} style={styles.row}>
        <Text style={styles.label}>{translate('everyday')}</Text>
        {failed && <Text style={styles.failed}>{translate('ClickReload').trim()}</Text>}
        {chosen && <Text style={styles.time}>{shown(chosen.time)}</Text>}
        {times || failed ? <Picture name="gold_right_arrow" size={14 * W} /> : <Spinner size={20 * W} />}
      </Tap>
    </Step>
  );
});

const styles = StyleSheet.create({
  row: {
    ...row,
    height: 60 * W,
    columnGap: 10 * W,
    borderBottomWidth: hairline,
    borderBottomColor: colors.nightLine,
  },
  label: { flex: 1, fontSize: 17 * W, color: colors.nightWords },
  failed: { fontSize: type.small, color: colors.nightSoftWords },
  time: { fontSize: 18 * W, fontWeight: '600', color: colors.goldLight },
});
