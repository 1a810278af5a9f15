/*
 * Draws the sign from four open strokes on a 24 by 24 grid. Each arc begins where the one before
 * it ends, and the last adds the bar to the centre. The props come after the viewBox, so a
 * caller's values win.
 */
import { Path } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

/** Google's sign, in its own colours. */
export function SvgGoogle(props: DrawingProps) {
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path d="M18.01 5.99A8.5 8.5 0 0 0 4.3 8.41" fill="none" stroke="#EA4335" strokeWidth={4} />
      <Path d="M4.3 8.41a8.5 8.5 0 0 0 0 7.18" fill="none" stroke="#FBBC05" strokeWidth={4} />
      <Path d="M4.3 15.59a8.5 8.5 0 0 0 13.16 2.92" fill="none" stroke="#34A853" strokeWidth={4} />
      <Path
        d="M17.46 18.51A8.5 8.5 0 0 0 20.5 12H12"
        fill="none"
        stroke="#4285F4"
        strokeWidth={4}
      />
    </Drawing>
  );
}
