import { Circle } from 'react-native-svg';
import { Drawing } from '../icon/Drawing';
import type { DrawingProps } from '../icon/Icon';

/** The coloured dot in front of a state or a chart's series. It never changes its size. */
export function SvgDot({ mainColor, ...props }: DrawingProps) {
  return (
    <Drawing height={8} width={8} {...props}>
      <Circle cx={4} cy={4} fill={mainColor} r={4} />
    </Drawing>
  );
}
