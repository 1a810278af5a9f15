import { svgPathProperties } from 'svg-path-properties';
import type { HighlightsPoint } from './highlightsStroke';

/** Points in even steps along a path in SVG notation, both ends included. */
export function highlightsPathPoints(path: string, steps: number): HighlightsPoint[] {
  const properties = new svgPathProperties(path);
  const length = properties.getTotalLength();
  return Array.from({ length: steps + 1 }, (_, index) => {
    const { x, y } = properties.getPointAtLength((index / steps) * length);
    return { x, y };
  });
}
