/*
 * Draws a user picture in two colours chosen by the caller: head and shoulders in `accentColor` on
 * a disc of `mainColor`, centred in a 48 by 48 box.
 */
import { Circle, Path } from 'react-native-svg';
import { Drawing, type DrawingProps } from '#/shared/designSystem';

/** A person on a disc. */
export function SvgAccountMain({ mainColor, accentColor, ...props }: DrawingProps) {
  return (
    <Drawing viewBox="0 0 48 48" {...props}>
      <Circle cx={24} cy={24} fill={mainColor} r={24} />
      <Circle cx={24} cy={19} fill={accentColor} r={6} />
      <Path
        d="M12.5 35a11.5 8.5 0 0 1 23 0 1.5 1.5 0 0 1-1.5 1.5H14a1.5 1.5 0 0 1-1.5-1.5z"
        fill={accentColor}
      />
    </Drawing>
  );
}
