import type { HighlightsBrush } from './highlightsBrushes';
import { highlightsRandom } from './highlightsRandom';
import { HighlightsSparkColor } from './highlightsSparks';

export type HighlightsPoint = { x: number; y: number };

/** A hair of the brush. Its offset and width are multiples of the stroke's local thickness. */
export type HighlightsStrokeBristle = {
  offset: number;
  width: number;
  /** Shares of the stroke's length. */
  from: number;
  to: number;
  opacity: number;
};

/** A grain of glitter beside a stroke. */
export type HighlightsStrokeSpeck = {
  /** Its place along the stroke, from 0 to 1. */
  share: number;
  x: number;
  y: number;
  radius: number;
  isStar: boolean;
  color: HighlightsSparkColor;
  phase: number;
  speed: number;
};

export type HighlightsStroke = {
  points: readonly HighlightsPoint[];
  normals: readonly HighlightsPoint[];
  specks: readonly HighlightsStrokeSpeck[];
  bristles: readonly HighlightsStrokeBristle[];
  weight: number;
};

const SPECK_COUNT = 140;
const STAR_CHANCE = 0.16;
const BRISTLE_COUNT = 60;
const BRISTLE_SPREAD = 1.05;
const BRISTLE_WIDTH = 0.01;
const BRISTLE_HALF_WIDTH_MIN = 0.16;
/** In points of the path. */
const BRISTLE_RAMP = 16;
/** The brush sinks in over this share of the stroke behind its head. */
const PRESS = 0.12;

const ease = (share: number) => share * share * (3 - 2 * share);

/** A unit vector across the path at each of its points. */
export function highlightsStrokeNormals(points: readonly HighlightsPoint[]): HighlightsPoint[] {
  return points.map((point, index) => {
    const previous = points[index - 1] ?? point;
    const next = points[index + 1] ?? point;
    const x = next.x - previous.x;
    const y = next.y - previous.y;
    const length = Math.hypot(x, y) || 1;
    return { x: -y / length, y: x / length };
  });
}

/** Half the stroke's width at a share of its length: it swells, then runs dry. */
function halfWidthAt(share: number, weight: number): number {
  return share < 0.4
    ? weight * (2 + 10 * ease(share / 0.4))
    : weight * (12 - 11 * ease((share - 0.4) / 0.6));
}

export function highlightsStrokeMake(
  points: readonly HighlightsPoint[],
  { seed, starScale, weight }: Pick<HighlightsBrush, 'seed' | 'starScale' | 'weight'>,
): HighlightsStroke {
  const random = highlightsRandom(seed * 7919 + 17);
  const normals = highlightsStrokeNormals(points);
  const specks = highlightsStrokeSpecks(
    points,
    normals,
    random,
    { count: SPECK_COUNT, starChance: STAR_CHANCE, starScale },
    (share) => halfWidthAt(share, weight),
  );
  const bristles = Array.from({ length: BRISTLE_COUNT }, () => ({
    offset: (2 * random() - 1) * BRISTLE_SPREAD,
    width: BRISTLE_WIDTH + 0.13 * random(),
    from: 0.3 * random() ** 2,
    to: 1 - 0.35 * random() ** 2,
    opacity: 0.5 + 0.5 * random(),
  }));
  return { points, normals, specks, bristles, weight };
}

/** The rows between which a stroke and its glitter lie. */
export function highlightsStrokeRows({ points, specks, weight }: HighlightsStroke) {
  // The outermost bristles lie a little beyond the stroke's half width.
  const places = [
    ...points.map(({ y }) => ({ reach: 16 * weight, y })),
    ...specks.map(({ radius, y }) => ({ reach: 1.5 * radius, y })),
  ];
  return {
    from: Math.min(...places.map(({ reach, y }) => y - reach)),
    to: Math.max(...places.map(({ reach, y }) => y + reach)),
  };
}

