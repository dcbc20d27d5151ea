import { observer } from 'mobx-react-lite';
import { Component, type FunctionComponent, type ReactNode } from 'react';
import { logError } from '../core/errorLog';

interface Props {
  children: ReactNode;
  /** The record that `children` show. When it changes after a failure, rendering is tried again. */
  item?: unknown;
  /** Renders a replacement after a failure, with a callback that tries again. By default nothing is shown. */
  otherwise?: (again: () => void) => ReactNode;
  onFailure?: () => void;
}

/**
 * An error boundary for a single row, card or view. What throws while it renders is logged and left out, so
 * that one odd record never costs the whole page.
 */
export class ErrorBoundary extends Component<Props, { failed: boolean; item?: unknown }> {
  override state = { failed: false, item: this.props.item };

  static getDerivedStateFromError = () => ({ failed: true });

  static getDerivedStateFromProps({ item }: Props, state: { item?: unknown }) {
    return item === state.item ? null : { item, failed: false };
  }

  private readonly again = () => this.setState({ failed: false });

  override componentDidCatch(failure: Error): void {
    logError('Left out, could not be drawn: ', failure);
    this.props.onFailure?.();
  }

  override render(): ReactNode {
    const { children, otherwise } = this.props;
    return this.state.failed ? otherwise?.(this.again) : children;
  }
}

/** An `observer` with an error boundary of its own: for a card or a block beside others on a page. */
export function safeObserver<Props extends object>(
  component: FunctionComponent<Props>,
): FunctionComponent<Props> {
  const Observed = observer(component);
  return (props) => (
    <ErrorBoundary item={props}>
      <Observed {...props} />
    </ErrorBoundary>
  );
}
