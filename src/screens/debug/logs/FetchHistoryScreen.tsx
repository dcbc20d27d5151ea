import { observer } from 'mobx-react-lite';
import { StyleSheet, Text, View } from 'react-native';
import { colors, type, W } from '../../../components/theme';
import { debugRecorder } from '../../../core/debugRecorder';
import { ui } from '../../../core/ui';
import { failureText, isFailed, stampText } from './fetchRecord';
import { LogList } from './LogList';
import { noRecords } from './noRecords';

export default observer(function FetchHistoryScreen() {
  return (
    <LogList
      title="网络请求列表"
      records={debugRecorder.history}
      onClear={() => debugRecorder.clearFetchData()}
      onOpen={(request) => ui.open('FetchDetailScreen', { request })}
      empty={noRecords()}
    >
      {(record) => (
        <View style={[styles.record, !isFailed(record) && styles.success]}>
          <Text style={styles.url}>{record.url}</Text>
          <Text style={styles.stamp}>{stampText(record.requestStamp)}</Text>
          {isFailed(record) && <Text style={styles.failure}>{failureText(record)}</Text>}
        </View>
      )}
    </LogList>
  );
});

const styles = StyleSheet.create({
  record: { gap: 4 * W, justifyContent: 'center' },
  success: { minHeight: 88 * W },
  url: { fontSize: type.body, color: colors.words },
  stamp: { fontSize: type.small, color: colors.softWords },
  failure: { fontSize: type.small, color: colors.danger },
});
