import { type ReactNode, use, useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { placeInScrollView } from '#/platform/scrollPlace';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { liveFrom, liveMake } from '#/shared/other/core/live';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { NestedScrollContext } from './NestedScrollContext';

const NOT_SCROLLED = liveMake(0);

type NestedScrollFrameProps = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/**
 * One page of a pager inside a nested scroll. The page in front is as tall as its content and at
 * least fills the view; the others are cut to the view, and keep in sight however far it is scrolled.
 */
export function NestedScrollFrame({ children, style }: NestedScrollFrameProps) {
  const nested = use(NestedScrollContext);
  const isHidden = useIsLazy();
  /** Stands at the top of the frame and stays there while the frame follows. */
  const anchor = useRef<View>(null);
  const [top] = useState(() => liveMake(0));
  const measure = () => top.set(placeInScrollView(anchor.current, nested?.scrollRef.current));

  const offset = nested?.offset ?? NOT_SCROLLED;
  const frame = useRef<View>(null);
  const shift = useMemo(
    () => liveFrom([offset, top], () => Math.max(0, offset.get() - top.get())),
    [offset, top],
  );
  useLiveStyle(frame, shift, (y) => ({ transform: isHidden ? `translateY(${y}px)` : 'none' }));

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
      <View
        ref={frame}
        onLayout={measure}
        style={[isHidden ? { height, overflow: 'hidden' } : { minHeight: height }, style]}
      >
        {children}
      </View>
    </>
  );
}
