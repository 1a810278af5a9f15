import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { Text as PlatformText, type StyleProp, type TextStyle } from 'react-native';
import { textLinesRead } from '#/platform/textLines';
import { Styles } from '../../core/style/Styles';
import { textInputGlyphsEdges } from './textInputGlyphsEdges';

type TextInputGlyphsMeasurement<Selection> = {
  edges: number[];
  selection: Selection;
  /** What was measured: a report may be older than the input's value. */
  value: string;
};

type TextInputGlyphsMeasurerProps<Selection> = {
  value: string;
  selection: Selection;
  style?: StyleProp<TextStyle>;
  onMeasure: (measurement: TextInputGlyphsMeasurement<Selection>) => void;
};

/** An unseen text that tells where each glyph of a value stands. */
export function TextInputGlyphsMeasurer<Selection>({
  value,
  selection,
  style,
  onMeasure,
}: TextInputGlyphsMeasurerProps<Selection>) {
  const text = useRef<PlatformText>(null);
  const measure = () => {
    const measured = value
      ? textInputGlyphsEdges(textLinesRead(text.current))
      : { edges: [0], value };
    onMeasure({ ...measured, selection });
  };
  // Another value of the same size reports no layout of its own.
  const measureValue = useEffectEvent(measure);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each value and selection is measured.
  useLayoutEffect(() => measureValue(), [value, selection]);
  const suffixes = Array.from(value, (_, index) => value.slice(index)).join('\n');
  return (
    <PlatformText
      accessible={false}
      allowFontScaling={false}
      aria-hidden
      onLayout={measure}
      ref={text}
      style={[style, styles.hidden]}
    >
      {suffixes}
    </PlatformText>
  );
}

const styles = Styles.create({
  hidden: {
    position: 'absolute',
    top: 0,
    left: 0,
    // Its many lines must not make the screen longer.
    maxHeight: 0,
    overflow: 'hidden',
    opacity: 0,
    pointerEvents: 'none',
    whiteSpace: 'pre',
  },
});
