import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { ApiFailure } from '../../../api/ApiFailure';
import { clubTaskApi } from '../../../api/clubTaskApi';
import { Switch } from '../../../components/controls/Switch';
import { W } from '../../../components/theme';
import { PersonRow } from '../../../components/user/PersonRow';
import { flagOf, isYes } from '../../../core/enums';
import { ui } from '../../../core/ui';
import { translate } from '../../../i18n/translate';
import type { ClubUser } from '../../../models/club';
import { ClubUtil } from '../../../services/club/ClubUtil';
import { tellRefusal } from '../../../services/refusal/tellRefusal';

interface Props {
  clubId: string;
  member: ClubUser;
  onChange: (member: ClubUser) => void;
}

/** A switch that exempts a member from the club's tasks. The switch changes when the service has agreed. */
export const TaskWhitelistRow = observer(({ clubId, member, onChange }: Props) => {
  const { nickname } = member;
  const id = String(member.id);

  const change = async (value: boolean) => {
    try {
      await clubTaskApi.setClubTaskWhiteList(clubId, id, flagOf(value));
      onChange({ ...member, task_ignore_flag: flagOf(value) });
    } catch (failure) {
      if (failure instanceof ApiFailure && failure.status === 404)
        ui.toast(translate('settingWhitelistFailed'));
      else tellRefusal(failure);
    }
  };
  return (
    <PersonRow
      user={member}
      size={36 * W}
      role={ClubUtil.changeAvatarTypeByMemberType(member.type)}
      end={<Switch label={nickname} value={isYes(member.task_ignore_flag)} onValueChange={change} />}
      style={styles.row}
    />
  );
});

const styles = StyleSheet.create({ row: { paddingHorizontal: 0 } });
