import {
  type ReactElement,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useState,
} from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, {
  Easing,
  type SharedValue,
  useAnimatedReaction,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { inertProps, keysAreIn } from '#/platform/focus';
import { flicksRefuse } from '#/platform/pointerFollow';
import { reducedMotion } from '#/platform/reducedMotion';
import { touchPause } from '#/platform/touchPause';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { Styles } from '../../core/style/Styles';
import { useWheelTurn } from '../hooks/useWheelTurn';
import { TouchPause } from '../pressable/useTouchPause';
import { carouselPageAfter, type SwipePlace } from './carouselPageAfter';

export type CarouselHandle = { scrollTo: (options: { index: number }) => void };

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
  /** Hears of a page as soon as that is on its way to the front. */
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

type CarouselPageProps = {
  /** How many pages it is away from the front at a position. */
  distanceAt: (position: number) => number;
  placeAt: (distance: number) => ViewStyle;
  position: SharedValue<number>;
  render: (distance: SharedValue<number>) => ReactElement;
  width: number;
  windowSize: number;
};

/** Only what lies on the page in front can be used. */
function CarouselPage({
  distanceAt,
  placeAt,
  position,
  render,
  width,
  windowSize,
}: CarouselPageProps) {
  const distance = useDerivedValue(() => distanceAt(position.get()));
  const place = useAnimatedStyle(() => placeAt(distance.get()));
  const [away, setAway] = useState(() => Math.abs(Math.round(distance.get())));
  useAnimatedReaction(
    () => Math.abs(Math.round(distance.get())),
    (is) => setAway(is),
  );
  return (
    <Animated.View {...inertProps(away > 0)} style={[styles.page, { width }, place]}>
      {away <= windowSize / 2 && render(distance)}
    </Animated.View>
  );
}

/** Pages that are swiped, or turn by themselves while they are in sight. */
export function Carousel<Item>({
  data,
  renderItem,
  width,
  height,
  loop = false,
  defaultIndex = 0,
  enabled = true,
  autoPlay = false,
  autoPlayInterval = 8000,
  scrollAnimationDuration = 400,
  onProgressChange,
  onSnapToItem,
  customAnimation,
  windowSize = Number.POSITIVE_INFINITY,
  style,
  testID,
  ref,
}: CarouselProps<Item>) {
  const isLazy = useIsLazy();
  const count = data.length;
  const isLoop = loop && count > 1;
  /** In pages. On its way from the last one to the first, a loop counts on. */
  const position = useSharedValue(defaultIndex);
  const touchedAt = useSharedValue({ x: 0, y: 0 });
  const swiped = useSharedValue<SwipePlace[]>([]);
  /** Whether a swipe began more across than upright. Any other may scroll the page. */
  const isAcross = useSharedValue(false);
  const [isHeld, setIsHeld] = useState(false);

  const clamped = (at: number) => (isLoop ? at : Math.min(Math.max(at, 0), count - 1));
  const wrapped = (at: number) => ((at % count) + count) % count;
  /** In a loop, the shorter way. */
  const between = (from: number, to: number) =>
    to - from - (isLoop ? count * Math.round((to - from) / count) : 0);

  const inRow = (distance: number): ViewStyle => ({
    transform: [{ translateX: distance * width }],
  });

  const slide = (to: number) => {
    const page = clamped(to);
    const index = wrapped(page);
    const settle = (isThere?: boolean) => isThere && position.set(index);
    position.set(withTiming(page, { duration: scrollAnimationDuration, easing }, settle));
    onSnapToItem?.(index);
  };
  // Who swipes knows what comes.
  const area = useWheelTurn((step) => enabled && slide(Math.round(position.get()) + step));
  const turn = (step: number) => {
    touchPause(area.current, scrollAnimationDuration + TouchPause.Standing);
    slide(Math.round(position.get()) + step);
  };
  useImperativeHandle(ref, () => ({
    scrollTo: ({ index }) => turn(between(Math.round(position.get()), index)),
  }));

  const next = useEffectEvent(() => {
    if (!keysAreIn(area.current)) turn(1);
  });
  const isPlaying = autoPlay && !isHeld && !isLazy && !reducedMotion();
  useEffect(() => {
    if (!isPlaying) return;
    const timer = setInterval(() => next(), autoPlayInterval);
    return () => clearInterval(timer);
  }, [autoPlayInterval, isPlaying]);

  useAnimatedReaction(
    () => wrapped(position.get()),
    (progress) => {
      if (typeof onProgressChange === 'function') onProgressChange(-progress * width, progress);
      else onProgressChange?.set(progress);
    },
  );

  const swipe = Gesture.Pan()
    .runOnJS(true)
    .enabled(enabled)
    .activeOffsetX([-8, 8])
    .onBegin(({ absoluteX, absoluteY }) => {
      touchedAt.set({ x: absoluteX, y: absoluteY });
      setIsHeld(true);
    })
    .onStart(({ absoluteX, absoluteY, numberOfPointers }) => {
      const across = absoluteX - touchedAt.get().x;
      isAcross.set(Math.abs(across) > Math.abs(absoluteY - touchedAt.get().y));
      const start = { position: position.get(), time: Date.now() };
      // What a finger has gone until it swipes counts, too: on a slow phone that is much.
      const gone = numberOfPointers === 1 ? across / width : 0;
      swiped.set([start, { ...start, position: start.position - gone }]);
    })
    .onUpdate(({ translationX }) => {
      const places = swiped.get();
      const at = clamped(places[1]!.position - translationX / width);
      swiped.set([...places, { position: at, time: Date.now() }]);
      position.set(at);
    })
    .onEnd(() => slide(carouselPageAfter(swiped.get(), Date.now())))
    .onFinalize(() => {
      isAcross.set(false);
      setIsHeld(false);
    });
  useEffect(() => flicksRefuse(area.current, () => isAcross.get()), [area, isAcross]);

  return (
    <GestureDetector gesture={swipe} touchAction="pan-y">
      <View ref={area} style={[styles.pages, { height, width }, style]} testID={testID}>
        {data.map((item, index) => (
          <CarouselPage
            distanceAt={(at) => between(at, index)}
            // biome-ignore lint/suspicious/noArrayIndexKey: a page is its place
            key={index}
            placeAt={customAnimation ?? inRow}
            position={position}
            render={(animationValue) => renderItem({ item, index, animationValue })}
            width={width}
            windowSize={windowSize}
          />
        ))}
      </View>
    </GestureDetector>
  );
}

const styles = Styles.create({
  pages: { overflow: 'hidden' },
  page: { height: '100%', position: 'absolute' },
});
