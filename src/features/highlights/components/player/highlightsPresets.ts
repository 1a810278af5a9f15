/*
 * Builds the animations with which parts of a slide come and go. A preset returns a function that
 * starts the movement on an element and gives back the way to stop it. Most presets describe their
 * move to `highlightsMoveIn` or `highlightsMoveOut`, which run fade and movement side by side with
 * times of their own; strokes build their frames themselves. Direction is read at the start of a
 * movement, not when the preset is made. With reduced motion, what comes stands at rest at once
 * and what goes gets no duration.
 */
import { elementMove } from '#/platform/elementMove';
import { elementSize } from '#/platform/elementSize';
import { reducedMotion } from '#/platform/reducedMotion';
import { endAll } from '#/shared/other/core/endAll';
import type { Live } from '#/shared/other/core/live';
import { HighlightsSide } from './highlightsFrame';

/** Starts on an element that has just come, or is about to go. Returns the way to stop. */
export type HighlightsAnimation = (element: unknown) => () => void;

type Direction = Live<number>;

/** Milliseconds, points and CSS curves. What is left out is as it will be at rest. */
type HighlightsMove = {
  /** For what comes only. */
  delay?: number;
  fadeMs: number;
  fadeEasing: string;
  moveMs: number;
  moveEasing: string;
  /**
   * Offset from the place of rest: where an entrance begins and where an exit ends.
   */
  x?: number;
  y?: number;
  scale?: number;
};

const EASE_GLIDE = 'cubic-bezier(0.16, 1, 0.3, 1)';
const EASE_FADE = 'cubic-bezier(0.33, 0, 0.67, 1)';
const EASE_LEAVE = 'cubic-bezier(0.5, 0, 0.75, 0)';
const EASE_SETTLE = 'cubic-bezier(0.22, 1, 0.36, 1)';
/**
 * The second value above 1 carries the movement past its goal before it settles, so a bubble grows
 * briefly beyond its full size.
 */
const EASE_BOUNCE = 'cubic-bezier(0.34, 1.5, 0.64, 1)';

// In design points, but for the times.
const PIECE_DISTANCE = 72;
const PIECE_EXIT_DISTANCE = 56;
const DECOR_DISTANCE = 150;
const ITEM_DISTANCE = 44;
const ITEM_EXIT_DISTANCE = 36;
const NUMBER_OFFSET = 46;
const SUGGESTION_OFFSET = 22;
const SUGGESTION_DELAY = 260;
const SUGGESTION_STEP = 70;
const BUBBLE_DELAY = 220;
const BUBBLE_STEP = 90;
const BUBBLE_SCALE = 0.6;
const REVEAL_DELAY = 180;
const REVEAL_MS = 520;
/**
 * Also the value of `HIGHLIGHTS_EXIT_MS`, which holds because the other exits are shorter: pieces
 * take 300 ms and items 280. An exit made longer than this would outlast that time.
 */
const STROKE_MS = 720;
const STROKE_FADE_SHARE = 0.35;

/** After this the last piece of a leaving slide is gone. */
export const HIGHLIGHTS_EXIT_MS = STROKE_MS;

const REST = 'none';

/**
 * The translation stands before the scale, so the offset isn't shrunk along with the element: 40
 * px stay 40 px at a scale of 0.6.
 */
function transformOf({ x = 0, y = 0, scale = 1 }: HighlightsMove): string {
  return `translate(${x}px, ${y}px) scale(${scale})`;
}

/** Several movements of one element, which afterwards stands as it is drawn. */
function movesStart(element: unknown, moves: Omit<Parameters<typeof elementMove>[1], 'onEnd'>[]) {
  return endAll(
    moves.map((move) => {
      // Each movement stops itself at its own end, so a fade of 400 ms is let go while a move of
      // 600 ms still runs. `onEnd` reads `stop`, so it must not be called before `elementMove` has
      // returned.
      const stop = elementMove(element, { ...move, onEnd: () => stop() });
      return stop;
    }),
  );
}

/**
 * `parameters` is a function so that the direction is asked for when the element comes; a preset
 * made before the story turned round still moves the right way.
 */
