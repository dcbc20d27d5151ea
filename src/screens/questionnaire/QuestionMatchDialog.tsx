import { StyleSheet, Text, View } from 'react-native';
import type { QuestionMatch } from '../../api/worldQuestionApi';
import { Card } from '../../components/dialog/Card';
import { centred, colors, type, W } from '../../components/theme';
import { UserAvatar } from '../../components/user/UserAvatar';
import { translate } from '../../i18n/translate';

interface Props {
  questionMatchResult: QuestionMatch;
  close: () => void;
  /** Called when one of the two members is touched. */
  onPerson: (id: string) => void;
}

/** How well two members match. */
export function QuestionMatchDialog({ questionMatchResult, close, onPerson }: Props) {
  const { he, me, intimacy } = questionMatchResult;
  return (
    <Card
      title={translate('questionHasComplete')}
      buttons={[{ text: translate('confirm'), outlined: true, onPress: close }]}
    >
      <View style={styles.row}>
        <Person user={he} onPress={onPerson} />
        <View style={styles.match}>
          <Text style={styles.text}>{translate('matchValue')}</Text>
          <Text style={styles.value}>{intimacy}</Text>
        </View>
        <Person user={me} onPress={onPerson} />
      </View>
      <Text style={styles.text}>{translate('matchTip')}</Text>
    </Card>
  );
}

const Person = ({ user, onPress }: { user: QuestionMatch['he']; onPress: (id: string) => void }) => (
  <View style={styles.person}>
    <UserAvatar user={user} size={50} style={styles.ring} onPress={() => onPress(user.id)} />
    <Text numberOfLines={1} style={styles.name}>
      {user.nickname}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  person: { width: 85 * W, alignItems: 'center', gap: 6 * W },
  ring: { borderRadius: 26, borderWidth: 1, borderColor: '#c9a449' },
  name: { fontSize: type.small, color: colors.words },
  match: { ...centred, gap: 4 * W },
  text: { fontSize: type.small, lineHeight: 18 * W, textAlign: 'center', color: colors.softWords },
  value: { fontSize: 26 * W, fontWeight: '700', color: colors.goldInk },
});
