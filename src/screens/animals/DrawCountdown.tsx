import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Text } from 'react-native';
import { known } from '../../components/known';
import { W } from '../../components/theme';
import { createStores } from '../../core/registry';
import { steadyNow } from '../../core/steadyNow';
import { onGround } from './Plate';
import { secondsToDraw } from './secondsToDraw';

const two = (number: number) => String(Math.floor(number)).padStart(2, '0');
const clock = (seconds: number) => [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(two).join(':');

/** The time until nine in the evening. `jumpTo` hears once that it has run out. */
export const DrawCountdown = observer(({ jumpTo }: { jumpTo: () => void }) => {
  const { apiTime } = createStores().animalGameRecordStore;
  const [left, setLeft] = useState<number>();
  const latest = useRef(jumpTo);
  latest.current = jumpTo;
  useEffect(() => {
    if (!apiTime) return setLeft(undefined);
    const end = steadyNow() + secondsToDraw(apiTime) * 1000;
    const tick = () => {
      const seconds = Math.max(0, Math.ceil((end - steadyNow()) / 1000));
      setLeft(seconds);
      if (seconds) return;
      clearInterval(timer);
      latest.current();
    };
    const timer = setInterval(tick, 1000);
    tick();
    return () => clearInterval(timer);
  }, [apiTime]);
  return (
    <Text style={[{ fontSize: 13 * W, fontWeight: '600', fontVariant: ['tabular-nums'] }, onGround]}>
      {known(left, (seconds) => (seconds ? clock(seconds) : '开奖中...'))}
    </Text>
  );
});
