/*
 * Holds the timing, easing and keyframes of the animation shown during a switch of presentation.
 * The parts run one after another, with some overlap at the start.
 */
import { LiteAppMode } from './liteStore';

// Milliseconds from the moment that the animation is drawn.
export const LITE_APP_MODE_SWITCH_BACKGROUND_DELAY = 100;
export const LITE_APP_MODE_SWITCH_BACKGROUND_DURATION = 400;
export const LITE_APP_MODE_SWITCH_TRACK_DELAY = 400;
export const LITE_APP_MODE_SWITCH_TRACK_DURATION = 530;
export const LITE_APP_MODE_SWITCH_THUMB_DELAY = 970;
export const LITE_APP_MODE_SWITCH_THUMB_DURATION = 430;
export const LITE_APP_MODE_SWITCH_LETTER_DELAY = 1430;
export const LITE_APP_MODE_SWITCH_LETTER_STAGGER = 90;
export const LITE_APP_MODE_SWITCH_LETTER_DURATION = 260;
/**
 * Has to outlast the last letter. Background ends at 500, track at 930, thumb at 1400, and the
 * fourth letter at 1430 + 3 * 90 + 260 = 1960.
 */
export const LITE_APP_MODE_SWITCH_TOTAL_DURATION = 2000;

export const liteAppModeSwitchEaseOut = 'cubic-bezier(0.01, 0, 0.4, 0.99)';
export const liteAppModeSwitchEaseInOut = 'cubic-bezier(0.5, 0, 0.5, 1)';

/**
 * The distance between the thumb's two resting places in the modal, 8 and 93; change them
 * together.
 */
const THUMB_TRAVEL = 85;
const THUMB_SQUASH_SCALE = 0.9;
/** So fine that the squash looks round. */
const THUMB_STEPS = 8;
const LETTER_RISE_DISTANCE = 10;

/** The thumb slides to the side of the mode, and is narrowest half-way. */
export function thumbFrames(mode: LiteAppMode): Keyframe[] {
  const direction = mode === LiteAppMode.Lite ? -1 : 1;
  // One frame more than steps, to include both ends. Half-way to pro, at step 4, the scale is 0.9
  // and `x` is 42.5.
  return Array.from({ length: THUMB_STEPS + 1 }, (_, step) => {
    const progress = step / THUMB_STEPS;
    const scale = 1 - (1 - THUMB_SQUASH_SCALE) * Math.sin(Math.PI * progress);
    const x = direction * progress * THUMB_TRAVEL;
    return { transform: `translateX(${x}px) scaleX(${scale.toFixed(4)})` };
  });
}

export const fadeFrames: Keyframe[] = [{ opacity: 0 }, { opacity: 1 }];

export const letterFrames: Keyframe[] = [
  { opacity: 0, transform: `translateY(${LETTER_RISE_DISTANCE}px)` },
  { opacity: 1, transform: 'translateY(0)' },
];
