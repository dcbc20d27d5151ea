import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../../components/Button';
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
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {translate('rulesOfWorldChannel')}
      </Text>
      <Text style={styles.text}>{translate('HonoredMembersOfCorvida')}</Text>
      <ScrollView style={styles.rules}>
        {rules.map((rule) => (
          <Text key={rule} style={styles.text}>
            {translate(rule)}
          </Text>
        ))}
      </ScrollView>
      <Button dark text={translate('gotIt')} onPress={close} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 0.875 * windowWidth,
    maxHeight: Math.min(windowHeight - 50, 560),
    padding: 24 * W,
    borderRadius: 14 * W,
    backgroundColor: colors.night,
  },
  title: {
    marginBottom: 14 * W,
    textAlign: 'center',
    fontSize: type.title,
    fontWeight: '700',
    color: colors.goldLight,
  },
  rules: { flexShrink: 1, marginBottom: 18 * W },
  text: { marginBottom: 10 * W, fontSize: type.body, lineHeight: 22 * W, color: colors.nightSoftWords },
});
