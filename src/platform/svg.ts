// Stands in for `react-native-svg` (see `metro.config.js`): a browser has these elements itself, so
// nothing of what that library brings for phones is needed, least of all on the way of the start.
import { createElement, type ReactElement } from 'react';
import { unstable_createElement } from 'react-native-web';

type Props = Record<string, unknown>;

/** Most shapes have nothing but attributes of the page's own element. */
function shape(tag: string): (props: Props) => ReactElement {
  return (props) =>
    props.style || props.testID ? unstable_createElement(tag, props) : createElement(tag, props);
}

export const Svg = (props: Props) => unstable_createElement('svg', props);
export const Circle = shape('circle');
export const ClipPath = shape('clipPath');
export const Defs = shape('defs');
export const Ellipse = shape('ellipse');
export const G = shape('g');
export const Line = shape('line');
export const LinearGradient = shape('linearGradient');
export const Path = shape('path');
export const Polygon = shape('polygon');
export const Polyline = shape('polyline');
export const RadialGradient = shape('radialGradient');
export const Rect = shape('rect');
export const Stop = shape('stop');
export const Text = shape('text');
export const Use = shape('use');

export default Svg;
