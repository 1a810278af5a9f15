import { useWindowDimensions } from 'react-native';
import { useInsets } from '../insets/useInsets';

/** Points between the side margins of the screen. */
export function useScreenContentWidth(): number {
  const { width } = useWindowDimensions();
  const { left, right } = useInsets();
  return width - left - right;
}
