import type { Ref } from 'react';
import {
  type GestureResponderEvent,
  Text as PlatformText,
  type TextProps as PlatformTextProps,
  type StyleProp,
  type TextStyle,
} from 'react-native';
import { textScale } from '#/platform/textScale';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { hapticPlayPress } from '../../core/haptic/haptic';
import { useTheme } from '../../core/style/StyleScope';
import type { Font } from '../../core/theme/colorResolve';
import type { Color } from '../../core/theme/theme';
import { TextFitted } from './TextFitted';
import { textStyleCached } from './textStyleCached';
import type { TextVariant } from './textVariantToStyle';

const TextShortenedInMiddle = lazyPart(() =>
  import('./TextShortenedInMiddle').then((m) => m.TextShortenedInMiddle),
);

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
function TextBlock({
  variant = 'body',
  color,
  font,
  onPress,
  style,
  adjustsFontSizeToFit,
  minimumFontScale = adjustsFontSizeToFit ? 0.5 : 1,
  children,
  ...props
}: TextProps) {
  const own = textStyleCached(variant, color, font, useTheme());
  const scale = textScale();
  // In large print, a text without room gives back what it has grown before a word is cut or broken.
  const isFitted = adjustsFontSizeToFit || scale > 1;
  const isCutInMiddle = props.ellipsizeMode === 'middle' && typeof children === 'string';
  const content = isCutInMiddle ? (
    <TextShortenedInMiddle>{children}</TextShortenedInMiddle>
  ) : (
    children
  );
  return (
    <PlatformText
      accessibilityRole={onPress && 'link'}
      {...props}
      allowFontScaling={false}
      suppressHighlighting
      onPress={textPressHandler(onPress)}
      style={style || isFitted ? [own, isFitted && styles.fitted, style] : own}
    >
      {isFitted && !isCutInMiddle ? (
        <TextFitted isLine={props.numberOfLines === 1} scaleMin={minimumFontScale / scale}>
          {content}
        </TextFitted>
      ) : (
        content
      )}
    </PlatformText>
  );
}

/** Names what follows it: screen readers tell it as a heading, and jump from one to the next. */
function Heading(props: TextProps) {
  return <TextBlock accessibilityRole="header" variant="h2" {...props} />;
}

export const Text = Object.assign(TextBlock, { Heading });

/** Otherwise a text can be wider than what is around it: as wide as its longest word. */
const styles = { fitted: { maxWidth: '100%' } } as const;
