import { observer } from 'mobx-react-lite';
import { ScrollView } from 'react-native';
import { Group, Heading, Row } from '../../components/Rows';
import { Screen } from '../../components/screen/Screen';
import { W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { createStores } from '../../core/registry';
import { ui } from '../../core/ui';
import type { TextKey } from '../../i18n/keys';
import { inChinese, translate } from '../../i18n/translate';
import { Gender, type SelfInfo, type Sport } from '../../models/user';
import { useDraft } from './useDraft';
import { usePickers } from './usePickers';

/** Texts that have a page of their own; the numbers are what that page knows them by. */
const texts = {
  signature: ['signature', 1],
  education: ['education', 2],
  trade: ['tradeText', 8],
  position: ['positionText', 9],
  school: ['schoolText', 10],
  interest: ['interests', 4],
  introduction: ['introductionText', 5],
} as const satisfies Partial<Record<keyof SelfInfo, [TextKey, number]>>;

/** How the member shows himself to others. */
export default observer(function EditProfileScreen() {
  const { userInfo } = createStores().selfStore;
  const { draft, change, isChanged, save, leave } = useDraft();
  const pick = usePickers(draft, change);
  const isWoman = userInfo?.gender === Gender.woman;
  const open = (page: string, params: object) => ui.open(page, params, page);

  const textRow = (field: keyof typeof texts) => {
    const [label, type] = texts[field];
    const value = String(draft[field] ?? '');
    return (
      <Row
        text={translate(label)}
        value={value || translate('unfilledLong')}
        onPress={() =>
          open('EditInfoScreen', {
            title: translate('editModify') + translate(label),
            value,
            type,
            editCompleteCallBack: (text: string) => change({ [field]: text }),
          })
        }
      />
    );
  };
  const pickRow = ({ label, value, ask }: { label: TextKey; value: string; ask: () => void }) => (
    <Row text={translate(label)} value={value || translate('unselected').trim()} onPress={ask} />
  );
  const sports = (draft.sports ?? []) as Sport[];

  return (
    <Screen
      left={{ icon: 'icon_grey_back', label: translate('backApp'), onPress: leave }}
      right={{ text: translate('save'), onPress: save, disabled: !isChanged, gold: true }}
    >
      <ScrollView>
        <Heading text={translate('editSelfProfile')} />
        <Group>
          <Row
            text={translate('profilePhoto')}
            value={<UserAvatar user={draft} size={36 * W} />}
            onPress={() => open('Avatar', { imageArr: [{ url: draft.avatar }], index: 0 })}
          />
          <Row
            text={translate('nickname')}
            value={draft.nickname}
            onPress={() => open('EditNicknameScreen', { value: draft.nickname })}
          />
          {textRow('signature')}
        </Group>
        <Heading text={translate('personalDetail')} />
        <Group>
          <Row text={translate('gender')} value={translate(isWoman ? 'female' : 'male')} />
          {pickRow(pick.birthday)}
          {pickRow(pick.stature)}
          {isWoman && pickRow(pick.weight)}
          {isWoman && pickRow(pick.bwh)}
          {textRow('education')}
          {textRow('trade')}
          {textRow('position')}
          {textRow('school')}
          {textRow('interest')}
          {pickRow(pick.choice('smoking', 'smoking'))}
          {pickRow(pick.choice('drinking', 'drinking'))}
          <Row
            text={translate('petText')}
            value={draft.pet_name ? `${draft.pet_type} ${draft.pet_name}` : translate('unfilledLong')}
            onPress={() =>
              open('EditPetScreen', {
                title: translate('petText'),
                petType: draft.pet_type,
                petName: draft.pet_name,
                editCompleteCallBack: ({ petType, petName }: { petType: string; petName: string }) =>
                  change({ pet_type: petType, pet_name: petName }),
              })
            }
          />
          {textRow('introduction')}
          <Row
            text={translate('sportText')}
            value={
              sports.map(({ ch_title, en_title }) => (inChinese() ? ch_title : en_title)).join(' ') ||
              translate('unfilledLong')
            }
            onPress={() =>
              open('EditSportScreen', {
                title: translate('sportText'),
                sports,
                editCompleteCallBack: ({ sportDetialArray }: { sportDetialArray: Sport[] }) =>
                  change({ sports: sportDetialArray }),
              })
            }
          />
        </Group>
      </ScrollView>
    </Screen>
  );
});
