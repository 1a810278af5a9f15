import type { PictureContext } from '#/platform/drawnPicture';
import { highlightsRandom } from '../components/player/ornaments/highlightsRandom';

type Point = { x: number; y: number };

/** A shoot of a twig: where it starts, where it points (radians) and how it bends on its way. */
type Shoot = Point & { angle: number; length: number; bend: number };

/** From the needles in the shade of others to those in full light. */
const GREENS = [
  ['#04140f', '#072019', '#0a2a20'],
  ['#0d3a2a', '#124a33', '#185a3b'],
  ['#1f6b42', '#2c7d48', '#43904c'],
  ['#6aa84f', '#93c257', '#c3de6a'],
] as const;
const WOOD = ['#1d130f', '#4a3324', '#7a583c'] as const;

/** Between the places of a shoot where needles grow. */
const STEP = 3.4;

/** Points along a shoot with the direction that it has there. */
function shootPoints({ x, y, angle, bend, length }: Shoot): (Point & { angle: number })[] {
  const steps = Math.max(2, Math.round(length / STEP));
  const points = [{ x, y, angle }];
  for (let step = 1; step <= steps; step++) {
    const last = points[step - 1]!;
    const next = angle + bend * (step / steps);
    points.push({
      x: last.x + Math.cos(next) * STEP,
      y: last.y + Math.sin(next) * STEP,
      angle: next,
    });
  }
  return points;
}

/** A needle: pointed, slightly bent and thickest near its root. */
function needleTrace(
  context: PictureContext,
  { x, y }: Point,
  angle: number,
  length: number,
  bend: number,
  width: number,
): void {
  const tipX = x + Math.cos(angle) * length;
  const tipY = y + Math.sin(angle) * length;
  const middleX = x + Math.cos(angle - bend) * length * 0.5;
  const middleY = y + Math.sin(angle - bend) * length * 0.5;
  const acrossX = -Math.sin(angle) * width;
  const acrossY = Math.cos(angle) * width;
  context.moveTo(x, y);
  context.quadraticCurveTo(middleX + acrossX, middleY + acrossY, tipX, tipY);
  context.quadraticCurveTo(middleX - acrossX, middleY - acrossY, x, y);
}

/** All needles of a colour are one shape, so that thousands of them cost little. */
function needlesPaint(
  context: PictureContext,
  points: readonly (Point & { angle: number })[],
  needle: number,
  random: () => number,
  layer: number,
): void {
  const greens = GREENS[layer]!;
  const paths = greens.map(() => [] as (() => void)[]);
  const last = points.length - 1;
  const perPoint = [2, 3, 2, 1][layer]!;
  const spread = [1.15, 0.95, 0.75, 0.6][layer]!;
  for (const [index, point] of points.entries()) {
    const share = index / last;
    // Short at the root and at the very tip, where they close around the bud.
    const size = needle * Math.min(1, 0.55 + share * 3) * (1 - 0.45 * share ** 4);
    for (let count = 0; count < perPoint; count++) {
      const side = random() < 0.5 ? -1 : 1;
      const open = spread * (0.45 + 0.55 * random()) * (1 - 0.55 * share ** 3);
      const angle = point.angle + side * open;
      const length = size * (0.75 + 0.35 * random());
      // What turns up towards the light is brighter.
      const light = -Math.sin(angle) * 0.5 + 0.5;
      const shade = Math.min(greens.length - 1, Math.floor((light * 0.7 + random() * 0.5) * 3));
      const bend = side * (0.1 + 0.25 * random());
      const width = 1.2 + 0.6 * random();
      if (layer === 3 && random() > light * 0.9) continue;
      paths[shade]!.push(() => needleTrace(context, point, angle, length, bend, width));
    }
  }
  for (const [shade, traces] of paths.entries()) {
    context.fillStyle = greens[shade]!;
    context.beginPath();
    for (const trace of traces) trace();
    context.fill();
  }
}

function woodPaint(context: PictureContext, points: readonly Point[], width: number): void {
  for (const [index, color] of WOOD.entries()) {
    context.strokeStyle = color;
    context.lineCap = 'round';
    const last = points.length - 1;
    for (let at = 1; at <= last; at++) {
      context.lineWidth = Math.max(0.8, width * (1 - 0.8 * (at / last))) * (1 - 0.32 * index);
      context.beginPath();
      context.moveTo(points[at - 1]!.x, points[at - 1]!.y - index * 0.5);
      context.lineTo(points[at]!.x, points[at]!.y - index * 0.5);
      context.stroke();
    }
  }
}

/** `needle` is a length, `wood` a width and `shoots` the number of side shoots. */
type Twig = Shoot & { needle: number; seed: number; shoots: number; wood: number };

/**
 * A fir twig with its side shoots, those farther back first. It is painted by calling the parts in
 * their order.
 */
export function firTwigParts(context: PictureContext, twig: Twig): (() => void)[] {
  const random = highlightsRandom(twig.seed);
  const stem = shootPoints(twig);
  const sides = Array.from({ length: twig.shoots }, (_, index) => {
    const share = 0.08 + (0.8 * index) / twig.shoots;
    const { x, y, angle } = stem[Math.round(share * (stem.length - 1))]!;
    const side = index % 2 ? 1 : -1;
    const shoot = {
      x,
      y,
      angle: angle + side * (0.62 + 0.2 * random()),
      bend: -side * (0.25 + 0.3 * random()),
      length: twig.length * (0.5 - 0.34 * share) * (0.8 + 0.35 * random()),
    };
    const needle = twig.needle * (0.85 + 0.2 * random());
    return { needle, points: shootPoints(shoot), wood: twig.wood * 0.5 };
  });
  return [...sides, { ...twig, points: stem }].flatMap(({ points, needle, wood }) => [
    () => needlesPaint(context, points, needle, random, 0),
    () => needlesPaint(context, points, needle, random, 1),
    () => woodPaint(context, points, wood),
    () => needlesPaint(context, points, needle, random, 2),
    () => needlesPaint(context, points, needle * 0.9, random, 3),
  ]);
}
