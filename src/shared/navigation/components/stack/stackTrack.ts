import type { StackAnimation } from '../../core/StackScreenOptions';
import type { StackDescriptor } from './StackDescriptor';

/** One screen on its way over another one. */
export type StackMotion = {
  /** The screen that moves: in from outside, or away. */
  key: string;
  isLeaving: boolean;
  /** The screen that it covers or uncovers. */
  under: string;
  animation: StackAnimation;
};

type Descriptors = Readonly<Record<string, StackDescriptor>>;

/** What the stack shows. */
type StackTrack = {
  /** The screens of the stack, from bottom to top. */
  keys: readonly string[];
  /** Those to draw: also one that has left the stack but is still in sight. */
  drawn: readonly string[];
  descriptors: Descriptors;
  motion: StackMotion | null;
};

export function stackTrackStart(keys: readonly string[], descriptors: Descriptors): StackTrack {
  return { keys, drawn: keys, descriptors, motion: null };
}

function drawnWith(keys: readonly string[], motion: StackMotion | null): readonly string[] {
  if (motion?.isLeaving) return [...keys, motion.key];
  if (!motion || keys.includes(motion.under)) return keys;
  return [...keys.slice(0, -1), motion.under, ...keys.slice(-1)];
}

function motionBetween(track: StackTrack, keys: readonly string[], descriptors: Descriptors) {
  const before = track.keys.at(-1)!;
  const now = keys.at(-1)!;
  if (before === now) return track.motion;
  const isLeaving = track.keys.includes(now) && !keys.includes(before);
  const key = isLeaving ? before : now;
  const { animation = 'default' } = descriptors[key]!.options;
  return { key, isLeaving, under: isLeaving ? now : before, animation };
}

/** Follows the stack to its next routes. A change that comes during a motion ends that one. */
export function stackTrackNext(
  track: StackTrack,
  keys: readonly string[],
  current: Descriptors,
): StackTrack {
  const descriptors = { ...track.descriptors, ...current };
  const motion = motionBetween(track, keys, descriptors);
  const drawn = drawnWith(keys, motion);
  return {
    keys,
    drawn,
    descriptors: Object.fromEntries(drawn.map((key) => [key, descriptors[key]!])),
    motion,
  };
}

/** The motion is over: a screen that has left isn't drawn any more. */
export function stackTrackEnd(track: StackTrack): StackTrack {
  return { ...track, drawn: track.keys, motion: null };
}

/** The place in `drawn` of the lowest screen that can be seen. */
export function stackTrackLowest({ drawn, descriptors, motion }: StackTrack): number {
  return drawn.findLastIndex(
    (key) => key !== motion?.key && descriptors[key]?.options.presentation !== 'transparentModal',
  );
}
