import { type ReactElement, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Easing, type SharedValue, useAnimatedReaction } from 'react-native-reanimated';
import {
  type CarouselPanGesture,
  type CarouselRef,
  Carousel as PlatformCarousel,
} from 'react-native-reanimated-carousel';
import { inertProps } from '#/platform/focus';
import { reducedMotion } from '#/platform/reducedMotion';
import { touchPause } from '#/platform/touchPause';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useWheelTurn } from '../hooks/useWheelTurn';
import { TouchPause } from '../pressable/useTouchPause';

export type CarouselHandle = { scrollTo: (options: { index: number; animated?: boolean }) => void };

type CarouselProps<Item> = {
  data: readonly Item[];
  renderItem: (page: {
    item: Item;
    index: number;
    /** How many pages it is away from the front. */
    animationValue: SharedValue<number>;
  }) => ReactElement;
  /** Of a page. */
  width: number;
  height: number;
  /** A swipe moves one page. */
  pagingEnabled?: boolean;
  loop?: boolean;
  defaultIndex?: number;
  /** Whether it can be swiped. */
  enabled?: boolean;
  autoPlay?: boolean;
  /** Milliseconds that a page stays. */
  autoPlayInterval?: number;
  /** Milliseconds that a turn of the page takes. */
  scrollAnimationDuration?: number;
  /** Hears the offset in points and in pages, or is given the pages itself. */
  onProgressChange?: SharedValue<number> | ((offset: number, progress: number) => void);
  onSnapToItem?: (index: number) => void;
  /** Lays the pages out as a stack: the style of one that is so many pages away from the front. */
  customAnimation?: (distance: number) => ViewStyle;
  /** How many pages are drawn at a time. */
  windowSize?: number;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<CarouselHandle>;
};

const easing = Easing.out(Easing.cubic);

/** Leaves vertical movement to the screen that the carousel stands on. */
function panConfigure(gesture: CarouselPanGesture): void {
  gesture.config.touchAction = 'pan-y';
  gesture.activeOffsetX([-8, 8]);
}

const pageIsFront = (distance: SharedValue<number>) => Math.round(distance.value) === 0;

/** Only what lies on the page in front can be used. */
function CarouselPage({
  children,
  distance,
}: {
  children: ReactElement;
  distance: SharedValue<number>;
}) {
  const [isFront, setIsFront] = useState(() => pageIsFront(distance));
  useAnimatedReaction(
    () => pageIsFront(distance),
    (is) => setIsFront(is),
  );
  return (
    <View {...inertProps(!isFront)} style={styles.unboxed}>
      {children}
    </View>
  );
}

/** Pages that are swiped, or turn by themselves while they are in sight. */
export function Carousel<Item>({
  data,
  renderItem,
  width,
  height,
  pagingEnabled = true,
  loop = false,
  defaultIndex = 0,
  enabled = true,
  autoPlay = false,
  autoPlayInterval = 8000,
  scrollAnimationDuration = 400,
  onProgressChange,
  onSnapToItem,
  customAnimation,
  windowSize,
  style,
  testID,
  ref,
}: CarouselProps<Item>) {
  const isLazy = useIsLazy();
  const isHandler = typeof onProgressChange === 'function';
  const pages = useRef<CarouselRef>(null);
  useImperativeHandle(ref, () => ({ scrollTo: (options) => pages.current?.scrollTo(options) }));
  const area = useWheelTurn((step) => {
    if (!enabled) return;
    if (step > 0) pages.current?.next();
    else pages.current?.prev();
  });
  const isHeld = useRef(false);
  const hold = () => {
    isHeld.current = true;
  };
  const letGo = () => {
    isHeld.current = false;
  };
  // Who swipes knows what comes.
  const turnBegin = () => {
    if (!isHeld.current) touchPause(area.current, scrollAnimationDuration + TouchPause.Standing);
  };
  return (
    <View
      onPointerCancel={letGo}
      onPointerDown={hold}
      onPointerUp={letGo}
      ref={area}
      style={styles.unboxed}
    >
      <PlatformCarousel
        animation={{ type: 'timing', duration: scrollAnimationDuration, easing }}
        autoplay={autoPlay && !isLazy && !reducedMotion()}
        autoplayInterval={autoPlayInterval}
        data={data as Item[]}
        defaultIndex={defaultIndex}
        itemSize={width}
        loop={loop}
        onConfigurePanGesture={panConfigure}
        onScrollStart={turnBegin}
        onSnapToItem={onSnapToItem}
        progress={isHandler ? undefined : onProgressChange}
        ref={pages}
        renderItem={({ item, index, relativeProgress }) => (
          <CarouselPage distance={relativeProgress}>
            {renderItem({ item, index, animationValue: relativeProgress })}
          </CarouselPage>
        )}
        renderWindowSize={windowSize}
        scrollEnabled={enabled}
        snapMode={pagingEnabled ? 'page' : 'nearest'}
        style={[{ height, width }, style]}
        testID={testID}
        {...(customAnimation && { itemAnimation: customAnimation })}
        {...(isHandler && {
          onProgressChange: (progress: number) => onProgressChange(-progress * width, progress),
        })}
      />
    </View>
  );
}

const styles = { unboxed: { display: 'contents' } } as const;
