import { Pressable, Text, View } from 'react-native';
import { ui } from '../../core/ui';
import { translate } from '../../i18n/translate';

/** Stands where a page is still to come: says so, and leads back. */
export function NotBuilt({ route }: { route: { name: string } }) {
  return (
    <View
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, backgroundColor: '#121212' }}
    >
      <Text style={{ color: '#d9b46a', fontSize: 16 }}>{route.name}</Text>
      <Pressable role="button" onPress={() => ui.back()}>
        <Text style={{ color: '#9a9a9a', fontSize: 14 }}>{translate('backApp')}</Text>
      </Pressable>
    </View>
  );
}
