import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '../../../components/Button';
import { Screen } from '../../../components/screen/Screen';
import { colors, type, W } from '../../../components/theme';
import { permissions } from '../../../platform/permissions';
import type { PermissionName, PermissionState } from '../../../platform/permissions/types';
import { underLoading } from '../../../services/overlay/underLoading';

const lines: [text: string, name: PermissionName][] = [
  ['相册权限 ', 'photo'],
  ['拍照权限 ', 'camera'],
  ['定位权限 ', 'location'],
  ['麦克风权限 ', 'microphone'],
];
const inOrder: PermissionName[] = ['camera', 'photo', 'location', 'microphone'];

/** Requests all undecided permissions, one after the other. */
async function askAll() {
  const states: Partial<Record<PermissionName, PermissionState>> = {};
  for (const name of inOrder) {
    const state = await permissions.check(name);
    states[name] = state === 'undecided' ? await permissions.request(name) : state;
  }
  return states;
}

export default function DemoPermission() {
  const [states, setStates] = useState<Awaited<ReturnType<typeof askAll>>>({});
  return (
    <Screen title="Permission">
      <View style={styles.page}>
        {lines.map(([text, name]) => (
          <Text key={name} style={styles.text}>
            {text}
            {String(states[name] === 'granted')}
          </Text>
        ))}
        <Button
          outlined
          text="申请授权"
          onPress={() => underLoading(async () => setStates(await askAll()))}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W, gap: 16 * W },
  text: { fontSize: type.body, color: colors.words },
});
