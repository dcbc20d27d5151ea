import { type Routes, ui } from '../../core/ui';
import { translate } from '../../i18n/translate';
import { PackType } from '../../models/chat';
import type { GameForm, PacketForm } from '../../services/chat/actions/packets';
import { type Refusals, shortBalance } from '../../services/refusal/tellRefusal';
import { packet } from '../../services/spending/packets';
import { spend } from '../../services/spending/spend';

interface Form {
  params: Routes['SendPacket'];
  money: string;
  count: string;
  remark: string;
  /** The number of players who have to do the game's task. */
  punished: number;
}

function bodyOf({ params, money, count, remark, punished }: Form): PacketForm | GameForm {
  const sum = { total_money: String(Number(money)), user_num: String(Number(count)) };
  if (params.type === PackType.Adventure)
    return {
      ...sum,
      type: params.type,
      club_id: params.clubId!,
      adventure_type: params.adventureType ?? 1,
      punish_num: punished,
      ...(params.isDiy ? { adventure_conetent: params.content } : { adventure_subject_id: params.id }),
    };
  const place = { club_id: params.clubId, party_id: params.partyId };
  return { ...sum, type: params.type, memo: remark || translate('bestWishes'), ...place };
}

const refusals: Refusals = {
  'Diamond Not Enough': shortBalance('hongbaoAmount', 'purchaseNow'),
  'Not In Party': 'youAreNotInParty',
};

/**
 * Pays and sends a packet. Resolves to whether it was sent. `onPeople` is called with the real number of
 * receivers if there were too many shares.
 */
export async function sendPacket(form: Form, onPeople: (people: number) => void): Promise<boolean> {
  ui.hideKeyboard();
  const tooMany: Refusals = {
    'Num Over Club Member': ({ body }) => {
      if (body.member_num) onPeople(Number(body.member_num));
      ui.toast(translate('redPacketNumOverClubMember'));
    },
  };
  const { paid } = await spend(
    packet,
    bodyOf(form),
    { yuan: form.money },
    {
      loading: translate('redPacketSending'),
      refusals: { ...refusals, ...tooMany },
      otherwise: 'outTimeContent',
    },
  );
  return paid;
}
