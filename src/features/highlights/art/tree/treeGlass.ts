import type { PictureContext } from '#/platform/drawnPicture';
import { colorRaw } from '#/shared/designSystem/core/theme/color';

/** A rod as it stands in a picture: its middle column, its half width and its rows. */
export type TreeRodShape = {
  column: number;
  halfWidth: number;
  tip: number;
  /** Where the dome meets the body. */
  junction: number;
  bottom: number;
};

/** Across the rod, from its left edge: the dark core between its bright rims. */
const GLASS: readonly [share: number, color: string][] = [
  [0, colorRaw(150, 140, 232, 0.7)],
  [0.08, colorRaw(74, 64, 146, 0.74)],
  [0.19, colorRaw(26, 21, 58, 0.82)],
  [0.27, colorRaw(104, 98, 176, 0.86)],
  [0.32, colorRaw(206, 202, 255, 0.92)],
  [0.37, colorRaw(70, 62, 130, 0.86)],
  [0.48, colorRaw(22, 18, 50, 0.86)],
  [0.78, colorRaw(15, 12, 36, 0.86)],
  [0.91, colorRaw(52, 44, 112, 0.8)],
  [1, colorRaw(126, 114, 214, 0.7)],
];

function rodTrace(
  context: PictureContext,
  { column, halfWidth, tip, junction, bottom }: TreeRodShape,
) {
  context.beginPath();
  context.moveTo(column - halfWidth, junction);
  context.ellipse(column, junction, halfWidth, junction - tip, 0, Math.PI, 2 * Math.PI);
  // Seen from above, the front of its foot lies lower than its sides.
  context.lineTo(column + halfWidth, bottom - 2);
  context.ellipse(column, bottom - 2, halfWidth, 2, 0, 0, Math.PI);
  context.closePath();
}

/** A dark cylinder of clear glass with a round top. */
export function treeRodPaint(context: PictureContext, shape: TreeRodShape): void {
  const { column, halfWidth, tip, junction } = shape;
  const across = context.createLinearGradient(column - halfWidth, 0, column + halfWidth, 0);
  for (const [share, color] of GLASS) across.addColorStop(share, color);
  context.save();
  rodTrace(context, shape);
  context.fillStyle = across;
  context.fill();
  context.clip();

  const dome = junction - tip;
  const cap = context.createLinearGradient(0, tip, 0, junction + dome * 0.5);
  cap.addColorStop(0, colorRaw(198, 192, 250, 0.75));
  cap.addColorStop(0.28, colorRaw(96, 88, 160, 0.5));
  cap.addColorStop(1, colorRaw(40, 34, 80, 0));
  context.fillStyle = cap;
  context.fillRect(column - halfWidth, tip, halfWidth * 2, dome * 1.5);

  context.fillStyle = colorRaw(255, 255, 255, 0.85);
  context.beginPath();
  context.ellipse(
    column - halfWidth * 0.34,
    tip + dome * 0.46,
    halfWidth * 0.2,
    dome * 0.2,
    0.5,
    0,
    7,
  );
  context.fill();
  context.restore();
}
