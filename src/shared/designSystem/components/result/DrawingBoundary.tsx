import { Component, type ContextType, type ErrorInfo, type ReactNode } from 'react';
import { QueryContext } from '#/shared/api/core/query/QueryContext';
import { captureException } from '#/shared/capture/core/captureRuntime';

export type DrawingFailure = {
  error: unknown;
  /** Draws it again with new data, since it may have failed at that. */
  retry: () => Promise<void>;
  /** Leaves the error to the boundary around this one. */
  passOn: () => void;
};

type Props = {
  fallback: (failure: DrawingFailure) => ReactNode;
  /** The fallback may pass the error on, and else reports it. */
  isUndecided?: boolean;
  children: ReactNode;
};

type State = { failure: { error: unknown; isPassedOn?: boolean } | null };

/** What can't be drawn is reported, and takes nothing with it but itself. */
export class DrawingBoundary extends Component<Props, State> {
  static override contextType = QueryContext;
  override state: State = { failure: null };

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    if (!this.props.isUndecided) captureException(error, { componentStack });
  }

  retry = async () => {
    // The build's compiler can't declare the field's type.
    await (this.context as ContextType<typeof QueryContext>)?.reread();
    this.setState({ failure: null });
  };

  /** What a fallback throws would come back to this boundary. */
  passOn = () =>
    this.setState(({ failure }) => ({ failure: failure && { ...failure, isPassedOn: true } }));

  override render() {
    const { children, fallback } = this.props;
    const { failure } = this.state;
    if (!failure) return children;
    if (failure.isPassedOn) throw failure.error;
    return fallback({ error: failure.error, passOn: this.passOn, retry: this.retry });
  }
}
