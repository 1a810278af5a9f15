import { Svg } from 'react-native-svg';
import type { DrawingProps } from './Icon';

/**
 * The surface of the app's own drawings. It takes everything that `Icon` gives a drawing and keeps
 * the colours, which belong to the drawing's parts.
 */
export function Drawing({
  mainColor,
  accentColor,
  tertiaryColor,
  quaternaryColor,
  color,
  fill = 'none',
  ...surface
}: DrawingProps) {
  return <Svg fill={fill} {...surface} />;
}
