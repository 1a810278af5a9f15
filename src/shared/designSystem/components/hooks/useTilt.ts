/*
 * Turns rotation readings into the motion of a damped spring. A reading only sets the target and,
 * when no frame is pending, starts the loop; each frame then moves both axes towards the target
 * and writes them to one live value, until both are at rest.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { deviceRotationListen } from '#/platform/deviceRotation';
import { reducedMotion } from '#/platform/reducedMotion';
import { type Live, liveMake } from '#/shared/other/core/live';

/** The phone's rotation, times a sensitivity and held within a bound. */
export type Tilt = { pitch: number; roll: number };

const STIFFNESS = 120;
const DAMPING = 15;
/** Seconds; over a longer step, as after a pause, the spring would fly apart. */
const STEP_MAX = 0.032;
const REST = 0.02;
const FLAT: Tilt = { pitch: 0, roll: 0 };

type TiltOptions = { isSuspended?: boolean; max: number; sensitivity: number };

/** Follows the phone's rotation on a spring, while its screen is in front. It draws nothing again. */
export function useTilt({ isSuspended = false, max, sensitivity }: TiltOptions): Live<Tilt> {
  const [tilt] = useState(() => liveMake(FLAT));
  const isOn = useIsFocused() && !isSuspended;
  useEffect(() => {
    // Once this is off, the tilt keeps its last value.
    if (isOn && !reducedMotion()) return springFollow(tilt, sensitivity, max);
  }, [isOn, max, sensitivity, tilt]);
  return tilt;
}

function springFollow(
  tilt: ReturnType<typeof liveMake<Tilt>>,
  sensitivity: number,
  max: number,
): () => void {
  const bounded = (angle: number) => Math.max(-max, Math.min(max, angle * sensitivity));
  // A copy, because the steps write into it and FLAT is shared.
  const speed = { ...FLAT };
  let target = FLAT;
  let frame: number | undefined;
  let last = 0;

  const step = (now: number) => {
    // A frame's timestamp can lie before the `performance.now()` of its start, hence the lower
    // bound.
    const seconds = Math.max(0, Math.min((now - last) / 1000, STEP_MAX));
    const next = { ...tilt.get() };
    let isMoving = false;
    for (const axis of ['pitch', 'roll'] as const) {
      const gap = target[axis] - next[axis];
      // From rest, with a gap of 10 and 0.016 seconds, the speed becomes 120 * 10 * 0.016 = 19.2
      // and the axis moves by 0.31.
      speed[axis] += (STIFFNESS * gap - DAMPING * speed[axis]) * seconds;
      next[axis] += speed[axis] * seconds;
      isMoving ||= Math.abs(gap) > REST || Math.abs(speed[axis]) > REST;
    }
    last = now;
    tilt.set(next);
    frame = isMoving ? requestAnimationFrame(step) : undefined;
  };

  const stop = deviceRotationListen(({ pitch, roll }) => {
    target = { pitch: bounded(pitch), roll: bounded(roll) };
    // The running loop picks up the new target; a second one would step the spring twice a frame.
    if (frame !== undefined) return;
    last = performance.now();
    frame = requestAnimationFrame(step);
  });
  return () => {
    stop();
    if (frame !== undefined) cancelAnimationFrame(frame);
  };
}
