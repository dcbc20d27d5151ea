import { Activity, type ComponentType, useEffect, useState } from 'react';
import { preload } from '../routes';

/** Drawing takes a tenth of it. */
const time = 2000;

/** While the member reads the list of chats, a conversation is drawn in idle moments, and put away again. */
export function Rehearsed() {
  const [Rehearsal, setRehearsal] = useState<ComponentType>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const begin = async () => {
      await preload('ChatMain');
      const { default: found } = await import('../chat/Rehearsal');
      setRehearsal(() => found);
      timer = setTimeout(() => setRehearsal(undefined), time);
    };
    begin().catch(() => {}); // offline: the first conversation takes a moment longer
    return () => clearTimeout(timer);
  }, []);
  return (
    Rehearsal && (
      <Activity mode="hidden">
        <Rehearsal />
      </Activity>
    )
  );
}
