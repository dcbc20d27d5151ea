import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ProgressLine } from '../../components/ProgressLine';
import { colors, type, W } from '../../components/theme';
import { eventConfig } from '../../core/eventConfig';
import { translate } from '../../i18n/translate';

const BackupProgress = observer(function BackupProgress() {
  const { uploadEvent } = eventConfig;
  const [earlier] = useState(uploadEvent);
  const { sent, total } = (uploadEvent !== earlier && uploadEvent) || { sent: 0, total: 1 };
  const percent = Math.floor((sent / total) * 100);
  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {translate('backing')}
      </Text>
      <Text style={styles.percent}>{percent}%</Text>
      <ProgressLine progress={percent} height={4} width={237 * W} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 285 * W,
    padding: 24 * W,
    gap: 14 * W,
    borderRadius: 12 * W,
    alignItems: 'center',
    backgroundColor: colors.page,
  },
  title: { fontSize: type.title, fontWeight: '700', color: colors.words },
  percent: { fontSize: type.body, color: colors.goldInk },
});

export default BackupProgress;
