import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { LocalPicture, Picture, type PictureName } from '../../../components/Picture';
import { colors, type, W } from '../../../components/theme';
import { Asset, i18nAssets } from '../../../core/asset';

const names = Object.keys(Asset) as PictureName[];
const localNames = Object.keys(i18nAssets.zh) as (keyof typeof i18nAssets.zh)[];
const most = 120;

/** A search through the app's pictures by name. */
export function Pictures() {
  const [part, setPart] = useState('icon');
  const wanted = (name: string) => name.toLowerCase().includes(part.toLowerCase());
  const found = names.filter(wanted);
  return (
    <View style={styles.page}>
      <TextInput style={styles.field} value={part} onChangeText={setPart} placeholder="Part of a name" />
      <Text>{`${found.length} of ${names.length}`}</Text>
      <View style={styles.grid}>
        {localNames.filter(wanted).map((name) => (
          <View key={name} style={styles.cell}>
            <LocalPicture name={name} size={64 * W} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
        {found.slice(0, most).map((name) => (
          <View key={name} style={styles.cell}>
            <Picture name={name} size={64 * W} />
            <Text style={styles.name}>{name}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: 16 * W, gap: 12 * W, backgroundColor: colors.off },
  field: { padding: 12, backgroundColor: colors.page },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 * W },
  cell: { width: 79 * W, minHeight: 88 * W, alignItems: 'center', justifyContent: 'flex-end' },
  name: { width: '100%', fontSize: type.tiny * 0.8, textAlign: 'center' },
});
