import { useMemo } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { Styles } from '../../core/style/Styles';
import { textInputGlyphEntering, textInputGlyphLayout } from './textInputGlyphMotion';

type TextInputGlyphProps = {
  glyph: string;
  x: number;
  style?: StyleProp<TextStyle>;
  isAnimated?: boolean;
  isSeparator?: boolean;
};

/** One glyph of an input that draws its text itself. */
export function TextInputGlyph({
  glyph,
  x,
  style,
  isAnimated = false,
  isSeparator = false,
}: TextInputGlyphProps) {
  const { fontSize, lineHeight } = Styles.flatten(style) ?? {};
  const size = fontSize ?? lineHeight ?? 0;
  const layout = useMemo(
    () => (isAnimated ? textInputGlyphLayout(isSeparator, size) : undefined),
    [isAnimated, isSeparator, size],
  );
  return (
    <Animated.Text
      allowFontScaling={false}
      entering={isAnimated ? textInputGlyphEntering : undefined}
      layout={layout}
      style={[style, { position: 'absolute', left: x }]}
    >
      {glyph}
    </Animated.Text>
  );
}
