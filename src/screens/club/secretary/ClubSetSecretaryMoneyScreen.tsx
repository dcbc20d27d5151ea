import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { clubApi } from '../../../api/clubApi';
import { Button } from '../../../components/Button';
import { Field } from '../../../components/form/Field';
import { askOnWheel } from '../../../components/form/PickerSheet';
import { Heading } from '../../../components/Heading';
import { Picture } from '../../../components/Picture';
import { PriceInWords } from '../../../components/Price';
import { Group, Row } from '../../../components/Rows';
import { Screen } from '../../../components/screen/Screen';
import { useScreen } from '../../../components/screen/useScreen';
import { colors, row, W } from '../../../components/theme';
import { eventConfig } from '../../../core/eventConfig';
import { NavigationType } from '../../../core/navigation';
import { createStores } from '../../../core/registry';
import { type PageProps, ui } from '../../../core/ui';
import { format } from '../../../i18n/format';
import { inChinese, translate } from '../../../i18n/translate';
import { ClubMemberType } from '../../../models/club';
import { setRoles } from '../../../services/club/setRoles';
import { underLoading } from '../../../services/overlay/underLoading';
import { costsTheSame } from '../../../services/spending/spend';
import { yuanSign } from '../../../services/wallet/amounts';
import { digitsOf } from '../../../utils/text/typed';
import { ordinalDay } from '../../../utils/time/dateLocale';
import { withOwnTime } from '../../../utils/time/ownTime';
import { TimeUtils } from '../../../utils/time/TimeUtils';
import { amountError } from '../amountError';
import { maxMoney, minMoney, tellSecretaryFailure } from './secretaries';

const days = Array.from({ length: 31 }, (_, index) => String(index + 1));

/** The currency sign that is shown before the input field. The typed amount doesn't contain the sign. */
const sign = () => (inChinese() ? '' : yuanSign);

/** What each secretary receives a month, and on which day. */
export default observer(function ClubSetSecretaryMoneyScreen({
  route,
}: PageProps<'ClubSetSecretaryMoneyScreen'>) {
  const { params } = route;
  const { clubId } = params;
  const isNew = params.type === 'new';
  const [money, setMoney] = useState(String(isNew ? minMoney : params.packetAmount));
  const [day, setDay] = useState(isNew ? new Date(TimeUtils.now()).getDate() : (params.day ?? 1));
  const screen = useScreen();
  const amount = Number(money);
  const error = amountError(amount, minMoney, maxMoney);
  const { clubMemberListStore } = createStores();
  const secretaries = isNew
    ? params.secretaries
    : clubMemberListStore.getClubMembers(clubId, ClubMemberType.Secretary);
  const people = Math.max(1, secretaries.length);

  const save = async () => {
    if (!(await costsTheSame(amount * people))) return;
    await underLoading(async () => {
      try {
        if (isNew) {
          await clubApi.addClubSecretaries(clubId, params.secretaries, day, amount);
          setRoles(clubId, params.secretaries, ClubMemberType.Secretary);
          const clubType = createStores().selfStore.isMyClub(clubId) ? 'self' : 'other';
          if (screen.isFront())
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
  };

  const openDays = () => {
    ui.hideKeyboard();
    askOnWheel(screen, {
      items: days,
      start: day - 1,
      label: translate('chooseDistributionTime'),
      title: translate('chooseDistributionTime'),
      confirmText: 'submit',
      onConfirm: (index) => setDay(index + 1),
    });
  };

  return (
    <Screen form={{ contentContainerStyle: styles.page }}>
      <Heading
        text={translate('exclusiveSecretaryHongbao')}
        tip={translate('exclusiveSecretaryHongbaoTip')}
      />
      <Group>
        <Row
          text={translate('hongbaoAmountNew')}
          value={
            <View style={styles.amount}>
              <Field
                inputMode="numeric"
                aria-label={translate('hongbaoAmountNew')}
                placeholder={translate('pleaseInput')}
                value={sign() + money}
                onChangeText={(typed) => setMoney(digitsOf(typed))}
                style={styles.field}
              />
              <Picture name="rose" height={20 * W} />
              <Text style={styles.unit}>{translate('peopleNew')}</Text>
            </View>
          }
        />
      </Group>
      <Text role="alert" style={styles.error}>
        {money ? error : ''}
      </Text>
      <Group>
        <Row
          text={translate('distributionTime')}
          value={withOwnTime(format(translate('everyMonthOnXXX'), { date: ordinalDay(day || 1) }))}
          onPress={openDays}
        />
      </Group>
      <PriceInWords yuan={amount} text="priceMonthly" people={people} style={styles.price} />
      <Button
        text={translate(isNew ? 'appoint' : 'save')}
        disabled={error !== ''}
        onPress={save}
        style={styles.button}
      />
    </Screen>
  );
});

const styles = StyleSheet.create({
  page: { paddingBottom: 32 * W },
  amount: { ...row, columnGap: 8 * W },
  field: {
    width: 110 * W,
    height: 48 * W,
    paddingVertical: 0,
    textAlign: 'right',
    fontSize: 18 * W,
    fontWeight: '600',
    color: colors.goldInk,
  },
  unit: { fontSize: 14 * W, color: colors.softWords },
  error: {
    minHeight: 20 * W,
    marginHorizontal: 16 * W,
    marginBottom: 6 * W,
    textAlign: 'right',
    fontSize: 13 * W,
    color: colors.danger,
  },
  price: { marginTop: 20 * W, marginHorizontal: 16 * W },
  button: { marginTop: 20 * W, marginHorizontal: 16 * W },
});
