import { type ReactNode, useContext, useEffect, useEffectEvent, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { placeInScrollView } from '#/platform/scrollPlace';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { NestedScrollContext } from './NestedScrollContext';

type NestedScrollFrameProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/**
 * One page of a pager inside a nested scroll. The page in front is as tall as its content and at
 * least fills the view; the others are cut to the view, and keep in sight however far it is scrolled.
 */
export function NestedScrollFrame({ children, style }: NestedScrollFrameProps) {
  const nested = useContext(NestedScrollContext);
  const isHidden = useIsLazy();
  /** Stands at the top of the frame and stays there while the frame follows. */
  const anchor = useRef<View>(null);
  const top = useSharedValue(0);
  const measure = () => top.set(placeInScrollView(anchor.current, nested?.scrollRef.current));

  const follow = useAnimatedStyle(() => ({
    transform: [
      { translateY: isHidden && nested ? Math.max(0, nested.offset.get() - top.get()) : 0 },
    ],
  }));

  const wasHidden = useRef(isHidden);
  const showFromTop = useEffectEvent(() => {
    measure();
    if (nested && wasHidden.current && !isHidden && nested.offset.get() > top.get()) {
      nested.scrollRef.current?.scrollTo({ y: top.get(), animated: false });
    }
    wasHidden.current = isHidden;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useEffect(showFromTop, [isHidden]);

  const height = nested?.height;
  return (
    <>
      <View ref={anchor} />
      <Animated.View
        onLayout={measure}
        style={[isHidden ? { height, overflow: 'hidden' } : { minHeight: height }, follow, style]}
      >
        {children}
      </Animated.View>
    </>
  );
}
