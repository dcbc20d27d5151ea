import { observer } from 'mobx-react-lite';
import { Component, type FunctionComponent, type ReactNode } from 'react';
import { logError } from '../core/errorLog';

interface Props {
  children: ReactNode;
  /** What is drawn: something else is tried again. */
  item?: unknown;
  /** What stands there instead, with the way to try again; nothing otherwise. */
  otherwise?: (again: () => void) => ReactNode;
  onFailure?: () => void;
}

/**
 * What can't be drawn is left out and written down, and takes nothing around it along: one odd record never costs a
 * page. For each row, card and view of its own.
 */
export class Guarded extends Component<Props, { failed: boolean; item?: unknown }> {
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

/** An `observer` with a boundary of its own: for a card or a block that stands beside others on a page. */
export function guarded<Props extends object>(draw: FunctionComponent<Props>): FunctionComponent<Props> {
  const Drawn = observer(draw);
  return (props) => (
    <Guarded item={props}>
      <Drawn {...props} />
    </Guarded>
  );
}
