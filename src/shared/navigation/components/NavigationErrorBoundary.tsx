import { Component, type ContextType, type ErrorInfo, type ReactNode } from 'react';
import { ChunkMissingError } from '#/platform/ChunkMissingError';
import { networkSubscribe } from '#/platform/network';
import { QueryContext } from '#/shared/api/core/query/QueryContext';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { ScreenActsProvider } from '#/shared/designSystem/components/screen/ScreenPart';
import type { ScreenMember } from '#/shared/designSystem/components/screen/screenMember';
import { lazyPart } from '#/shared/other/core/lazyPart';

const NavigationErrorState = lazyPart(() =>
  import('./NavigationErrorState').then((module) => module.NavigationErrorState),
);

const NavigationMissingState = lazyPart(() =>
  import('./NavigationErrorState').then((module) => module.NavigationMissingState),
);

type Props = {
  routeName: string;
  Screen: ScreenMember;
  /** Called before the screen is tried again. */
  onReset?: () => void;
  children: ReactNode;
};

type State = { exceptionId: string | undefined; hasError: boolean; isMissing: boolean };

const NO_ERROR: State = { exceptionId: undefined, hasError: false, isMissing: false };

/** Keeps an error of one screen to that screen, where the user can try again. */
export class NavigationErrorBoundary extends Component<Props, State> {
  static override contextType = QueryContext;
  override state = NO_ERROR;
  private networkStop?: () => void;

  static getDerivedStateFromError(error: unknown): Partial<State> {
    return { hasError: true, isMissing: error instanceof ChunkMissingError };
  }

  /** Here, since what stands in the place of a missing screen may itself come only with the network. */
  override componentDidMount() {
    this.networkStop = networkSubscribe((isReachable) => {
      if (isReachable && this.state.isMissing) this.retry();
    });
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    const { routeName } = this.props;
    this.setState({ exceptionId: captureException(error, { componentStack, routeName }) });
  }

  override componentWillUnmount() {
    this.networkStop?.();
    this.props.onReset?.();
  }

  retry = () => {
    this.props.onReset?.();
    this.setState(NO_ERROR);
  };

  /** What the screen failed at may be in its data. */
  retryAnew = async () => {
    // The build's compiler can't declare the field's type.
    await (this.context as ContextType<typeof QueryContext>)?.reread();
    this.retry();
  };

  override render() {
    const { Screen, children } = this.props;
    const { exceptionId, hasError, isMissing } = this.state;
    if (!hasError) return <ScreenActsProvider>{children}</ScreenActsProvider>;
    if (isMissing) return <NavigationMissingState Screen={Screen} onRetry={this.retry} />;
    return (
      <NavigationErrorState Screen={Screen} exceptionId={exceptionId} onRetry={this.retryAnew} />
    );
  }
}
