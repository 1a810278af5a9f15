import { Component, type ReactNode } from 'react';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { t } from '#/shared/localization/t';
import { SPACE } from '../../core/theme/tokens';
import { Text } from '../text/Text';

function RowFailed() {
  return (
    <Text style={{ padding: SPACE.l }} testID="RowFailed" variant="body-s">
      {t('global.screenState.rowFailed')}
    </Text>
  );
}

type Props = {
  /** What the row shows. Another one is tried anew. */
  item: unknown;
  /** Where a sentence has no room. */
  fallback?: ReactNode;
  children: ReactNode;
};

type State = { item: unknown; hasError: boolean };

/** A record that the app can't show takes its own row with it, not the others and their screen. */
export class RowBoundary extends Component<Props, State> {
  override state: State = { hasError: false, item: this.props.item };

  static getDerivedStateFromError() {
    return { hasError: true };
  }

  static getDerivedStateFromProps({ item }: Props, state: State): State | null {
    return item === state.item ? null : { hasError: false, item };
  }

  override componentDidCatch(error: unknown) {
    captureException(error);
  }

  override render() {
    const { children, fallback = <RowFailed /> } = this.props;
    return this.state.hasError ? fallback : children;
  }
}

type RowDrawnProps<Info> = { info: Info; render: (info: Info) => ReactNode };

function RowDrawn<Info>({ info, render }: RowDrawnProps<Info>) {
  return render(info);
}

/** The same for a list that draws its rows by a function, which may itself fail. */
export function rowRenderGuard<Info extends { item: unknown }>(render: (info: Info) => ReactNode) {
  return (info: Info) => (
    <RowBoundary item={info.item}>
      <RowDrawn info={info} render={render} />
    </RowBoundary>
  );
}
