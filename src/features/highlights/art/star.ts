import type { PictureContext } from '#/platform/drawnPicture';

type Vertex = readonly [x: number, y: number, z: number];

const TIPS = 5;
const INNER = 0.42;
const DEPTH = 0.3;
/** Where the light comes from: above, left and in front. */
const LIGHT: Vertex = [-0.42, -0.62, 0.66];

/** From the facets in the shade to those that throw the light back. */
const TONES: readonly Vertex[] = [
  [9, 7, 18],
  [32, 27, 58],
  [66, 59, 112],
  [128, 121, 184],
  [206, 202, 244],
  [255, 255, 255],
];

function toneOf(light: number): string {
  const at = Math.max(0, Math.min(0.999, light)) * (TONES.length - 1);
  const low = TONES[Math.floor(at)]!;
  const high = TONES[Math.floor(at) + 1]!;
  const share = at % 1;
  return `rgb(${low.map((part, index) => Math.round(part + (high[index]! - part) * share)).join(' ')})`;
}

/** The edge of the star, clockwise from its top tip. */
const EDGE = Array.from({ length: 2 * TIPS }, (_, index): Vertex => {
  const angle = (index * Math.PI) / TIPS - Math.PI / 2;
  const radius = index % 2 ? INNER : 1;
  return [Math.cos(angle) * radius, Math.sin(angle) * radius, 0];
});

/**
 * A star of dark polished metal, in flat facets, turned about its upright axis by `turn` of a full turn. Half a turn
 * later it looks the same.
 */
export function starPaint(
  context: PictureContext,
  { x, y, radius, turn }: { x: number; y: number; radius: number; turn: number },
): void {
  const cos = Math.cos(turn * 2 * Math.PI);
  const sin = Math.sin(turn * 2 * Math.PI);
  const turned = ([vx, vy, vz]: Vertex): Vertex => [vx * cos + vz * sin, vy, vz * cos - vx * sin];
  const edge = EDGE.map(turned);

  const facets = [turned([0, 0, DEPTH]), turned([0, 0, -DEPTH])].flatMap((apex) =>
    edge.map((from, index) => ({ apex, from, to: edge[(index + 1) % edge.length]! })),
  );
  const depth = ({ apex, from, to }: (typeof facets)[number]) => apex[2] + from[2] + to[2];
  for (const { apex, from, to } of facets.sort((one, other) => depth(one) - depth(other))) {
    const a = from.map((part, axis) => part - apex[axis]!);
    const b = to.map((part, axis) => part - apex[axis]!);
    let normal = [
      a[1]! * b[2]! - a[2]! * b[1]!,
      a[2]! * b[0]! - a[0]! * b[2]!,
      a[0]! * b[1]! - a[1]! * b[0]!,
    ];
    // Outwards is away from the star's middle, on the side of the apex.
    const outwards = normal.reduce((sum, part, axis) => sum + part * apex[axis]!, 0);
    if (outwards < 0) normal = normal.map((part) => -part);
    if (normal[2]! <= 0) continue;
    const length = Math.hypot(...normal);
    const light = normal.reduce((sum, part, axis) => sum + part * LIGHT[axis]!, 0) / length;
    const shine = Math.max(0, light) ** 12;

    const facet = context.createLinearGradient(
      x + apex[0] * radius,
      y + apex[1] * radius,
      x + ((from[0] + to[0]) / 2) * radius,
      y + ((from[1] + to[1]) / 2) * radius,
    );
    facet.addColorStop(0, toneOf(0.2 + light * 0.7 + shine));
    facet.addColorStop(1, toneOf(0.08 + light * 0.62 + shine * 0.6));
    context.fillStyle = facet;
    context.strokeStyle = facet;
    context.lineWidth = 0.6;
    context.beginPath();
    for (const [px, py] of [apex, from, to]) context.lineTo(x + px * radius, y + py * radius);
    context.closePath();
    context.fill();
    // Closes the hairline that smooth edges leave between two facets.
    context.stroke();
  }
}
