import type { ViewStyle } from 'react-native';

type Keyframes = Record<string, ViewStyle>;

/** Several animations of one element are a list of keyframes and comma-separated values. */
type MotionStyle = ViewStyle & {
  animationKeyframes?: Keyframes | Keyframes[];
  animationDuration?: string;
  animationDelay?: string;
  animationDirection?: string;
  animationFillMode?: 'both';
  animationIterationCount?: number | string;
  animationTimingFunction?: string;
  transitionProperty?: string;
  transitionDuration?: string;
  animationPlayState?: 'paused' | 'running';
  transitionDelay?: string;
  transitionTimingFunction?: string;
};

/** A style whose movement the browser draws by itself, whatever the script is busy with. */
export function motion(style: MotionStyle): ViewStyle {
  return style;
}
