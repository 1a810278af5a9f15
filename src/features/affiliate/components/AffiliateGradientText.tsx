import { useId } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Defs, RadialGradient, Stop, Text as SvgText } from 'react-native-svg';
import { useTheme } from '#/shared/designSystem';

const SIZES = { m: { fontSize: 18, height: 26 }, l: { fontSize: 24, height: 32 } };
const RADIUS = 256;

type AffiliateGradientTextProps = {
  text: string;
  size?: keyof typeof SIZES;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One line that turns from blue to rose. */
export function AffiliateGradientText({ size = 'm', text, ...props }: AffiliateGradientTextProps) {
  const { color, font } = useTheme();
  const id = useId();
  const { fontSize, height } = SIZES[size];
  return (
    <View {...props}>
      <Svg height={height} width="100%">
        <Defs>
          <RadialGradient cx={0} cy={0} gradientUnits="userSpaceOnUse" id={id} r={RADIUS}>
            <Stop offset={0} stopColor={color.accentBlue} />
            <Stop offset={1} stopColor={color.accentRose} />
          </RadialGradient>
        </Defs>
        <SvgText
          fill={`url(#${id})`}
          fontFamily={`${font.InterSemiBold}, sans-serif`}
          fontSize={fontSize}
          y={height * 0.75}
        >
          {text}
        </SvgText>
      </Svg>
    </View>
  );
}
