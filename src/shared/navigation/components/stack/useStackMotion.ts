import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { elementMove } from '#/platform/elementMove';
import { reducedMotion } from '#/platform/reducedMotion';
import { touchPause, userIsPressing } from '#/platform/touchPause';
import { TouchPause } from '#/shared/designSystem/components/pressable/useTouchPause';
import { useTrackingRef } from '#/shared/other/core/useTrackingRef';
import type { StackAnimation } from '../../core/StackScreenOptions';

/** The part that a screen plays while one passes over another. */
export type StackMotionRole = 'enter' | 'leave' | 'covered' | 'uncovered';

const ENTER = { duration: 340, easing: 'cubic-bezier(0.32, 0.72, 0, 1)' };
const LEAVE = { duration: 280, easing: 'cubic-bezier(0.32, 0.72, 0, 1)' };

const HOME: Keyframe = { opacity: 1, transform: 'none' };

type Away = { upper: Keyframe; lower?: Keyframe };

const SLIDE: Away = {
  upper: { transform: 'translateX(100%)' },
  lower: { opacity: 0.5, transform: 'translateX(-25%)' },
};

/** Where the upper and the lower screen are when the upper one is out of sight. */
const AWAY: Record<StackAnimation, Away> = {
  default: SLIDE,
  slide_from_right: SLIDE,
  slide_from_bottom: { upper: { transform: 'translateY(100%)' } },
  fade: { upper: { opacity: 0 } },
  none: { upper: HOME },
};

function framesOf(role: StackMotionRole, animation: StackAnimation): Keyframe[] {
  const { upper, lower } = AWAY[animation];
  const frames = {
    enter: [upper, HOME],
    leave: [HOME, upper],
    covered: [HOME, lower],
    uncovered: [lower, HOME],
  }[role];
  // Both ends name the same properties, whichever of them move.
  return frames.map((frame) => ({ ...HOME, ...frame }));
}

/** Moves a screen as its role asks; `onEnd` is told when it has arrived. */
export function useStackMotion(
  role: StackMotionRole | undefined,
  animation: StackAnimation,
  onEnd: () => void,
) {
  const view = useRef<View>(null);
  const latestOnEnd = useTrackingRef(onEnd);

  useLayoutEffect(() => {
    if (!role) return undefined;
    const { duration, easing } = role === 'enter' || role === 'covered' ? ENTER : LEAVE;
    // A busy phone may begin the motion late: what counts then is its end.
    const isAsked = userIsPressing();
    return elementMove(view.current, {
      duration: animation === 'none' || reducedMotion() ? 0 : duration,
      easing,
      frames: framesOf(role, animation),
      onEnd: () => {
        if (!isAsked) touchPause(view.current, TouchPause.Arrived);
        latestOnEnd.current();
      },
    });
  }, [role, animation, latestOnEnd]);

  return view;
}