function highlightsMoveIn(parameters: () => HighlightsMove): HighlightsAnimation {
  return (element) => {
    if (reducedMotion()) return () => {};
    const move = parameters();
    const { delay, fadeMs, fadeEasing, moveMs, moveEasing } = move;
    return movesStart(element, [
      {
        frames: [{ opacity: 0 }, { opacity: 1 }],
        delay,
        duration: fadeMs,
        easing: fadeEasing,
      },
      {
        frames: [{ transform: transformOf(move) }, { transform: REST }],
        delay,
        duration: moveMs,
        easing: moveEasing,
      },
    ]);
  };
}

/**
 * Unlike an entrance, an exit isn't stopped at its end, since stopping is what lets an element
 * stand as drawn again. It also ignores `delay`. Reduced motion sets the durations to 0 instead of
 * skipping the exit, so the element is still led to its hidden state.
 */
function highlightsMoveOut(parameters: () => HighlightsMove): HighlightsAnimation {
  return (element) => {
    const move = parameters();
    const { fadeMs, fadeEasing, moveMs, moveEasing } = move;
    const isStill = reducedMotion();
    return endAll([
      elementMove(element, {
        frames: [{ opacity: 1 }, { opacity: 0 }],
        duration: isStill ? 0 : fadeMs,
        easing: fadeEasing,
      }),
      elementMove(element, {
        frames: [{ transform: REST }, { transform: transformOf(move) }],
        duration: isStill ? 0 : moveMs,
        easing: moveEasing,
      }),
    ]);
  };
}

/**
 * Moving on, a piece comes from the right; moving back, from the left. At scale 1.5 it starts 108
 * points away, 72 × 1.5.
 */
export function highlightsPieceEntering(direction: Direction, scale: number, delay = 0) {
  return highlightsMoveIn(() => ({
    delay,
    fadeMs: 400,
    fadeEasing: EASE_GLIDE,
    moveMs: 600,
    moveEasing: EASE_GLIDE,
    x: direction.get() * PIECE_DISTANCE * scale,
  }));
}

/** Decor comes from its own edge, and from farther when the story moves that way. */
function highlightsDecorFrom(side: HighlightsSide, direction: number): number {
  // A left piece starts at −150 design points when the story moves back, but at −90 (0.6 × 150)
  // when it moves on. The comparison relies on a direction of exactly 1 or −1.
  const edge = side === HighlightsSide.Left ? -1 : 1;
  return edge === direction ? edge : edge * 0.6;
}

export function highlightsDecorEntering(direction: Direction, scale: number, side: HighlightsSide) {
  return highlightsMoveIn(() => ({
    delay: 100,
    fadeMs: 500,
    fadeEasing: EASE_GLIDE,
    moveMs: 900,
    moveEasing: EASE_GLIDE,
    x: highlightsDecorFrom(side, direction.get()) * DECOR_DISTANCE * scale,
  }));
}

/**
 * The minus sends the old piece the way the new one travels: moving on, it leaves to the left
 * while the next comes in from the right.
 */
export function highlightsPieceExiting(direction: Direction, scale: number) {
  return highlightsMoveOut(() => ({
    fadeMs: 220,
    fadeEasing: EASE_FADE,
    moveMs: 300,
    moveEasing: EASE_LEAVE,
    x: -direction.get() * PIECE_EXIT_DISTANCE * scale,
  }));
}

export function highlightsItemEntering(direction: Direction, scale: number, delay = 0) {
  return highlightsMoveIn(() => ({
    delay,
    fadeMs: 400,
    fadeEasing: EASE_FADE,
    moveMs: 550,
    moveEasing: EASE_SETTLE,
    x: direction.get() * ITEM_DISTANCE * scale,
  }));
}

export function highlightsItemExiting(direction: Direction, scale: number) {
  return highlightsMoveOut(() => ({
    fadeMs: 200,
    fadeEasing: EASE_FADE,
    moveMs: 280,
    moveEasing: EASE_LEAVE,
    x: -direction.get() * ITEM_EXIT_DISTANCE * scale,
  }));
}

/**
 * Takes no direction: the number rises from below whichever way the story moves.
 */
export function highlightsNumberEntering(scale: number) {
  return highlightsMoveIn(() => ({
    fadeMs: 500,
    fadeEasing: EASE_GLIDE,
    moveMs: 900,
    moveEasing: EASE_GLIDE,
    y: NUMBER_OFFSET * scale,
  }));
}

