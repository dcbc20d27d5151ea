import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../components/Picture';
import { Tap } from '../../components/Tap';
import { row, Style, type, W } from '../../components/theme';
import { ui } from '../../core/ui';
import type { UserInfo } from '../../models/user';
import { asMember } from './access';

const { isIphoneX, scrollBar, tabsBelow } = Style.Constants;

interface Props extends Pick<UserInfo, 'competition'> {
  isTab: boolean;
}

/** A floating badge on the pages of members who take part in the current competition. */
export function CompetitionBadge({ competition, isTab }: Props) {
  if (!competition?.submit_id) return null;
  const { submit_id, ranking } = competition;
  const open = () => ui.open('ActivityDetailScreen', { submit_id });
  return (
    <Tap style={[styles.badge, isTab && styles.aboveTabs]} onPress={asMember(open)}>
      <Picture name="user_record" />
      <View style={styles.pill}>
        <Text style={styles.text}>{`NO.${ranking}`}</Text>
        <Picture name="activityArrow" />
      </View>
    </Tap>
  );
}

const bottom = isIphoneX ? 93 : 59;

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    right: scrollBar + 5 * W,
    bottom,
    alignItems: 'center',
  },
  aboveTabs: { bottom: bottom - tabsBelow },
  pill: {
    ...row,
    columnGap: 4,
    paddingVertical: 3,
    paddingHorizontal: 10,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
  text: { fontSize: type.tiny, fontWeight: '600', color: '#F8C81C' },
});
