import { observer } from 'mobx-react-lite';
import { Heading } from '../../components/Heading';
import { Group, Row } from '../../components/Rows';
import { W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { type Routes, ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';
import type { SelfInfo } from '../../models/user';
import { BodyRows, DraftScreen, PickRow, ValueRow } from './DraftScreen';
import { useDraft } from './useDraft';
import { usePickers } from './usePickers';

/** Text fields that are edited on a page of their own. */
const texts = {
  signature: ['signature'],
  education: ['education', 'letters'],
  trade: ['tradeText', 'letters'],
  position: ['positionText', 'letters'],
  school: ['schoolText', 'letters'],
  interest: ['interests'],
  introduction: ['introductionText', 'counted'],
} as const satisfies Partial<
  Record<keyof SelfInfo, [label: TextKey, kind?: Routes['EditInfoScreen']['kind']]>
>;

/** The editor of the member's public profile. */
export default observer(function EditProfileScreen() {
  const draft = useDraft();
  const pick = usePickers(draft);
  const { record, change } = draft;

  const textRow = (field: keyof typeof texts) => {
    const [label, kind] = texts[field];
    const value = String(record[field] ?? '');
    const edit = async () => {
      const title = translate('editModify') + translate(label);
      const text = await ui.choose('EditInfoScreen', { title, value, kind });
      if (text !== undefined) change({ [field]: text });
    };
    return <ValueRow label={label} value={value} onPress={edit} />;
  };

  const editNickname = async () => {
    const nickname = await ui.choose('EditNicknameScreen', { value: record.nickname });
    if (nickname) draft.keep({ nickname });
  };

  return (
    <DraftScreen title="editSelfProfile" draft={draft}>
      <Group>
        <Row
          text={translate('profilePhoto')}
          value={<UserAvatar user={record} size={36 * W} />}
          onPress={() => ui.open('Avatar')}
        />
        <ValueRow label="nickname" value={record.nickname} onPress={editNickname} />
        {textRow('signature')}
      </Group>
      <Heading text={translate('personalDetail')} />
      <Group>
        <BodyRows gender={record.gender} pick={pick} />
        {textRow('education')}
        {textRow('trade')}
        {textRow('position')}
        {textRow('school')}
        {textRow('interest')}
        <PickRow {...pick.choice('smoking', 'smoking')} />
        <PickRow {...pick.choice('drinking', 'drinking')} />
        <PickRow {...pick.pet} missing="unfilledLong" />
        {textRow('introduction')}
        <PickRow {...pick.sports} missing="unfilledLong" />
      </Group>
    </DraftScreen>
  );
});
