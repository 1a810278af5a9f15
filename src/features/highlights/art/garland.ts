/*
 * Paints a shallow cord of two wires from edge to edge and hangs lamps of two alternating colours
 * on it. One curve gives the height of both the wires and the lamps, so they stay joined. The
 * random numbers come from one seeded source in a fixed order (shift, size, tilt), so an
 * additional call would change the lamps after it.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { highlightsRandom } from '../components/player/ornaments/highlightsRandom';

const LAMPS = 15;
const SEED = 2026;

const LIGHTS = [
  { glass: ['#ffffff', '#f3ff8a', '#c6de12'], glow: '221, 242, 24' },
  { glass: ['#ffffff', '#f4f2ff', '#b9b2f2'], glow: '200, 194, 255' },
] as const;

/** A cord with small lamps. */
export function garlandPaint(context: PictureContext, width: number, height: number): void {
  const random = highlightsRandom(SEED);
  // Nearly straight: texts begin right below it.
  const top = height * 0.04;
  const sag = height * 0.05;
  // A parabola: at height 130 the cord is at 5.2 on both edges and at 11.7 in the middle.
  const cordY = (x: number) => top + sag * (1 - (2 * (x / width) - 1) ** 2);

  // Two twisted wires.
  for (const [phase, color] of [
    [0, '#12251c'],
    [Math.PI, '#2c5a3c'],
  ] as const) {
    context.strokeStyle = color;
    context.lineWidth = height * 0.022;
    context.beginPath();
    for (let x = 0; x <= width; x += 3) context.lineTo(x, cordY(x) + Math.sin(x / 6 + phase) * 1.6);
    context.stroke();
  }

  for (let lamp = 0; lamp < LAMPS; lamp++) {
    // Each lamp has a slot of width / 15, about 67 at width 1000, and moves at most 7 from its
    // middle, so neighbours keep their order.
    const x = ((lamp + 0.5) / LAMPS) * width + (random() - 0.5) * 14;
    const { glass, glow } = LIGHTS[lamp % LIGHTS.length]!;
    const size = height * (0.2 + 0.03 * random());
    context.save();
    context.translate(x, cordY(x));
    context.rotate((random() - 0.5) * 0.5);

    // It ends below the picture's upper edge, which would cut it off.
    const halo = context.createRadialGradient(0, size, 0, 0, size, size * 1.2);
    halo.addColorStop(0, `rgba(${glow}, 0.5)`);
    halo.addColorStop(0.4, `rgba(${glow}, 0.16)`);
    halo.addColorStop(1, `rgba(${glow}, 0)`);
    context.fillStyle = halo;
    context.fillRect(-2 * size, -size, 4 * size, 4 * size);

    context.fillStyle = '#16301f';
    context.beginPath();
    context.roundRect(-size * 0.2, -size * 0.06, size * 0.4, size * 0.5, size * 0.08);
    context.fill();

    const bulb = context.createRadialGradient(
      -size * 0.08,
      size * 0.7,
      0,
      0,
      size * 0.85,
      size * 0.62,
    );
    // Three colours land at 0, 0.45 and 0.9; a fourth would be at 1.35, where canvas throws.
    for (const [index, color] of glass.entries()) bulb.addColorStop(index * 0.45, color);
    context.fillStyle = bulb;
    context.beginPath();
    context.moveTo(-size * 0.17, size * 0.42);
    context.bezierCurveTo(-size * 0.42, size * 0.8, -size * 0.2, size * 1.2, 0, size * 1.42);
    context.bezierCurveTo(
      size * 0.2,
      size * 1.2,
      size * 0.42,
      size * 0.8,
      size * 0.17,
      size * 0.42,
    );
    context.fill();
    context.restore();
  }
}
