import { Component, type ErrorInfo, type ReactNode } from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { lazyPart } from '#/shared/other/core/lazyPart';

const RouterError = lazyPart(() => import('./RouterError').then((module) => module.RouterError));

type Props = { children: ReactNode };

/** When an error stops the whole app, the user can start it anew. Screens keep their own errors. */
export class RouterErrorBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    captureException(error, { componentStack });
  }

  override render() {
    return this.state.hasError ? <RouterError /> : this.props.children;
  }
}
