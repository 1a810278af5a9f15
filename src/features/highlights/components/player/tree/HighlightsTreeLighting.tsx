/*
 * Plays the lighting on one clock, `elapsed`, which the owner supplies at 0 and
 * `HighlightsTreeLighting` moves forward by the time between frames. The flash, the comet and the
 * rings work out their picture from its current value. The comet's head reaches the star after
 * 0.12 seconds, when the rings begin and the sparks have their delay. The clock stops once it has
 * passed 2.12 seconds, and `onEnd` is called.
 */
import { useState } from 'react';
import { colorRaw, colorWithOpacity, Styles } from '#/shared/designSystem';
import type { Live, liveMake } from '#/shared/other/core/live';
import { HighlightsCanvas, useHighlightsPaint } from '../HighlightsCanvas';
import { useHighlightsFrames } from '../highlightsContexts';
import { type HighlightsFrame, HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_LIME, HIGHLIGHTS_COLOR_LIME_GLOW } from '../highlightsLook';
import { HighlightsSparkBurst } from '../ornaments/HighlightsSparkBurst';
import { useHighlightsStrokeDust } from '../ornaments/highlightsDust';
import { highlightsPathPoints } from '../ornaments/highlightsPath';
import {
  type HighlightsCometInk,
  type HighlightsCometOptions,
  highlightsCometDraw,
  highlightsCometMake,
} from './highlightsComet';
import {
  HIGHLIGHTS_TREE_KNOB_PHONE_ROW,
  highlightsTreeCenter,
  highlightsTreeKnobRow,
  highlightsTreePose,
  highlightsTreeStarRow,
} from './highlightsTreeLayout';

/** Seconds from the touch to the moment in which the star lights up, and from there to the end. */
const STAR_DELAY = 0.12;
const LIGHTING = 2;
const FLASH_OPACITY = 0.55;
/**
 * The flash loses three times its full strength per second, so it is gone after a third of a
 * second.
 */
const FLASH_RATE = 3;
const LIGHT = colorRaw(240, 255, 190);
const STRENGTH = 1.3;
const RING_SECONDS = 1.1;
/** Two rings run out, in design points. */
const RINGS = [
  { opacity: 0.6, reach: 250, width: 40 },
  { opacity: 0.22, reach: 560, width: 300 },
];

/** The comet's rows on a phone, where its path passes through the design's own ones. */
const TOP_ROW = 238;
const BOTTOM_ROW = HIGHLIGHTS_TREE_KNOB_PHONE_ROW;

type FramePlace = Pick<HighlightsFrame, 'frameHeight' | 'layout'>;

/**
 * Uses the pose of the unlit tree without steps, so the target doesn't depend on how many rows
 * stand under the lit one.
 */
function starRow(frame: FramePlace): number {
  return highlightsTreeStarRow(highlightsTreePose(false, 0, frame));
}

/** From the knob up to the star, in SVG notation. */
function highlightsCometPath(frame: FramePlace): string {
  const x = highlightsTreeCenter(frame);
  const knob = highlightsTreeKnobRow(frame);
  const top = frame.layout === HighlightsLayout.Phone ? TOP_ROW : starRow(frame);
  // Stretches the phone's rows linearly: `BOTTOM_ROW` lands on the knob and `TOP_ROW` on `top`. On
  // a phone whose knob is at `BOTTOM_ROW`, each row stays as it is.
  const row = (design: number) =>
    knob + ((design - BOTTOM_ROW) * (knob - top)) / (BOTTOM_ROW - TOP_ROW);
  // Two cubic curves meet at design row 300. The control points of the first lie 7 points to
  // either side, which gives the climb a slight sway.
  return [
    ['M', x, row(BOTTOM_ROW)],
    ['C', x - 7, row(620), x + 7, row(470), x, row(300)],
    ['C', x - 1, row(285), x, row(275), x, row(TOP_ROW)],
  ]
    .flat()
    .join(' ');
}

const COMET_STEPS = 90;
const COMET: HighlightsCometOptions = {
  // Half the ribbon's width grows from 3 at the knob to 9 at the star.
  halfWidthAt: (share) => 3 + 6 * share,
  seed: 33,
  specks: 90,
  starScale: 1.2,
};
const INK: HighlightsCometInk = {
  blend: 'lighter',
  body: HIGHLIGHTS_COLOR_LIME,
  core: LIGHT,
  bloom: [
    LIGHT,
    colorWithOpacity(HIGHLIGHTS_COLOR_LIME_GLOW, 0.45),
    colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0),
  ],
};
/** Seconds in which the comet's tail follows its head to the star. */
const TAIL = 0.55;

type HighlightsTreeLightingProps = {
  /** The lighting's clock in seconds, which begins at 0. */
  elapsed: ReturnType<typeof liveMake<number>>;
  onEnd: () => void;
};

