/*
 * Shows a number as plain text and swaps in rolling digits for a moment after it changes.
 * `TextNumber` notices the change while rendering and keeps the old text in state;
 * `textNumberParts` compares old and new, and `RollingNumber` draws a `RollingDigit` for each
 * digit that has to move. A timer then clears the old text, which brings the plain text back. With
 * reduced motion no old text is kept, so nothing rolls.
 */
import { useEffect, useState } from 'react';
import { Text as PlatformText, View } from 'react-native';
import { reducedMotion } from '#/platform/reducedMotion';
import { textScale } from '#/platform/textScale';
import { Styles } from '../../core/style/Styles';
import { Text, type TextProps } from './Text';
import { TextNumberContext } from './TextNumberCell';
import { TextNumberList } from './TextNumberList';
import { TextSaid } from './TextSaid';
import { textNumberDuration } from './textNumberMotion';
import { type TextNumberPart, textNumberParts } from './textNumberParts';
import { textLineHeight } from './textVariantToStyle';

/**
 * JSX such as `{5}%` arrives as an array, which is joined without commas to "5%"; null and
 * undefined become an empty text.
 */
function asText(children: TextProps['children']): string {
  return Array.isArray(children) ? children.join('') : String(children ?? '');
}

type DigitProps = TextProps & {
  digit: number;
  from: number;
  isNew: boolean;
  lineHeight: number;
};

/** Rolls over its unseen digit, so that the line is laid out as if nothing moved. */
function RollingDigit({ digit, from, ...list }: DigitProps) {
  // `from` only counts on mounting. If the digit changes again during a roll, the column goes on
  // from the digit it was last sent to.
  const [active, setActive] = useState(from);
  useEffect(() => {
    // The old digit has to be drawn once before it can roll away.
    const timer = setTimeout(() => setActive(digit), 32);
    return () => clearTimeout(timer);
  }, [digit]);
  // The transparent digit holds the width and the baseline. The column hangs from the middle of
  // it, pulled up by half a line: 11 for a line height of 22.
  return (
    <PlatformText style={styles.place}>
      {digit}
      <View style={[styles.roll, { marginTop: -list.lineHeight / 2 }]}>
        <TextNumberList activeDigit={active} {...list} />
      </View>
    </PlatformText>
  );
}

function RollingNumber({ parts, ...props }: TextProps & { parts: TextNumberPart[] }) {
  const { variant = 'body', color, font, style } = props;
  // A line height in the style wins over the variant's. Either is multiplied by the text scale
  // below, so 22 at a scale of 1.5 gives digits 33 high.
  const { lineHeight = textLineHeight(variant) } = Styles.flatten(style) ?? {};
  return parts.map(({ key, character, rollsFrom, isNew = false }) =>
    rollsFrom === undefined ? (
      character
    ) : (
      <RollingDigit
        key={key}
        color={color}
        digit={Number(character)}
        font={font}
        from={rollsFrom}
        isNew={isNew}
        lineHeight={lineHeight * textScale()}
        variant={variant}
      />
    ),
  );
}

/**
 * A number whose digits roll when its value changes. Between changes it is plain text, since it
 * stands in rows of which many are shown at a time.
 */
export function TextNumber({ children, style, ...props }: TextProps) {
  const text = asText(children);
  const [roll, setRoll] = useState({ from: '', text });
  // Setting state while rendering makes React render again before anything is painted, so the new
  // number doesn't flash up unrolled. The stored text then equals the new one, which ends the
  // loop.
  if (roll.text !== text) setRoll({ from: reducedMotion() ? '' : roll.text, text });
  useEffect(() => {
    if (!roll.from) return;
    // The 400 ms cover the wait of 32 and the roll of 300. A change in between replaces `roll`, so
    // the timer starts anew.
    const timer = setTimeout(
      () => setRoll({ from: '', text: roll.text }),
      textNumberDuration + 100,
    );
    return () => clearTimeout(timer);
  }, [roll]);

  const shape = { ...props, style: [styles.figures, style] };
  if (!roll.from) return <Text {...shape}>{text}</Text>;
  return (
    <TextNumberContext value>
      <Text {...shape}>
        <TextSaid words={text}>
          <RollingNumber {...shape} parts={textNumberParts(roll.from, text)} />
        </TextSaid>
      </Text>
    </TextNumberContext>
  );
}

const styles = Styles.create({
  figures: { fontVariant: ['tabular-nums'] },
  place: { color: 'transparent', position: 'relative' },
  roll: { left: 0, position: 'absolute', top: '50%' },
});
