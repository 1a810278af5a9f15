/*
 * Draws a disc in the main colour and on it the letter, filled with a gradient that runs from left
 * to right in the coordinates of the drawing.
 */
import { useId } from 'react';
import { Circle, Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { Drawing } from '../icon/Drawing';
import type { DrawingProps } from '../icon/Icon';

/** The logo of the exchange's own token: a golden K, cut like the edge of a coin. */
export function SvgKxt({ mainColor, ...props }: DrawingProps) {
  // On the web, ids belong to the whole page, so two logos with the same id would share the first
  // one's gradient.
  const id = `kxt${useId()}`;
  return (
    <Drawing viewBox="0 0 38 38" {...props}>
      <Defs>
        <LinearGradient
          gradientUnits="userSpaceOnUse"
          id={id}
          x1={6.01}
          x2={34.43}
          y1={17.1}
          y2={17.1}
        >
          <Stop offset={0} stopColor="#E9C570" />
          <Stop offset={1} stopColor="#F7B839" />
        </LinearGradient>
      </Defs>
      <Circle cx={19} cy={19} fill={mainColor} r={19} />
      <Path
        d="M11 9.5h5v7.6l6.6-7.6h6.2l-7.9 8.9 8.3 10.1h-6.4L16 20.2v8.3h-5Z"
        fill={`url(#${id})`}
      />
    </Drawing>
  );
}
