import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card } from '../../components/dialog/Card';
import { Field } from '../../components/form/Field';
import { registerView } from '../../components/overlay/views';
import { colors, row, type, W } from '../../components/theme';
import { dialogStyles } from './dialogStyles';

interface Addresses {
  phpAddress: string;
  socketAddress: string;
  webAddress: string;
}

interface Props extends Partial<Addresses> {
  callback: (result: { type: 'cancel' } | { type: 'confirm'; data: Addresses }) => void;
}

declare module '../../core/ui' {
  interface Views {
    customEndpoint: Props;
  }
}

const fields = [
  ['Php', 'phpAddress'],
  ['Socket', 'socketAddress'],
  ['Web', 'webAddress'],
] as const;

function CustomEndpointDialog({ phpAddress = '', socketAddress = '', webAddress = '', callback }: Props) {
  const [data, setData] = useState({ phpAddress, socketAddress, webAddress });
  return (
    <Card
      buttons={[
        { outlined: true, text: '取消', onPress: () => callback({ type: 'cancel' }) },
        { text: '确定', onPress: () => callback({ type: 'confirm', data }) },
      ]}
    >
      {fields.map(([label, name]) => (
        <View key={name} style={styles.line}>
          <Text style={styles.label}>{label}</Text>
          <Field
            aria-label={label}
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="url"
            value={data[name]}
            onChangeText={(text) => setData({ ...data, [name]: text })}
            style={[dialogStyles.input, styles.input]}
          />
        </View>
      ))}
    </Card>
  );
}

registerView('customEndpoint', CustomEndpointDialog, { kind: 'pop', modal: true, backdrop: 0.8 });

const styles = StyleSheet.create({
  line: row,
  input: { flex: 1 },
  label: { width: 60 * W, fontSize: type.body, color: colors.words },
});
