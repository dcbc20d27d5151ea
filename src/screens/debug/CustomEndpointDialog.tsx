import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { Button } from '../../components/Button';
import { registerView } from '../../components/overlay/views';
import { colors, row, touch, type, W } from '../../components/theme';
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
    <View style={dialogStyles.card}>
      {fields.map(([label, name]) => (
        <View key={name} style={styles.line}>
          <Text style={styles.label}>{label}</Text>
          <TextInput
            aria-label={label}
            autoCapitalize="none"
            autoCorrect={false}
            keyboardType="url"
            value={data[name]}
            onChangeText={(text) => setData({ ...data, [name]: text })}
            style={styles.input}
          />
        </View>
      ))}
      <View style={dialogStyles.buttons}>
        <Button
          outlined
          text="取消"
          onPress={() => callback({ type: 'cancel' })}
          style={dialogStyles.button}
        />
        <Button text="确定" onPress={() => callback({ type: 'confirm', data })} style={dialogStyles.button} />
      </View>
    </View>
  );
}

registerView('customEndpoint', CustomEndpointDialog, { kind: 'pop', modal: true, backdrop: 0.8 });

const styles = StyleSheet.create({
  line: row,
  label: { width: 60 * W, fontSize: type.body, color: colors.words },
  input: {
    flex: 1,
    minWidth: 0,
    height: touch,
    paddingHorizontal: 10 * W,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: 4 * W,
    fontSize: type.body,
    color: colors.words,
  },
});
