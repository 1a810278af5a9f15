import { Circle, Path } from 'react-native-svg';
import { useTheme } from '../../core/style/StyleScope';
import { Drawing } from './Drawing';
import type { DrawingProps } from './Icon';

/** A plain coin: the default logo, and the picture of something that wasn't found. */
export function SvgCoin({ mainColor, ...props }: DrawingProps) {
  const { color } = useTheme();
  return (
    <Drawing viewBox="0 0 24 24" {...props}>
      <Circle cx={12} cy={12} fill={color.bgLayer3} r={12} />
      <Circle
        cx={12}
        cy={12}
        r={7.25}
        stroke={mainColor ?? color.iconSecondary}
        strokeWidth={1.5}
      />
      <Path d="M12 8.75 15.25 12 12 15.25 8.75 12Z" fill={mainColor ?? color.iconSecondary} />
    </Drawing>
  );
}
