/*
 * Draws a span straight on the platform's text, without the variant, the fitting or the cached
 * style of `Text`, but with the same haptic on a press.
 */
import { Text as PlatformText } from 'react-native';
import { useTheme } from '../../core/style/StyleScope';
import { colorResolve, fontResolve } from '../../core/theme/colorResolve';
import { fontFamilyWithFallback } from '../../core/theme/fontFamilyWithFallback';
import { type TextProps, textPressHandler } from './Text';

type TextVirtualProps = Omit<TextProps, 'variant'>;

/** A span inside a `Text`: whatever it isn't given, it takes from that text. */
export function TextVirtual({ color, font, onPress, style, ...props }: TextVirtualProps) {
  const theme = useTheme();
  // What isn't given adds no key at all, which leaves the surrounding text's value in force. The
  // caller's style comes later and wins.
  const own = {
    ...(color && { color: colorResolve(color, theme) }),
    ...(font && { fontFamily: fontFamilyWithFallback(fontResolve(font, theme)) }),
  };
  return (
    <PlatformText
      accessibilityRole={onPress && 'link'}
      {...props}
      allowFontScaling={false}
      suppressHighlighting
      onPress={textPressHandler(onPress)}
      style={[own, style]}
    />
  );
}
