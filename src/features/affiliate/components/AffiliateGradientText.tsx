/*
 * Renders semi-bold text in one of two sizes, filled with a gradient of two theme colours.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { Text, useTheme } from '#/shared/designSystem';

const SIZES = { m: { fontSize: 18, lineHeight: 26 }, l: { fontSize: 24, lineHeight: 32 } };

type AffiliateGradientTextProps = {
  text: string;
  size?: keyof typeof SIZES;
  style?: StyleProp<TextStyle>;
  testID?: string;
};

/** Turns from blue to rose. */
export function AffiliateGradientText(props: AffiliateGradientTextProps) {
  const { size = 'm', style, testID, text } = props;
  const { accentBlue, accentRose } = useTheme().color;
  // The gradient is painted as a background cut to the shape of the letters, and the transparent
  // colour lets it show through. The cast is there because `backgroundClip` is not a property of
  // `TextStyle`.
  const gradient = {
    backgroundClip: 'text',
    backgroundImage: `radial-gradient(circle 256px at 0 0, ${accentBlue}, ${accentRose})`,
    color: 'transparent',
  } as TextStyle;
  return (
    <Text font="InterSemiBold" style={[SIZES[size], gradient, style]} testID={testID}>
      {text}
    </Text>
  );
}
