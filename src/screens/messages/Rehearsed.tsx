import { Activity, lazy, Suspense, useEffect, useState } from 'react';
import { preload } from '../routes';

const Rehearsal = lazy(() => import('../chat/Rehearsal'));

/** Drawing takes a tenth of it. */
const time = 2000;

/** While the member reads the list of chats, a conversation is drawn in idle moments, and put away again. */
export function Rehearsed() {
  const [isOn, setOn] = useState(false);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    preload('ChatMain').then(() => {
      setOn(true);
      timer = setTimeout(() => setOn(false), time);
    });
    return () => clearTimeout(timer);
  }, []);
  return (
    isOn && (
      <Activity mode="hidden">
        <Suspense fallback={null}>
          <Rehearsal />
        </Suspense>
      </Activity>
    )
  );
}