/** Scatters glitter along a path. The order of the draws decides how it looks. */
export function highlightsStrokeSpecks(
  points: readonly HighlightsPoint[],
  normals: readonly HighlightsPoint[],
  random: () => number,
  { count, starChance, starScale }: { count: number; starChance: number; starScale: number },
  halfWidth: (share: number) => number,
): HighlightsStrokeSpeck[] {
  const specks: HighlightsStrokeSpeck[] = [];
  for (let number = 0; number < count; number++) {
    const share = random() ** 0.85;
    const index = Math.round(share * (points.length - 1));
    const point = points[index];
    const normal = normals[index];
    if (!point || !normal) return specks;
    const side = random() < 0.5 ? -1 : 1;
    const spread = halfWidth(share) * (0.3 + 3.2 * random() ** 1.7);
    const isStar = random() < starChance;
    const along = random() - 0.5;
    const radius = isStar ? (3.2 + 5 * random() ** 1.8) * starScale : 0.5 + 0.5 * random();
    const color = speckColor(isStar, random);
    const phase = random() * 6.28;
    const speed = 1.2 + random() * 3.4;
    const distance = side * spread * (0.7 + 0.6 * Math.sin(share * Math.PI));
    const slide = along * 14;
    specks.push({
      share,
      x: point.x + normal.x * distance + normal.y * slide,
      y: point.y + normal.y * distance - normal.x * slide,
      radius,
      isStar,
      color,
      phase,
      speed,
    });
  }
  return specks;
}

function speckColor(isStar: boolean, random: () => number): HighlightsSparkColor {
  const pick = random();
  if (!isStar) return pick < 0.6 ? HighlightsSparkColor.Lime : HighlightsSparkColor.White;
  if (pick < 0.45) return HighlightsSparkColor.Glow;
  return random() < 0.7 ? HighlightsSparkColor.White : HighlightsSparkColor.Lime;
}

/**
 * The outline of the band around the points `from` to `to`, along one edge and back along the other.
 * Its centre may lie off the path.
 */
export function highlightsStrokeBand(
  { points, normals }: Pick<HighlightsStroke, 'normals' | 'points'>,
  from: number,
  to: number,
  centerAt: (index: number) => number,
  halfWidth: (index: number) => number,
): HighlightsPoint[] {
  const edge: HighlightsPoint[] = [];
  const back: HighlightsPoint[] = [];
  for (let index = from; index <= to; index++) {
    const point = points[index];
    const normal = normals[index];
    if (!point || !normal) continue;
    const center = centerAt(index);
    const width = halfWidth(index);
    edge.push({
      x: point.x + normal.x * (center + width),
      y: point.y + normal.y * (center + width),
    });
    back.push({
      x: point.x + normal.x * (center - width),
      y: point.y + normal.y * (center - width),
    });
  }
  return edge.concat(back.reverse());
}

/** The last point that a drawing at this progress has reached. */
function headAt({ points }: HighlightsStroke, progress: number): number {
  return Math.min(points.length - 1, Math.round(progress * (points.length - 1)));
}

/** Half the stroke's width at a point; just behind the head the brush isn't pressed down yet. */
function highlightsStrokeThickness(
  stroke: HighlightsStroke,
  index: number,
  progress: number,
): number {
  const share = index / Math.max(1, stroke.points.length - 1);
  const press = progress < 1 ? Math.min(1, 0.25 + (0.75 * (progress - share)) / PRESS) : 1;
  return halfWidthAt(share, stroke.weight) * Math.max(0, press);
}

/** What a bristle has painted at a progress from 0 to 1; nothing while that is too short. */
export function highlightsStrokeBristleOutline(
  stroke: HighlightsStroke,
  bristle: HighlightsStrokeBristle,
  progress: number,
): HighlightsPoint[] | undefined {
  const last = stroke.points.length - 1;
  const start = Math.round(bristle.from * last);
  const end = Math.min(headAt(stroke, progress), Math.round(bristle.to * last));
  if (end - start < 3) return undefined;
  const thickness = (index: number) => highlightsStrokeThickness(stroke, index, progress);
  return highlightsStrokeBand(
    stroke,
    start,
    end,
    (index) => bristle.offset * thickness(index),
    (index) =>
      Math.max(BRISTLE_HALF_WIDTH_MIN, bristle.width * thickness(index)) *
      Math.min(1, (index - start) / BRISTLE_RAMP, (end - index) / BRISTLE_RAMP),
  );
}

/** How a speck twinkles at a time in seconds; nothing while it isn't seen. */
export function highlightsStrokeSpeckAt(
  { isStar, phase, radius, share, speed }: HighlightsStrokeSpeck,
  progress: number,
  seconds: number,
): { opacity: number; size: number } | undefined {
  if (share > progress) return undefined;
  const fadeIn = progress < 1 ? Math.min(1, (progress - share) * 9) : 1;
  const twinkle = 0.55 + 0.45 * Math.sin(seconds * speed + phase);
  const opacity = fadeIn * (isStar ? twinkle : 0.5 + 0.5 * twinkle);
  if (opacity < 0.02) return undefined;
  return { opacity, size: radius * (0.8 + 0.35 * twinkle) * 2.2 };
}
