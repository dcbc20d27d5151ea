import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { useScreen } from '../../../components/screen/useScreen';
import { createStores } from '../../../core/registry';
import { type PageProps, pageInFront, ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import { dialogOf } from '../../../services/overlay/dialogOf';
import { OverlayUtil } from '../../../services/overlay/OverlayUtil';
import { underLateLoading } from '../../../services/overlay/underLoading';
import { clubName, priceOfName } from '../../../services/spending/clubs';
import { type PaymentQuestion, spend } from '../../../services/spending/spend';
import { deleteLineFeed } from '../../../utils/text/text';
import { plainly } from '../refusals';
import { Step } from './Step';
import { TextArea } from './TextArea';

const longest = 30;

/** The first step of creating a club: its name. */
export default observer(function ClubNameScreen({ route: { params } }: PageProps<'ClubNameScreen'>) {
  const screen = useScreen();
  const clubId = params.type === 'update' ? params.clubId : '';
  const { clubInfoStore, createClubStore } = createStores();
  const [old] = useState(() => clubInfoStore.getClubName(clubId) ?? '');
  const [text, setText] = useState(old);

  const rename = async (name: string) => {
    if (name === old) {
      OverlayUtil.showPaySuccess(translate('nameUnchanged2'), true, 'icon_submit_alert');
      return;
    }
    const isHere = pageInFront();
    const price = await underLateLoading(() => priceOfName(clubId)).catch(() => undefined);
    if (price === undefined) ui.toast(translate('outTimeContent'));
    if (price === undefined || !isHere()) return;
    const { paid, isTold } = await spend(clubName, { clubId, name }, price, {
      question: price ? question(price) : undefined,
      loading: translate('shareLoading'),
      otherwise: plainly,
    });
    if (!paid) return;
    if (!isTold) ui.toast(translate('modifyClubNameToast'), 'success');
    screen.close();
  };

  const next = () => {
    const name = deleteLineFeed(text);
    if (!name.trim()) return ui.toast(translate('enterYourClubName'));
    if (name.length > longest) return ui.toast(translate('clubNameSupportsUp30Words'));
    if (clubId) return rename(name);
    createClubStore.setClubName(name);
    ui.open('ClubDescScreen', { type: 'create' });
  };

  return (
    <Step
      number={clubId ? undefined : 1}
      title="createClubName"
      tip={clubId ? 'updateClubNameTip' : undefined}
      pays={clubName}
      onNext={next}
    >
      <TextArea value={text} onChangeText={setText} placeholder={translate('enterYourClubName')} />
    </Step>
  );
});

const question = (diamonds: number): PaymentQuestion => ({
  dialog: {
    ...dialogOf('nameUnchanged', 'changingNameOfClubRespectivelyRequiresCommission', 'payAndContinue'),
    type: 7,
    diamonds,
  },
});
