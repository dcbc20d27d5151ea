import { underLoading } from '../services/overlay/underLoading';
import { useOneAtATime } from './useOneAtATime';

/** Returns a function that shows the loading box while `work` runs. Calls meanwhile are ignored. */
export function useLoading() {
  const once = useOneAtATime();
  return (work: () => Promise<void>, text?: string): Promise<void> => once(() => underLoading(work, text));
}
