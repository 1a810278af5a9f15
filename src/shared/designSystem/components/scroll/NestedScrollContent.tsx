import { type ReactNode, use } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { BaseTab } from '../tab/BaseTab';
import { NestedScrollContext } from './NestedScrollContext';
import { NestedScrollFrame } from './NestedScrollFrame';
import { ReachMark } from './ReachMark';

const THRESHOLD = 50;

type NestedScrollContentProps = {
  children?: ReactNode;
  index: number;
  /** Called once for each approach to the page's end. */
  onEndReached?: () => void;
  /** In points. */
  onEndReachedThreshold?: number;
  style?: StyleProp<ViewStyle>;
};

function EndMark({ onReach, threshold }: { onReach: () => void; threshold: number }) {
  const height = use(NestedScrollContext)?.height;
  const isHidden = useIsLazy();
  return height && !isHidden ? <ReachMark onReach={onReach} share={threshold / height} /> : null;
}

/** The page of that index in a `TabPager` that scrolls on with the nested scroll around it. */
export function NestedScrollContent({
  children,
  index,
  onEndReached,
  onEndReachedThreshold = THRESHOLD,
  style,
}: NestedScrollContentProps) {
  return (
    <BaseTab tab={String(index)}>
      <NestedScrollFrame style={style}>
        {children}
        {onEndReached && <EndMark onReach={onEndReached} threshold={onEndReachedThreshold} />}
      </NestedScrollFrame>
    </BaseTab>
  );
}
