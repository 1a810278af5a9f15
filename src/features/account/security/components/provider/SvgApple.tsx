/*
 * Draws the sign as two paths on a 24 by 24 grid, both filled with mainColor.
 */
import { Path } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

/** Apple's sign, in the colour of the texts around it. */
export function SvgApple({ mainColor, ...props }: DrawingProps) {
  // mainColor is taken out of the props for the fills, and the rest goes to Drawing. The rest is
  // spread after viewBox, so a viewBox passed by the caller would win.
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Path
        d="M15.2 1.5c.2 1.5-.4 2.9-1.3 3.9-.9 1-2.2 1.5-3.3 1.4-.2-1.5.5-2.9 1.4-3.8.9-.9 2.2-1.5 3.2-1.5z"
        fill={mainColor}
      />
      <Path
        d="M12.3 8.2c.8 0 2-1 3.8-1 1.5 0 2.8.7 3.6 1.8-3.2 1.9-2.7 6.3.6 7.6-.6 1.7-2.6 5.4-4.7 5.4-1.3 0-1.8-.8-3.3-.8s-2.1.8-3.3.8c-2.4 0-5.2-4.7-5.2-8.7 0-3.9 2.5-6.1 4.9-6.1 1.6 0 2.8 1 3.6 1z"
        fill={mainColor}
      />
    </Drawing>
  );
}
