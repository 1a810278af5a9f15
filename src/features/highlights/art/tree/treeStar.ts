/*
 * Paints the star in two states, unlit and lit, from the same corners and facets. `corner` places
 * points around the origin, so both pictures first move the origin to their middle. `facetsPaint`
 * works out how bright a facet is and leaves its colour to the picture, and the outline goes on
 * last, over the edges of the facets.
 */
import type { PictureContext } from '#/platform/drawnPicture';
import { colorRaw } from '#/shared/designSystem/core/theme/color';
import type { HighlightsPicture } from '../pictures';

const SIZE = 200;
const TIP = 38;
const NOTCH = 16.5;
const POINTS = 5;

/**
 * Even numbers are tips and odd ones notches, clockwise from the top: 0 is (0, -38) and 1 about
 * (9.7, -13.3). Number 10 comes round to 0 again, which closes the last facet.
 */
const corner = (index: number) => {
  const angle = (index * Math.PI) / POINTS - Math.PI / 2;
  const radius = index % 2 ? NOTCH : TIP;
  return { x: radius * Math.cos(angle), y: radius * Math.sin(angle) };
};

/** Ten facets, each as bright as it looks towards the light at the upper left. */
function facetsPaint(context: PictureContext, colorAt: (light: number) => string) {
  for (let index = 0; index < POINTS * 2; index += 1) {
    const from = corner(index);
    const to = corner(index + 1);
    const angle = Math.atan2(from.y + to.y, from.x + to.x);
    // Every point of the star has a bright side and a dark one.
    const side = index % 2 ? 0.18 : -0.18;
    // Brightest where the angle is -2.2, which is up and to the left as y grows downwards. The sum
    // runs from 0.5 - 0.32 - 0.18 = 0 to 0.5 + 0.32 + 0.18 = 1, so the clamp merely catches
    // rounding.
    const light = 0.5 + 0.32 * Math.cos(angle + 2.2) + side;
    context.beginPath();
    context.moveTo(0, 0);
    context.lineTo(from.x, from.y);
    context.lineTo(to.x, to.y);
    context.closePath();
    context.fillStyle = colorAt(Math.min(1, Math.max(0, light)));
    context.fill();
    // A thin stroke in the facet's own colour hides the hairline gaps that smoothed edges leave
    // between neighbours.
    context.strokeStyle = context.fillStyle;
    context.lineWidth = 0.4;
    context.stroke();
  }
}

function outlineTrace(context: PictureContext) {
  context.beginPath();
  for (let index = 0; index < POINTS * 2; index += 1) {
    const { x, y } = corner(index);
    context.lineTo(x, y);
  }
  context.closePath();
}

const mix = (from: number, to: number, share: number) => Math.round(from + (to - from) * share);

export const treeStarOffPicture: HighlightsPicture = {
  width: SIZE,
  height: SIZE,
  paint: (context) => {
    context.translate(SIZE / 2, SIZE / 2);
    facetsPaint(context, (light) =>
      colorRaw(mix(24, 142, light), mix(20, 132, light), mix(52, 214, light)),
    );
    outlineTrace(context);
    context.strokeStyle = colorRaw(196, 188, 255, 0.7);
    context.lineWidth = 1;
    context.lineJoin = 'round';
    context.stroke();
  },
};

export const treeStarLitPicture: HighlightsPicture = {
  width: SIZE,
  height: SIZE,
  paint: (context) => {
    context.translate(SIZE / 2, SIZE / 2);
    // Fades to nothing at half the size, so the filled square shows no edges.
    const halo = context.createRadialGradient(0, 0, 0, 0, 0, SIZE / 2);
    halo.addColorStop(0, colorRaw(248, 255, 170, 0.95));
    halo.addColorStop(0.28, colorRaw(221, 242, 24, 0.42));
    halo.addColorStop(0.6, colorRaw(200, 230, 24, 0.12));
    halo.addColorStop(1, colorRaw(200, 230, 24, 0));
    context.fillStyle = halo;
    context.fillRect(-SIZE / 2, -SIZE / 2, SIZE, SIZE);
    const ray = context.createLinearGradient(-SIZE / 2, 0, SIZE / 2, 0);
    ray.addColorStop(0, colorRaw(255, 255, 220, 0));
    ray.addColorStop(0.5, colorRaw(255, 255, 220, 0.85));
    ray.addColorStop(1, colorRaw(255, 255, 220, 0));
    context.fillStyle = ray;
    // The gradient turns with the context, so one gradient serves both rays.
    for (const turn of [0, Math.PI / 2]) {
      context.save();
      context.rotate(turn);
      context.beginPath();
      context.ellipse(0, 0, SIZE / 2, 1.5, 0, 0, 2 * Math.PI);
      context.fill();
      context.restore();
    }
    facetsPaint(context, (light) =>
      colorRaw(mix(176, 255, light), mix(204, 255, light), mix(14, 214, light)),
    );
    outlineTrace(context);
    context.strokeStyle = colorRaw(255, 255, 236, 0.95);
    context.lineWidth = 1.2;
    context.lineJoin = 'round';
    context.stroke();
  },
};
