import { observer } from 'mobx-react-lite';
import { Waiting } from '../list/Waiting';
import { Screen } from './Screen';

interface Props {
  /** Why it didn't come. */
  failure: unknown;
  onRetry: () => void;
  dark?: boolean;
}

/** Until what a page is about has come, or when it doesn't: the way back, and the way to try again or that it is gone. */
export const LoadingPage = observer(({ failure, onRetry, dark }: Props) => (
  <Screen dark={dark}>
    <Waiting dark={dark} failure={failure} onRetry={onRetry} />
  </Screen>
));
