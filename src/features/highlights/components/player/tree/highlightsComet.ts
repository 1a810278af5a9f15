import type { PictureContext } from '#/platform/drawnPicture';
import { highlightsRandom } from '../ornaments/highlightsRandom';
import {
  type HighlightsPoint,
  type HighlightsStrokeSpeck,
  highlightsStrokeBand,
  highlightsStrokeNormals,
  highlightsStrokeSpecks,
} from '../ornaments/highlightsStroke';

/** A glowing ribbon along a path, with glitter around it. */
type HighlightsComet = {
  points: readonly HighlightsPoint[];
  normals: readonly HighlightsPoint[];
  halfWidths: readonly number[];
  specks: readonly HighlightsStrokeSpeck[];
};

export type HighlightsCometOptions = {
  /** From a share of the path's length, 0 to 1. */
  halfWidthAt: (share: number) => number;
  seed: number;
  specks: number;
  starScale: number;
};

/** The shares of the path between which the comet is seen. */
type HighlightsCometSpan = { from: number; to: number };

export type HighlightsCometInk = {
  blend: GlobalCompositeOperation;
  body: string;
  core: string;
  bloom: readonly [string, string, string];
};

const STAR_CHANCE = 0.3;
/** The bloom's radius as a multiple of the head's half width. */
const BLOOM = 4.2;
const BLOOM_STOPS = [0, 0.35, 1];
/** From here on the comet has arrived, and its head blooms no more. */
const MOVING_MAX = 0.995;

const LAYERS = [
  { ink: 'body', opacity: 0.05, width: 3.6 },
  { ink: 'body', opacity: 0.09, width: 2.3 },
  { ink: 'body', opacity: 0.17, width: 1.45 },
  { ink: 'body', opacity: 1, width: 0.62 },
  { ink: 'core', opacity: 1, width: 0.2 },
] as const;

export function highlightsCometMake(
  points: readonly HighlightsPoint[],
  { halfWidthAt, seed, specks, starScale }: HighlightsCometOptions,
): HighlightsComet {
  const normals = highlightsStrokeNormals(points);
  const last = Math.max(1, points.length - 1);
  return {
    points,
    normals,
    halfWidths: points.map((_point, index) => halfWidthAt(index / last)),
    specks: highlightsStrokeSpecks(
      points,
      normals,
      highlightsRandom(seed * 7919 + 17),
      { count: specks, starChance: STAR_CHANCE, starScale },
      halfWidthAt,
    ),
  };
}

/** The first and the last point that are seen; nothing while those are the same. */
function spanPoints({ points }: HighlightsComet, { from, to }: HighlightsCometSpan) {
  const last = points.length - 1;
  const tail = Math.max(0, Math.round(from * last));
  const head = Math.min(last, Math.round(to * last));
  return head > tail ? { head, tail } : undefined;
}

function highlightsCometHead(comet: HighlightsComet, span: HighlightsCometSpan) {
  const head = spanPoints(comet, span)?.head;
  const point = head === undefined ? undefined : comet.points[head];
  if (head === undefined || !point) return undefined;
  return { ...point, halfWidth: comet.halfWidths[head] ?? 0 };
}

/** The outline: a point at the tail, widest near the head, which is round. */
export function highlightsCometRibbon(
  comet: HighlightsComet,
  span: HighlightsCometSpan,
  width: number,
): HighlightsPoint[] | undefined {
  const seen = spanPoints(comet, span);
  if (!seen) return undefined;
  const { head, tail } = seen;
  const length = head - tail;
  return highlightsStrokeBand(
    comet,
    tail,
    head,
    () => 0,
    (index) =>
      (comet.halfWidths[index] ?? 0) *
      width *
      ((index - tail) / length) ** 0.9 *
      (0.35 + 0.65 * Math.sqrt(Math.min(1, (head - index) / (length * 0.04 + 1)))),
  );
}

export function highlightsCometDraw(
  context: PictureContext,
  comet: HighlightsComet,
  span: HighlightsCometSpan,
  ink: HighlightsCometInk,
): void {
  const head = highlightsCometHead(comet, span);
  if (!head) return;
  context.save();
  context.globalCompositeOperation = ink.blend;
  for (const layer of LAYERS) {
    const outline = highlightsCometRibbon(comet, span, layer.width);
    if (!outline) continue;
    context.beginPath();
    for (const { x, y } of outline) context.lineTo(x, y);
    context.closePath();
    context.globalAlpha = layer.opacity;
    context.fillStyle = ink[layer.ink];
    context.fill();
  }
  if (span.to < MOVING_MAX) {
    const radius = head.halfWidth * BLOOM;
    const bloom = context.createRadialGradient(head.x, head.y, 0, head.x, head.y, radius);
    for (const [index, stop] of BLOOM_STOPS.entries()) {
      bloom.addColorStop(stop, ink.bloom[index] ?? ink.body);
    }
    context.globalAlpha = 1;
    context.fillStyle = bloom;
    context.beginPath();
    context.arc(head.x, head.y, radius, 0, 2 * Math.PI);
    context.fill();
  }
  context.restore();
}
