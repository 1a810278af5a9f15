import { type StyleProp, Text, type TextStyle } from 'react-native';
import { motion } from '../../core/style/motion';
import { Styles } from '../../core/style/Styles';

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
  // Larger glyphs have a longer way; separators follow at once, so that groups never look torn.
  const duration = isSeparator ? 80 : Math.min(120 + (fontSize ?? lineHeight ?? 0), 200);
  const moving = isAnimated && [styles.moving, motion({ transitionDuration: `${duration}ms` })];
  return (
    <Text allowFontScaling={false} style={[style, moving, { position: 'absolute', left: x }]}>
      {glyph}
    </Text>
  );
}

const styles = Styles.create({
  moving: motion({
    animationDuration: '120ms',
    animationKeyframes: { '0%': { opacity: 0 }, '100%': { opacity: 1 } },
    transitionProperty: 'left',
  }),
});
