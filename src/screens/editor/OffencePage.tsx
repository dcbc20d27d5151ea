import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Id } from '../../api/types';
import { userApi } from '../../api/userApi';
import { Button } from '../../components/Button';
import { CountedField } from '../../components/form/CountedField';
import { Heading } from '../../components/Heading';
import { Picture } from '../../components/Picture';
import { LoadingPage } from '../../components/screen/LoadingPage';
import { Screen } from '../../components/screen/Screen';
import { useScreen } from '../../components/screen/useScreen';
import { Tap } from '../../components/Tap';
import { colors, Style, type, W } from '../../components/theme';
import { useLoaded } from '../../components/useLoad';
import { type PageProps, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { confirmDiscard } from '../../services/overlay/leaving';
import { underLoading } from '../../services/overlay/underLoading';
import { tellRefusal } from '../../services/refusal/tellRefusal';

const longest = 100;

/** Reports a member to the service. */
export default observer(function OffencePage({ route }: PageProps<'OffencePage'>) {
  const screen = useScreen();
  const [reasons, failure, again] = useLoaded(userApi.getReportReasonList);
  const [chosen, choose] = useState<Id>();
  const [detail, setDetail] = useState('');
  if (!reasons) return <LoadingPage failure={failure} onRetry={again} />;

  const submit = () => {
    if (chosen === undefined) return ui.toast(translate('reportUserReason'));
    return underLoading(async () => {
      try {
        await userApi.submitReport({
          reason_id: chosen,
          reason: detail,
          informant_id: route.params.user_id,
        });
      } catch (refusal) {
        return tellRefusal(refusal);
      }
      ui.toast(translate('reportTheUserSuccessfully'), 'success');
      screen.close();
    });
  };
  return (
    <Screen form={{}} question={detail !== '' && confirmDiscard}>
      <Heading text={translate('offence')} />
      <Text style={styles.text}>{translate('selectTheReasonOfOffence')}</Text>
      <View role="radiogroup">
        {reasons.list.map(({ id, reason }) => (
          <Tap
            key={id}
            role="radio"
            aria-checked={chosen === id}
            onPress={() => choose(id)}
            style={styles.row}
          >
            <Picture name={chosen === id ? 'couponSelectedImag' : 'couponUnSelectImag'} size={20 * W} />
            <Text style={styles.reason}>{reason}</Text>
          </Tap>
        ))}
      </View>
      <Text style={[styles.text, styles.more]}>{translate('detailCondition')}</Text>
      <Text style={styles.text}>{translate('handleComplaintInformation')}</Text>
      <CountedField
        aria-label={translate('detailCondition')}
        maxLength={longest}
        value={detail}
        onChangeText={setDetail}
      />
      <Button outlined text={translate('submitToCorvida')} onPress={submit} style={styles.button} />
    </Screen>
  );
});

const styles = StyleSheet.create({
  text: {
    marginHorizontal: 16 * W,
    marginBottom: 6 * W,
    fontSize: type.small,
    lineHeight: 19 * W,
    color: colors.softWords,
  },
  more: { marginTop: 20 * W },
  row: { ...Style.Shared.item, minHeight: 50 * W, gap: 12 * W },
  reason: { flex: 1, fontSize: type.body, color: colors.words },
  button: { marginHorizontal: 16 * W, marginTop: 16 * W, marginBottom: 32 * W },
});
