import { underLoading } from '../services/overlay/underLoading';
import { useOneAtATime } from './useOneAtATime';

/** Returns a function that shows the loading box while `work` runs. A second call meanwhile does nothing. */
export function useLoading() {
  const once = useOneAtATime();
  return (work: () => Promise<void>, text?: string): Promise<void> => once(() => underLoading(work, text));
}
