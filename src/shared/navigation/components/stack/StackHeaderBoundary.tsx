import { Component, type ReactNode } from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';

type Props = { routeName: string; fallback: ReactNode; children: ReactNode };

/** A part of a header that fails takes neither its screen with it nor the way back. */
export class StackHeaderBoundary extends Component<Props, { hasError: boolean }> {
  override state = { hasError: false };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  override componentDidCatch(error: unknown) {
    captureException(error, { routeName: this.props.routeName });
  }

  override render() {
    return this.state.hasError ? this.props.fallback : this.props.children;
  }
}
