import type { Ref } from 'react';
import {
  type GestureResponderEvent,
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  type StyleProp,
  type TextStyle,
} from 'react-native';
import { hapticPlayPress } from '../../core/haptic/haptic';
import { useTheme } from '../../core/style/StyleScope';
import type { Font } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { TextFitted } from './TextFitted';
import { textShortenedInMiddle } from './textShortenedInMiddle';
import { textStyleCached } from './textStyleCached';
import type { TextVariant } from './textVariantToStyle';

export type TextProps = Omit<PlatformTextProps, 'style' | 'onPress'> & {
  variant?: TextVariant;
  color?: Color;
  font?: Font;
  onPress?: (event: GestureResponderEvent) => void;
  style?: StyleProp<TextStyle>;
  ref?: Ref<PlatformText>;
};

export function textPressHandler(onPress: TextProps['onPress']): TextProps['onPress'] {
  return (
    onPress &&
    ((event) => {
      hapticPlayPress();
      onPress(event);
    })
  );
}

/** A block of text. Its size doesn't follow the system's font scale, so that tables keep theirs. */
export function Text({
  variant = 'body',
  color,
  font,
  onPress,
  style,
  adjustsFontSizeToFit,
  minimumFontScale,
  children,
  ...props
}: TextProps) {
  const own = textStyleCached(variant, color, font, useTheme());
  const isCutInMiddle = props.ellipsizeMode === 'middle' && typeof children === 'string';
  const content = isCutInMiddle ? textShortenedInMiddle(children) : children;
  return (
    <PlatformText
      accessibilityRole={onPress && 'link'}
      {...props}
      allowFontScaling={false}
      suppressHighlighting
      onPress={textPressHandler(onPress)}
      style={style ? [own, style] : own}
    >
      {adjustsFontSizeToFit ? (
        <TextFitted scaleMin={minimumFontScale}>{content}</TextFitted>
      ) : (
        content
      )}
    </PlatformText>
  );
}
