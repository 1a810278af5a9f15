import { Component, type ErrorInfo, type ReactNode } from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';
import type { ScreenMember } from '#/shared/designSystem/components/screen/screenMember';
import { lazyPart } from '#/shared/other/core/lazyPart';

const NavigationErrorState = lazyPart(() =>
  import('./NavigationErrorState').then((module) => module.NavigationErrorState),
);

type Props = {
  routeName: string;
  Screen: ScreenMember;
  /** Called before the screen is tried again. */
  onReset?: () => void;
  children: ReactNode;
};

type State = { exceptionId: string | undefined; hasError: boolean };

const NO_ERROR: State = { exceptionId: undefined, hasError: false };

/** Keeps an error of one screen to that screen, where the user can try again. */
export class NavigationErrorBoundary extends Component<Props, State> {
  override state = NO_ERROR;

  static getDerivedStateFromError(): Partial<State> {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    const { routeName } = this.props;
    this.setState({ exceptionId: captureException(error, { componentStack, routeName }) });
  }

  override componentWillUnmount() {
    this.props.onReset?.();
  }

  retry = () => {
    this.props.onReset?.();
    this.setState(NO_ERROR);
  };

  override render() {
    const { Screen, children } = this.props;
    const { exceptionId, hasError } = this.state;
    return hasError ? (
      <NavigationErrorState Screen={Screen} exceptionId={exceptionId} onRetry={this.retry} />
    ) : (
      children
    );
  }
}
