import { observer } from 'mobx-react-lite';
import { Waiting } from '../list/Waiting';
import { Screen } from './Screen';

interface Props {
  /** Why loading failed. Without it, the content is still loading. */
  failure: unknown;
  onRetry: () => void;
  dark?: boolean;
}

/**
 * Stands in for a page whose content hasn't loaded: the bar with its back button, and what `Waiting` shows.
 */
export const LoadingPage = observer(({ failure, onRetry, dark }: Props) => (
  <Screen dark={dark}>
    <Waiting dark={dark} failure={failure} onRetry={onRetry} />
  </Screen>
));
