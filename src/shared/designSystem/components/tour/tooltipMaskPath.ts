/*
 * Builds the SVG path of a tour's mask: a rectangle over the canvas, then a rounded one for the
 * hole, which the even-odd rule leaves unpainted. The corner radius depends on the step's order.
 */
import type { TooltipMask } from './tooltipTypes';

type Point = { x: number; y: number };

type Options = {
  canvasSize: Point;
  mask?: TooltipMask;
  /** Of the hole. */
  position: Point;
  size: Point;
  stepOrder: number;
};

const RADIUS_DEFAULT = 8;

function holeRadius(mask: TooltipMask | undefined, stepOrder: number): number {
  const custom = mask?.customStepsBorderRadius?.find(({ step }) => step === stepOrder);
  // A radius given for the step goes before `stepsWithoutBorder`, even when the step is in both.
  if (custom) return custom.borderRadius;
  return mask?.stepsWithoutBorder?.includes(stepOrder) ? 0 : RADIUS_DEFAULT;
}

/** The whole canvas and the hole in it, for a drawing with the even-odd fill. */
export function tooltipMaskPath({ canvasSize, mask, position, size, stepOrder }: Options): string {
  const r = holeRadius(mask, stepOrder);
  // The straight parts between the corners; a width of 100 with a radius of 8 leaves 84.
  const width = size.x - 2 * r;
  const height = size.y - 2 * r;
  const canvas = `M0,0H${canvasSize.x}V${canvasSize.y}H0V0Z`;
  const top = `M${position.x + r},${position.y}h${width}s${r} 0 ${r} ${r}`;
  const sides = `v${height}s0 ${r} ${-r} ${r}h${-width}s${-r} 0 ${-r} ${-r}v${-height}`;
  return `${canvas}${top}${sides}s0 ${-r} ${r} ${-r}Z`;
}
