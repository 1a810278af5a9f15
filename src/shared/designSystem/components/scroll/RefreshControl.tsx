import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { pullListen } from '#/platform/pull';
import { liveMake } from '#/shared/other/core/live';
import { restTransition } from '../../core/style/restTransition';
import { Styles } from '../../core/style/Styles';
import { useLiveStyle } from '../../core/style/useLiveStyle';
import { useStyles } from '../../core/style/useStyles';
import { LOADER_STILL, Loader } from '../loader/Loader';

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

const REST_DURATION = 220;

/** `share` is 0 out of sight and 1 where letting go refreshes. */
type Progress = { share: number; isResting: boolean };

/** The spinner that comes down with the finger and turns until everything is fresh. */
export function RefreshControl({ isRefreshing, onRefresh, offset }: RefreshControlProps) {
  const styles = useStyles(sheet);
  const place = useRef<View>(null);
  const spinner = useRef<View>(null);
  const [progress] = useState(() => liveMake<Progress>({ share: 0, isResting: true }));

  const onPull = useEffectEvent((distance: number) => {
    if (!isRefreshing) {
      const pulled = distance / TRIGGER;
      progress.set({ share: Math.min(pulled, 1 + (pulled - 1) / 4), isResting: false });
    }
  });
  const onRelease = useEffectEvent((distance: number) => {
    if (isRefreshing) return;
    if (distance >= TRIGGER) onRefresh();
    else progress.set({ share: 0, isResting: true });
  });

  useEffect(() => pullListen(place.current, { onPull, onRelease }), []);
  useEffect(
    () => progress.set({ share: isRefreshing ? 1 : 0, isResting: true }),
    [isRefreshing, progress],
  );

  useLiveStyle(spinner, progress, ({ share, isResting }) => ({
    opacity: String(Math.min(1, share / 0.3)),
    transform: `translateY(${share * (SIZE + REST) - SIZE}px) rotate(${share * 270}deg)`,
    transition: isResting ? restTransition('all', REST_DURATION) : 'none',
  }));

  return (
    <View ref={place} pointerEvents="none" style={[styles.place, { top: offset }]}>
      <View aria-hidden={!isRefreshing} ref={spinner} style={styles.spinner}>
        <Loader size={22} style={!isRefreshing && LOADER_STILL} />
      </View>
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
