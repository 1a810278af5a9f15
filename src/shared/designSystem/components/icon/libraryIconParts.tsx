import { type ComponentType, createElement, type ReactElement } from 'react';
import { Circle, Ellipse, Line, Path, Polygon, Polyline, Rect } from 'react-native-svg';
import type { IconDrawing } from './Icon';

const shapes = {
  circle: Circle,
  ellipse: Ellipse,
  line: Line,
  path: Path,
  polygon: Polygon,
  polyline: Polyline,
  rect: Rect,
};

type LibraryIcon = {
  render?: (
    props: object,
    ref: null,
  ) => ReactElement<{ icon?: { node: [tag: string, attributes: Record<string, string>][] } }>;
};

const cache = new WeakMap<LibraryIcon, ReactElement[]>();

/**
 * The shapes of an icon of the library, made once. The library itself builds them anew for every
 * drawing, which takes three times as long, and icons are in every row of every list. Nothing for
 * the app's own drawings.
 */
export function libraryIconParts(Drawing: IconDrawing): ReactElement[] | undefined {
  const icon = Drawing as LibraryIcon;
  if (typeof Drawing === 'function' || !icon.render) return undefined;
  let parts = cache.get(icon);
  if (!parts) {
    const { node = [] } = icon.render({}, null).props.icon ?? {};
    parts = node.flatMap(([tag, attributes]) => {
      const Shape = shapes[tag as keyof typeof shapes] as ComponentType<object> | undefined;
      return Shape ? [createElement(Shape, attributes)] : [];
    });
    cache.set(icon, parts);
  }
  return parts;
}
