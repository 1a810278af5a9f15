import { useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { pullListen } from '#/platform/pull';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Loader } from '../loader/Loader';

const SIZE = 40;
/** Where the spinner rests while refreshing, below its offset. */
const REST = 16;
/** Points that a finger pulls until letting go refreshes. */
const TRIGGER = 96;

type RefreshControlProps = {
  isRefreshing: boolean;
  onRefresh: () => void;
  /** Points between the top of the scroll view and the spinner. */
  offset: number;
};

function settled(value: number): number {
  return withTiming(value, { duration: 220, easing: Easing.out(Easing.cubic) });
}

/** The spinner that comes down with the finger and turns until everything is fresh. */
export function RefreshControl({ isRefreshing, onRefresh, offset }: RefreshControlProps) {
  const styles = useStyles(sheet);
  const place = useRef<View>(null);
  /** 0 out of sight, 1 where letting go refreshes. */
  const progress = useSharedValue(0);

  const onPull = useEffectEvent((distance: number) => {
    if (!isRefreshing) {
      const pulled = distance / TRIGGER;
      progress.set(Math.min(pulled, 1 + (pulled - 1) / 4));
    }
  });
  const onRelease = useEffectEvent((distance: number) => {
    if (isRefreshing) {
      return;
    }
    if (distance >= TRIGGER) {
      onRefresh();
    } else {
      progress.set(settled(0));
    }
  });

  useEffect(() => pullListen(place.current, { onPull, onRelease }), []);
  useEffect(() => progress.set(settled(isRefreshing ? 1 : 0)), [isRefreshing, progress]);

  const spinnerStyle = useAnimatedStyle(() => ({
    opacity: interpolate(progress.get(), [0, 0.3, 1], [0, 1, 1]),
    transform: [
      { translateY: interpolate(progress.get(), [0, 1], [-SIZE, REST]) },
      { rotate: `${progress.get() * 270}deg` },
    ],
  }));

  return (
    <View ref={place} pointerEvents="none" style={[styles.place, { top: offset }]}>
      <Animated.View style={[styles.spinner, spinnerStyle]}>
        <Loader size={22} />
      </Animated.View>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  place: { alignItems: 'center', left: 0, position: 'absolute', right: 0, zIndex: 2 },
  spinner: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: SIZE / 2,
    height: SIZE,
    justifyContent: 'center',
    position: 'absolute',
    width: SIZE,
    ...theme.shadow.m,
  },
}));
