import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Card } from '../../components/dialog/Card';
import type { ViewProps } from '../../components/overlay/views';
import { ProgressLine } from '../../components/ProgressLine';
import { colors, type, W } from '../../components/theme';
import { eventConfig } from '../../core/eventConfig';
import { translate } from '../../i18n/translate';
import { after } from '../../utils/after';

const readable = 500;

/** The progress of clearing the cache, which may have begun, or even ended, before this card was mounted. */
export default observer(function CacheProgress({ cacheId, totalCount, close }: ViewProps<'cacheProgress'>) {
  const latest = eventConfig.clearCacheEvent;
  const { done, total } = latest?.id === cacheId ? latest : { done: 0, total: totalCount };
  const isDone = done === total;
  const percent = Math.floor((done / total) * 100);

  useEffect(() => {
    if (!isDone) return;
    return after(readable, close);
  }, [isDone, close]);

  return (
    <Card title={translate('clearingCache')}>
      <Text style={styles.percent}>{percent}%</Text>
      <ProgressLine progress={percent} height={4} />
      <Text style={styles.count}>
        {translate('cacheEmpty')}
        {done}/{total}
      </Text>
    </Card>
  );
});

const styles = StyleSheet.create({
  percent: { textAlign: 'center', fontSize: 24 * W, color: colors.goldInk },
  count: { textAlign: 'center', fontSize: type.small, color: colors.softWords },
});
