import { useLayoutEffect, useRef } from 'react';
// biome-ignore lint/plugin: a story's texts have a type of their own
import { type StyleProp, Text, type TextStyle } from 'react-native';
import { elementSize } from '#/platform/elementSize';
import { elementStyleSet } from '#/platform/elementStyle';
import { textLinesWrapped } from '#/platform/textLines';
import { Styles, useStyles } from '#/shared/designSystem';
import { useHighlightsFrame } from './highlightsFrame';
import {
  type HighlightsFont,
  type HighlightsTextVariant,
  highlightsTextIsWordBroken,
  highlightsTextSetting,
} from './highlightsTextSetting';

const FIT_STEP = 0.95;
/** A text is set no smaller than this share of its size. */
const FIT_LEAST = 0.5;
const LINE_HEIGHT = 1.35;

type HighlightsTextProps = {
  children: string;
  color: string;
  /** Sizes are in design points. */
  size: number;
  lineHeight?: number;
  variant?: HighlightsTextVariant;
  font?: HighlightsFont;
  numberOfLines?: number;
  marginTop?: number;
  /** Sets the text smaller until no word is broken and it isn't higher than this. */
  fitHeight?: number;
  style?: StyleProp<TextStyle>;
};

/** A text of the story, at a size that follows the frame and not the system's setting. */
export function HighlightsText({
  children,
  color,
  size,
  lineHeight,
  variant,
  font = 'InterMedium',
  numberOfLines,
  marginTop,
  fitHeight,
  style,
}: HighlightsTextProps) {
  const { scale } = useHighlightsFrame();
  const faces = useStyles(sheet);
  const text = useRef<Text>(null);
  const setting = variant && highlightsTextSetting(variant);
  const height = lineHeight ? lineHeight / size : (setting?.lineHeight ?? LINE_HEIGHT);
  const spacing = setting?.letterSpacing ?? 0;
  const fontSize = size * scale;

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text has another size
  useLayoutEffect(() => {
    if (fitHeight === undefined) return;
    let share = 1;
    const isTooLarge = () =>
      elementSize(text.current).height > fitHeight * scale + 1 ||
      highlightsTextIsWordBroken(textLinesWrapped(text.current));
    elementStyleSet(text.current, { fontSize: `${fontSize}px` });
    while (share > FIT_LEAST && isTooLarge()) {
      share *= FIT_STEP;
      elementStyleSet(text.current, { fontSize: `${fontSize * share}px` });
    }
  }, [children, fitHeight, fontSize, scale]);

  return (
    <Text
      allowFontScaling={false}
      numberOfLines={numberOfLines}
      ref={text}
      style={[
        faces[font],
        {
          // A tap is meant for what the text stands on.
          pointerEvents: 'none',
          color,
          marginTop: marginTop === undefined ? undefined : marginTop * scale,
        },
        fitHeight === undefined
          ? { fontSize, letterSpacing: spacing * fontSize, lineHeight: height * fontSize }
          : // In the font's own measure, so that it follows when the text is set smaller.
            ({ letterSpacing: `${spacing}em`, lineHeight: `${height}em` } as unknown as TextStyle),
        style,
      ]}
    >
      {children}
    </Text>
  );
}

const sheet = Styles.create(({ theme }) => ({
  InterMedium: { fontFamily: theme.font.InterMedium },
  InterSemiBold: { fontFamily: theme.font.InterSemiBold },
  MontserratExtraBold: { fontFamily: theme.font.MontserratExtraBold },
}));
