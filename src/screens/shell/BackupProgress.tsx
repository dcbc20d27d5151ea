import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Card } from '../../components/dialog/Card';
import { ProgressLine } from '../../components/ProgressLine';
import { colors, type } from '../../components/theme';
import { eventConfig } from '../../core/eventConfig';
import { translate } from '../../i18n/translate';

export default observer(function BackupProgress() {
  const { uploadEvent } = eventConfig;
  const [earlier] = useState(uploadEvent);
  const { sent, total } = (uploadEvent !== earlier && uploadEvent) || { sent: 0, total: 1 };
  const percent = Math.floor((sent / total) * 100);
  return (
    <Card title={translate('backing')}>
      <Text style={styles.percent}>{percent}%</Text>
      <ProgressLine progress={percent} height={4} />
    </Card>
  );
});

const styles = StyleSheet.create({
  percent: { textAlign: 'center', fontSize: type.body, color: colors.goldInk },
});
