import { colorParse } from '#/shared/designSystem/core/theme/color';
import { HIGHLIGHTS_COLOR_DARK, HIGHLIGHTS_COLOR_LIME } from '../highlightsLook';
import {
  type HighlightsStroke,
  type HighlightsStrokeBristle,
  highlightsStrokeBristleOutline,
} from './highlightsStroke';

/** The paint of a stroke: what lies in its own shade, its body, and what catches the light. */
const PAINTS: Record<string, readonly [string, string, string]> = {
  [HIGHLIGHTS_COLOR_LIME]: ['rgb(150, 172, 8)', HIGHLIGHTS_COLOR_LIME, 'rgb(250, 255, 168)'],
  [HIGHLIGHTS_COLOR_DARK]: ['rgb(6, 4, 12)', HIGHLIGHTS_COLOR_DARK, 'rgb(88, 78, 156)'],
};

function mix(from: string, to: string, share: number): string {
  const [a, b] = [colorParse(from), colorParse(to)];
  const part = (one: number, other: number) => Math.round(one + (other - one) * share);
  return `rgb(${part(a.red, b.red)} ${part(a.green, b.green)} ${part(a.blue, b.blue)})`;
}

/** Paint is thicker where hairs ran side by side, and the ridges towards the light shine. */
function bristleColor(accent: string, { offset, opacity, width }: HighlightsStrokeBristle): string {
  const [shade, body, light] = PAINTS[accent] ?? [accent, accent, accent];
  // Any even spread will do that hangs together with the hair and costs no draw.
  const grain = (opacity * 97 + width * 331) % 1;
  const lit = -offset * 0.45 + (grain - 0.5) * 1.3;
  return lit > 0 ? mix(body, light, Math.min(1, lit) ** 1.4) : mix(body, shade, Math.min(1, -lit));
}

/** The stroke as far as it is painted, bristle by bristle. */
export function highlightsStrokePaint(
  context: CanvasRenderingContext2D,
  stroke: HighlightsStroke,
  progress: number,
  accent: string,
): void {
  for (const bristle of stroke.bristles) {
    const outline = highlightsStrokeBristleOutline(stroke, bristle, progress);
    if (!outline) continue;
    context.fillStyle = bristleColor(accent, bristle);
    context.globalAlpha = bristle.opacity;
    context.beginPath();
    for (const { x, y } of outline) context.lineTo(x, y);
    context.fill();
  }
}
