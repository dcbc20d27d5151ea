import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Button } from '../../../components/Button';
import { pickerFrame, WheelSheet } from '../../../components/form/PickerSheet';
import { Picture } from '../../../components/Picture';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { Tap } from '../../../components/Tap';
import { colors, W } from '../../../components/theme';
import { useLoading } from '../../../components/useLoading';
import { eventConfig } from '../../../core/eventConfig';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { inChinese, translate } from '../../../i18n/translate';
import { ClubMemberType } from '../../../models/club';
import { ordinalDay } from '../../../utils/time/dateLocale';
import { amountError, digitsOf } from '../wizard/ClubAmountDialog';
import { maxMoney, minMoney, setRoles, tellSecretaryFailure } from './secretaries';

type Params =
  | { type: 'new'; clubId: string; secretaries: string[] }
  | { type: 'update'; clubId: string; packetAmount: number; day: number };

const days = Array.from({ length: 31 }, (_, index) => String(index + 1));

/** Before the digits, but no part of the amount. */
const sign = () => (inChinese() ? '' : '￥');

/** What each secretary receives a month, and on which day. */
export default observer(function ClubSetSecretaryMoneyScreen({ route }: { route: { params: Params } }) {
  const { params } = route;
  const { clubId } = params;
  const isNew = params.type === 'new';
  const [money, setMoney] = useState(String(isNew ? minMoney : params.packetAmount));
  const [day, setDay] = useState(isNew ? new Date().getDate() : (params.day ?? 1));
  const load = useLoading();
  const screen = useScreen();
  const amount = Number(money);
  const error = amountError(amount, minMoney, maxMoney);

  const save = () =>
    load(async () => {
      try {
        if (isNew) {
          const { user_id } = await clubApi.addClubSecretaries(clubId, params.secretaries, day, amount);
          setRoles(clubId, user_id, ClubMemberType.Secretary);
          const clubType = createStores().selfStore.isMyClub(clubId) ? 'self' : 'other';
          ui.reset(NavigationType.FirstCompleteClubSecretarySet, { clubId, type: 'new', clubType });
          ui.toast(translate('secretaryAppointSuccessfully'), 'success');
        } else {
          await clubApi.updateClubSecretarySettingDetail(clubId, day, amount);
          eventConfig.emitClubSecretarySettingEvent(clubId, amount, day);
          ui.toast(translate('secretaryEditSuccessfully'), 'success');
        }
      } catch (failure) {
        tellSecretaryFailure(failure);
      }
    });

  const openDays = () => {
    ui.hideKeyboard();
    screen.open(
      (close) => (
        <WheelSheet
          items={days}
          start={Math.max(0, day - 1)}
          label={translate('chooseDistributionTime')}
          title={translate('chooseDistributionTime')}
          confirmText="submit"
          onConfirm={(index) => setDay(index + 1)}
          close={close}
        />
      ),
      pickerFrame,
    );
  };

  return (
    <Screen avoidKeyboard>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <Text role="heading" style={styles.title}>
          {translate('exclusiveSecretaryHongbao')}
        </Text>
        <Text style={styles.tip}>{translate('exclusiveSecretaryHongbaoTip')}</Text>
        <View style={styles.row}>
          <Text style={styles.label}>{translate('hongbaoAmountNew')}</Text>
          <TextInput
            inputMode="numeric"
            maxLength={10}
            aria-label={translate('hongbaoAmountNew')}
            placeholder={translate('pleaseInput')}
            placeholderTextColor={colors.greyLight}
            value={sign() + money}
            onChangeText={(typed) => setMoney(digitsOf(typed))}
            style={styles.field}
          />
          <Picture name="rose" height={20 * W} />
          <Text style={styles.unit}>{translate('peopleNew')}</Text>
        </View>
        <Text role="alert" style={styles.error}>
          {money ? error : ''}
        </Text>
        <Tap hitSlop={0} onPress={openDays} style={styles.row}>
          <Text style={styles.label}>{translate('distributionTime')}</Text>
          <Text style={styles.day}>
            {format(translate('everyMonthOnXXX'), { date: ordinalDay(day || 1) })}
          </Text>
          <Picture name="gold_right_arrow" size={14 * W} />
        </Tap>
        <Button
          text={translate(isNew ? 'appoint' : 'save')}
          disabled={error !== ''}
          onPress={save}
          style={styles.button}
        />
      </ScrollView>
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingTop: 8 * W, paddingHorizontal: 24 * W, paddingBottom: 32 * W },
  title: { fontSize: 24 * W, lineHeight: 32 * W, fontWeight: '700', color: colors.ink },
  tip: {
    marginTop: 10 * W,
    marginBottom: 24 * W,
    fontSize: 14 * W,
    lineHeight: 20 * W,
    color: colors.grey,
  },
  row: {
    minHeight: 60 * W,
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 8 * W,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.silver,
  },
  label: { fontSize: 16 * W, color: colors.inkSoft },
  field: {
    flex: 1,
    minWidth: 0,
    height: 48 * W,
    paddingVertical: 0,
    textAlign: 'right',
    fontSize: 18 * W,
    fontWeight: '600',
    color: colors.goldInk,
    outlineStyle: 'none' as 'solid',
  },
  unit: { fontSize: 14 * W, color: colors.grey },
  error: { minHeight: 20 * W, marginTop: 6 * W, textAlign: 'right', fontSize: 13 * W, color: colors.danger },
  day: { flex: 1, textAlign: 'right', fontSize: 16 * W, color: colors.ink },
  button: { height: 48 * W, marginTop: 48 * W, borderRadius: 24 * W },
});