/**
 * Bubbles grow in place one after the other: index 0 starts after 220 ms, index 3 after 490. The
 * factor is a share of the bubble's own size, so the frame's scale plays no part.
 */
export function highlightsBubbleEntering(index: number) {
  return highlightsMoveIn(() => ({
    delay: BUBBLE_DELAY + index * BUBBLE_STEP,
    fadeMs: 350,
    fadeEasing: EASE_FADE,
    moveMs: 500,
    moveEasing: EASE_BOUNCE,
    scale: BUBBLE_SCALE,
  }));
}

// Not used yet: for suggestions that come one after the other.
export function highlightsSuggestionEntering(scale: number, index: number) {
  return highlightsMoveIn(() => ({
    delay: SUGGESTION_DELAY + index * SUGGESTION_STEP,
    fadeMs: 350,
    fadeEasing: EASE_FADE,
    moveMs: 500,
    moveEasing: EASE_SETTLE,
    y: SUGGESTION_OFFSET * scale,
  }));
}

/** `y` is in points of the screen. */
export function highlightsFadeEntering(delay: number, fadeMs: number, y = 0) {
  // Fade and movement share one duration and curve. With `y` left at 0 the movement begins and
  // ends at rest, and the fade alone is seen.
  return highlightsMoveIn(() => ({
    delay,
    fadeMs,
    fadeEasing: EASE_FADE,
    moveMs: fadeMs,
    moveEasing: EASE_FADE,
    y,
  }));
}

// Not used yet: for parts that push aside what stands below them.
/** Opens downwards, from nothing to the height that the element has. `offsetY` is in points. */
export function highlightsRevealEntering(offsetY: number): HighlightsAnimation {
  return (element) => {
    if (reducedMotion()) return () => {};
    const { height } = elementSize(element);
    return movesStart(element, [
      {
        frames: [
          { height: '0px', transform: transformOf({ ...STILL, y: offsetY }) },
          { height: `${height}px`, transform: REST },
        ],
        delay: REVEAL_DELAY,
        duration: REVEAL_MS,
        easing: EASE_SETTLE,
      },
    ]);
  };
}

/**
 * Fills the required times and curves so that a bare offset can be given to `transformOf`, which
 * reads none of them. The real timing stands beside the frames.
 */
const STILL = { fadeMs: 0, fadeEasing: 'linear', moveMs: 0, moveEasing: 'linear' };

type Cut = { direction: Direction; isCut: Live<boolean> };

/** `distance` is in points of the screen. Behind a wipe the stroke is there at once. */
export function highlightsStrokeEntering(
  { direction, isCut }: Cut,
  distance: number,
): HighlightsAnimation {
  return (element) => {
    // Asked at the start of the movement, since a cut can begin or end after the preset was made.
    if (isCut.get() || reducedMotion()) return () => {};
    const x = direction.get() * distance;
    return movesStart(element, [
      {
        frames: [{ transform: transformOf({ ...STILL, x }) }, { transform: REST }],
        duration: STROKE_MS,
        easing: EASE_GLIDE,
      },
    ]);
  };
}

export function highlightsStrokeExiting(
  direction: Direction,
  distance: number,
): HighlightsAnimation {
  // The stroke fades in the last 35% of its way: the fade waits 468 ms and takes 252, so both
  // movements end together at 720. With reduced motion the delay has to be 0 too, or the stroke
  // would stay visible until the fade began.
  return (element) => {
    const isStill = reducedMotion();
    const x = -direction.get() * distance;
    return endAll([
      elementMove(element, {
        frames: [{ transform: REST }, { transform: transformOf({ ...STILL, x }) }],
        duration: isStill ? 0 : STROKE_MS,
        easing: EASE_GLIDE,
      }),
      elementMove(element, {
        frames: [{ opacity: 1 }, { opacity: 0 }],
        delay: isStill ? 0 : STROKE_MS * (1 - STROKE_FADE_SHARE),
        duration: isStill ? 0 : STROKE_MS * STROKE_FADE_SHARE,
        easing: 'linear',
      }),
    ]);
  };
}
