import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { Card } from '../../components/dialog/Card';
import type { ViewProps } from '../../components/overlay/views';
import { colors, Style, type, W } from '../../components/theme';
import type { TextKey } from '../../i18n/keys';
import { translate } from '../../i18n/translate';

const { windowWidth, windowHeight } = Style.Constants;

const rules: TextKey[] = [
  'InOrderToMaintainTheChatting',
  '1talkPolitely',
  '2noAdvertisement',
  '3noArgument',
  '4noSpreadOfGossips',
  '5noSpreadOfObscenity',
  '6noSendingPhishing',
  'anyBehavior',
];

export default observer(function WorldChannelRules({ close }: ViewProps<'worldRules'>) {
  const greeting = translate('HonoredMembersOfCorvida'); // only one language has a greeting
  return (
    <Card
      dark
      title={translate('rulesOfWorldChannel')}
      buttons={[{ text: translate('gotIt'), onPress: close }]}
      style={styles.card}
    >
      {!!greeting && <Text style={styles.text}>{greeting}</Text>}
      <ScrollView style={styles.rules}>
        {rules.map((rule) => (
          <Text key={rule} style={styles.text}>
            {translate(rule)}
          </Text>
        ))}
      </ScrollView>
    </Card>
  );
});

const styles = StyleSheet.create({
  card: { width: 0.875 * windowWidth, maxHeight: Math.min(windowHeight - 50, 560) },
  rules: { flexShrink: 1 },
  text: { marginBottom: 10 * W, fontSize: type.body, lineHeight: 22 * W, color: colors.nightSoftWords },
});
