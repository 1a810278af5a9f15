import type { BaseScrollViewProps } from './BaseScrollView';

export type NestedScrollProps = BaseScrollViewProps;

/** A scroll view whose lower part may be a pager of lists that scroll on with it. */
export function NestedScroll(_props: NestedScrollProps): React.ReactNode {
  throw new Error('not built yet');
}
