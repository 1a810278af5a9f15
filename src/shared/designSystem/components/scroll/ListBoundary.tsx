import { Component, type ReactNode } from 'react';
import { inputFocusKeep } from '#/platform/inputFocusKeep';
import { captureException } from '#/shared/capture/core/captureRuntime';

/** Milliseconds within which a list that has begun anew fails for a reason of its own. */
const PASSING = 1000;

type State = { failure: { error: unknown } | null };

/**
 * The list library notes its rows while it draws them. It fails at rows that aren't there once such a
 * drawing was dropped for a more urgent one, and now and then when rows have gone. A new list doesn't.
 * Whoever writes in a field above the rows goes on in the new one.
 */
export class ListBoundary extends Component<{ children: ReactNode }, State> {
  override state: State = { failure: null };
  private renewedAt = Number.NEGATIVE_INFINITY;
  private focusReturn: (() => void) | null = null;

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  override getSnapshotBeforeUpdate(_: unknown, { failure }: State) {
    return this.state.failure && !failure ? inputFocusKeep() : null;
  }

  override componentDidUpdate(_: unknown, __: State, focusReturn: (() => void) | null) {
    this.focusReturn?.();
    this.focusReturn = focusReturn;
  }

  override componentDidCatch(error: unknown) {
    captureException(error);
    this.renewedAt = performance.now();
    this.setState({ failure: null });
  }

  override render() {
    const { failure } = this.state;
    if (!failure) return this.props.children;
    if (performance.now() - this.renewedAt < PASSING) throw failure.error;
    return null;
  }
}