/** The moment in which the tree is lit: a comet climbs to the star, and its light runs out. */
export function HighlightsTreeLighting({ elapsed, onEnd }: HighlightsTreeLightingProps) {
  const frame = useHighlightsFrame();
  useHighlightsFrames((sincePrevious) => {
    // The first frame has no predecessor and so adds no time. The second condition keeps `onEnd`
    // from being called again on later frames.
    if (sincePrevious === undefined || elapsed.get() > STAR_DELAY + LIGHTING) return;
    elapsed.set(elapsed.get() + sincePrevious / 1000);
    if (elapsed.get() > STAR_DELAY + LIGHTING) onEnd();
  });
  const star = { x: highlightsTreeCenter(frame), y: starRow(frame) };
  return (
    <HighlightsCanvas style={styles.light}>
      <Flash elapsed={elapsed} />
      <Comet elapsed={elapsed} />
      <HighlightsTreeRing
        {...star}
        color={LIGHT}
        delay={STAR_DELAY}
        elapsed={elapsed}
        strength={STRENGTH}
      />
      <HighlightsSparkBurst
        {...star}
        count={64}
        delay={STAR_DELAY}
        direction={-Math.PI / 2}
        gravity={0.05}
        speed={5.2 * STRENGTH}
        spread={2 * Math.PI}
      />
    </HighlightsCanvas>
  );
}

/** Brightest at the tree, from where it comes. */
function Flash({ elapsed }: { elapsed: Live<number> }) {
  const frame = useHighlightsFrame();
  const { height, left, scale, top, width } = frame;
  useHighlightsPaint(
    (context) => {
      // After 0.1 seconds this is 0.55 × 0.7 = 0.385. The lower limit of 0 keeps it from turning
      // negative later.
      const opacity = FLASH_OPACITY * Math.max(0, 1 - FLASH_RATE * elapsed.get());
      if (opacity === 0) return;
      const x = highlightsTreeCenter(frame);
      const y = (starRow(frame) + highlightsTreeKnobRow(frame)) / 2;
      const light = context.createRadialGradient(x, y, 0, x, y, height / scale / 1.6);
      light.addColorStop(0, LIGHT);
      light.addColorStop(0.45, colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0.6));
      light.addColorStop(1, colorWithOpacity(HIGHLIGHTS_COLOR_LIME, 0.12));
      context.globalAlpha = opacity;
      context.fillStyle = light;
      // The context counts in design points from the frame's corner, so the rectangle begins at a
      // negative offset to cover the whole width and height. With `left` 100 and `scale` 2 it
      // begins at -50.
      context.fillRect(-left / scale, -top / scale, width / scale, height / scale);
    },
    [elapsed],
  );
  return null;
}

function Comet({ elapsed }: { elapsed: Live<number> }) {
  const frame = useHighlightsFrame();
  // Built once from the frame at mounting, so that paints only choose a span of the same points
  // and specks.
  const [comet] = useState(() =>
    highlightsCometMake(highlightsPathPoints(highlightsCometPath(frame), COMET_STEPS), COMET),
  );
  const dust = useHighlightsStrokeDust();
  useHighlightsPaint(
    (context) => {
      const seconds = elapsed.get();
      const to = Math.min(1, seconds / STAR_DELAY);
      // The tail waits at the knob until the head has arrived, then starts slowly. At 0.395
      // seconds it is at 0.5 ** 1.5, about 0.35. At 0.67 both ends are 1, and the ribbon is no
      // longer drawn.
      const from = Math.min(1, Math.max(0, (seconds - STAR_DELAY) / TAIL)) ** 1.5;
      highlightsCometDraw(context, comet, { from, to }, INK);
      const left = 1 - seconds / (STAR_DELAY + LIGHTING);
      if (left > 0) {
        // The specks with the lowest shares go first. At 1.06 seconds `left` is 0.5, so those
        // below 0.5 are gone.
        const specks = comet.specks.filter(({ share }) => share >= 1 - left);
        dust.paint(context, specks, to, seconds);
      }
    },
    [elapsed, ...dust.sources],
  );
  return null;
}

type HighlightsTreeRingProps = {
  color: string;
  /** Seconds until it begins. */
  delay: number;
  elapsed: Live<number>;
  strength: number;
  x: number;
  y: number;
};

/** Rings of light that run out from the star, as an element of a canvas. */
function HighlightsTreeRing({ color, delay, elapsed, strength, x, y }: HighlightsTreeRingProps) {
  useHighlightsPaint(
    (context) => {
      const share = (elapsed.get() - delay) / RING_SECONDS;
      // Nothing is drawn before the delay or from 1.1 seconds after it.
      if (share <= 0 || share >= 1) return;
      // Fast at first, then slowing: at half the time the rings have run 0.875 of their reach,
      // which puts the first at a radius of 230.75.
      const run = 1 - (1 - share) ** 3;
      for (const { opacity, reach, width } of RINGS) {
        const radius = 12 + reach * run;
        // The wide ring is a filled disc until its radius exceeds 300. Without the limit its inner
        // radius would be negative, which a canvas rejects with an error.
        const inner = Math.max(0, radius - width);
        const ring = context.createRadialGradient(x, y, inner, x, y, radius);
        // Inside the inner radius a gradient continues its first stop, so this transparent one
        // keeps the middle clear although the whole disc is filled.
        ring.addColorStop(0, colorWithOpacity(color, 0));
        ring.addColorStop(0.6, color);
        ring.addColorStop(1, colorWithOpacity(color, 0));
        // The first ring begins at 1.3 × 0.6 = 0.78; the limit holds if a greater `strength` would
        // exceed full opacity.
        context.globalAlpha = Math.min(1, strength * opacity) * (1 - share) ** 1.5;
        context.fillStyle = ring;
        context.beginPath();
        context.arc(x, y, radius, 0, 2 * Math.PI);
        context.fill();
      }
    },
    [elapsed],
  );
  return null;
}

/**
 * Screen blending can only brighten what lies beneath, so the dark parts of the canvas leave no
 * trace.
 */
const styles = Styles.create({ light: { mixBlendMode: 'screen' } });
