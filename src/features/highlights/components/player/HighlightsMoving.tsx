import { type ReactNode, use, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { HighlightsLeavingContext, useHighlightsDirection } from './highlightsContexts';
import { useHighlightsFrame } from './highlightsFrame';
import {
  type HighlightsAnimation,
  highlightsItemEntering,
  highlightsItemExiting,
} from './highlightsPresets';

type HighlightsMovingProps = {
  children?: ReactNode;
  /** Plays when the view comes. */
  entering?: HighlightsAnimation;
  /** Plays when its slide makes room for another one. */
  exiting?: HighlightsAnimation;
  pointerEvents?: ViewProps['pointerEvents'];
  style?: StyleProp<ViewStyle>;
};

export function HighlightsMoving({ entering, exiting, ...props }: HighlightsMovingProps) {
  const view = useRef<View>(null);
  const isLeaving = use(HighlightsLeavingContext);
  const start = useEffectEvent(() => (isLeaving ? exiting : entering)?.(view.current));
  // biome-ignore lint/correctness/useExhaustiveDependencies: leaving starts the other animation
  useLayoutEffect(() => start(), [isLeaving]);
  return <View {...props} ref={view} />;
}

type HighlightsPieceItemProps = {
  children?: ReactNode;
  /** Milliseconds. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
};

/** An item of a list: it comes from the side to which the story moves. */
export function HighlightsPieceItem({ delay = 0, ...props }: HighlightsPieceItemProps) {
  const { direction, hasExit } = useHighlightsDirection();
  const { scale } = useHighlightsFrame();
  return (
    <HighlightsMoving
      {...props}
      entering={highlightsItemEntering(direction, scale, delay)}
      exiting={hasExit ? highlightsItemExiting(direction, scale) : undefined}
    />
  );
}
