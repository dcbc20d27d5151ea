import { underLoading } from '../services/overlay/underLoading';
import { useOneAtATime } from './useOneAtATime';

/** Runs one piece of work at a time under the loading box. */
export function useLoading() {
  const once = useOneAtATime();
  return (work: () => Promise<void>, text?: string): Promise<void> => once(() => underLoading(work, text));
}
