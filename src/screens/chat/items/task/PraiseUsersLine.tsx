import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '../../../../components/Picture';
import { Tap } from '../../../../components/Tap';
import { colors, type, W } from '../../../../components/theme';
import { translate } from '../../../../i18n/translate';
import type { PraiseUser } from '../../../../models/club/ClubTask';
import { useSender } from '../../message/sender';

interface Props {
  userArr: PraiseUser[] | undefined;
  clickCb: (userId: string) => void;
}

/** The members who liked a task's submission, and how often each did. */
export const PraiseUsersLine = observer(({ userArr = [], clickCb }: Props) =>
  userArr.length ? (
    <View style={styles.line}>
      <Picture name="taskLikeIcon" width={11 * W} style={styles.icon} />
      <View style={styles.names}>
        {userArr.map(({ userId, num }, at) => (
          <Tap key={userId} onPress={() => clickCb(userId)} style={styles.name}>
            <UserNicknameText userId={userId} />
            <Text style={styles.text}>
              {(num > 1 ? `(${num})` : '') + (at < userArr.length - 1 ? translate('comma') : '')}
            </Text>
          </Tap>
        ))}
      </View>
    </View>
  ) : null,
);

const UserNicknameText = observer(({ userId }: { userId: string }) => (
  <Text numberOfLines={1} style={[styles.text, styles.nickname]}>
    {useSender(userId).nickname}
  </Text>
));

const styles = StyleSheet.create({
  line: { width: 241 * W, marginTop: 10 * W, flexDirection: 'row', columnGap: 5 * W },
  icon: { marginTop: 2 * W },
  names: { flex: 1, flexDirection: 'row', flexWrap: 'wrap' },
  name: { flexDirection: 'row' },
  text: { fontSize: type.tiny, lineHeight: 15 * W, color: colors.softWords },
  nickname: { maxWidth: 60 },
});
