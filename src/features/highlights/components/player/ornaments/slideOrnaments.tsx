/*
 * Paints a slide's brush stroke with its dust, and falling snow, on canvases. The shape of the
 * stroke is worked out while rendering, from the slide's kind and the frame, but its movement runs
 * through live values: a frame callback adds up the seconds, derives the progress from them, and
 * the paint callbacks read both at the moment they draw. Bristles and dust lie on separate
 * canvases because the bristles depend on the progress alone. The snow counts seconds of its own.
 * With reduced motion the stroke stands fully painted and the snow lies still.
 */
import bezierEasing from 'bezier-easing';
import { useEffect, useState } from 'react';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { Styles } from '#/shared/designSystem';
import { type Live, liveMake } from '#/shared/other/core/live';
import type { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { HighlightsCanvas, useHighlightsPaint } from '../HighlightsCanvas';
import { HighlightsMoving } from '../HighlightsMoving';
import {
  useHighlightsDirection,
  useHighlightsFrames,
  useHighlightsPalette,
  useHighlightsTilt,
} from '../highlightsContexts';
import { type HighlightsFrame, useHighlightsFrame } from '../highlightsFrame';
import { HIGHLIGHTS_COLOR_WHITE, HIGHLIGHTS_TILT_SNOW_SHIFT } from '../highlightsLook';
import { highlightsStrokeEntering, highlightsStrokeExiting } from '../highlightsPresets';
import {
  type HighlightsStrokePath,
  highlightsStrokeBrush,
  highlightsStrokeLine,
} from './highlightsBrushes';
import { useHighlightsStrokeDust } from './highlightsDust';
import { highlightsPathPoints } from './highlightsPath';
import { highlightsSnowSpeckAt, highlightsSnowSpecks } from './highlightsSnow';
import {
  type HighlightsPoint,
  highlightsStrokeMake,
  highlightsStrokeRows,
  type HighlightsStroke as Stroke,
} from './highlightsStroke';
import { highlightsStrokePaint } from './strokePaint';

const POINTS = 120;
const GROW_MS = 1700;
/**
 * Takes the share of GROW_MS that has passed. It gives 0 at 0 and 1 at 1, so the stroke starts
 * bare and ends whole.
 */
const growth = bezierEasing(0.45, 0.05, 0.2, 1);

/** Spans the path's box over the drawing area, so that a stroke never ends in sight of its edges. */
function pointsOnFrame(line: HighlightsStrokePath, frame: HighlightsFrame): HighlightsPoint[] {
  const left = frame.left / frame.scale;
  const stretch = frame.width / frame.scale / line.width;
  const points = highlightsPathPoints(line.path, POINTS);
  // Only x is stretched: the line gets wider, but its height stays as designed.
  return points.map(({ x, y }) => ({ x: x * stretch - left, y }));
}

type HighlightsStrokeProps = { kind: HighlightsSlideKind };

/** The slide's brush stroke, which paints itself once the slide is shown, and its glitter. */
export function HighlightsStroke({ kind }: HighlightsStrokeProps) {
  const frame = useHighlightsFrame();
  const { direction, hasExit, isCut } = useHighlightsDirection();
  const line = highlightsStrokeLine(kind, frame.layout);
  const brush = highlightsStrokeBrush(kind);
  const [progress, seconds] = useGrowth();
  // This has to stay below the last hook, as React needs the same hooks on each render, even for a
  // kind without a line or a brush.
  if (!line || !brush) return null;
  const stroke = highlightsStrokeMake(pointsOnFrame(line, frame), brush);
  const rows = highlightsStrokeRows(stroke);
  return (
    <HighlightsMoving
      entering={highlightsStrokeEntering({ direction, isCut }, frame.width)}
      exiting={hasExit ? highlightsStrokeExiting(direction, frame.width) : undefined}
      pointerEvents="none"
      style={Styles.absoluteFill}
    >
      <HighlightsCanvas rows={rows}>
        <Bristles progress={progress} stroke={stroke} />
      </HighlightsCanvas>
      <HighlightsCanvas rows={rows}>
        <Dust progress={progress} seconds={seconds} stroke={stroke} />
      </HighlightsCanvas>
    </HighlightsMoving>
  );
}

/** How far the stroke is painted, from 0 to 1, and the seconds for which it has been shown. */
function useGrowth(): [Live<number>, Live<number>] {
  const isStill = useReducedMotion();
  const [progress] = useState(() => liveMake(0));
  const [seconds] = useState(() => liveMake(0));
  useEffect(() => {
    // No frame moves the progress in this case, so it jumps to its end. The seconds stay as they
    // are; if motion is allowed again, the next frame derives the progress from them anew.
    if (isStill) progress.set(1);
  }, [isStill, progress]);
  useHighlightsFrames((sincePrevious = 0) => {
    // The seconds must be written first, since the progress is read from them. They run on after
    // the growth for the dust, while the progress is capped: 0.85 seconds ease 850 / 1700 = 0.5,
    // and 3 seconds ease 1.
    seconds.set(seconds.get() + sincePrevious / 1000);
    progress.set(growth(Math.min(1, (seconds.get() * 1000) / GROW_MS)));
  }, !isStill);
  return [progress, seconds];
}

/** Drawn anew only while the stroke grows. */
function Bristles({ progress, stroke }: { progress: Live<number>; stroke: Stroke }) {
  const { accent } = useHighlightsPalette();
  useHighlightsPaint(
    (context) => highlightsStrokePaint(context, stroke, progress.get(), accent),
    [progress],
  );
  return null;
}

type DustProps = { progress: Live<number>; seconds: Live<number>; stroke: Stroke };

/**
 * Unlike the bristles it also lists the seconds, so it can keep moving once the stroke is
 * complete.
 */
function Dust({ progress, seconds, stroke }: DustProps) {
  const dust = useHighlightsStrokeDust();
  useHighlightsPaint(
    (context) => dust.paint(context, stroke.specks, progress.get(), seconds.get()),
    [progress, seconds, ...dust.sources],
  );
  return null;
}

/** Falling snow, as an element of a canvas as wide as the drawing area. None falls left of `from`. */
export function HighlightsSnow({ from = -Infinity, seed }: { from?: number; seed: number }) {
  const isStill = useReducedMotion();
  // A speck exactly at `from` is dropped too; the default keeps all with a finite position.
  const specks = highlightsSnowSpecks(seed, useHighlightsFrame()).filter(({ left }) => left > from);
  const tilt = useHighlightsTilt();
  const [seconds] = useState(() => liveMake(0));
  useHighlightsFrames(
    (sincePrevious = 0) => seconds.set(seconds.get() + sincePrevious / 1000),
    !isStill,
  );
  useHighlightsPaint(
    (context) => {
      const { x: tiltX, y: tiltY } = tilt.get();
      // Shifts the whole drawing, so the specks move together with the tilt and their own
      // positions need no change.
      context.translate(tiltX * HIGHLIGHTS_TILT_SNOW_SHIFT, tiltY * HIGHLIGHTS_TILT_SNOW_SHIFT);
      context.fillStyle = HIGHLIGHTS_COLOR_WHITE;
      for (const speck of specks) {
        // With reduced motion the time is undefined, which is not the same as 0 seconds.
        const { opacity, x, y } = highlightsSnowSpeckAt(speck, isStill ? undefined : seconds.get());
        context.globalAlpha = opacity;
        context.beginPath();
        // The size is a diameter: 3 gives a radius of 1.5.
        context.arc(x, y, speck.size / 2, 0, 2 * Math.PI);
        context.fill();
      }
    },
    [seconds, tilt],
  );
  return null;
}
