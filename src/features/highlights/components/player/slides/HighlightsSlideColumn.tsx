import { type ReactNode, type Ref, useEffect, useRef } from 'react';
// biome-ignore lint/plugin: a story's texts have a type of their own
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { textWrite } from '#/platform/textWrite';
import { Styles, useStyles } from '#/shared/designSystem';
import type { Live } from '#/shared/other/core/live';
import { HighlightsMoving } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsDirection, useHighlightsPalette } from '../highlightsContexts';
import {
  type HighlightsFrame,
  HighlightsLayout,
  type HighlightsSide,
  highlightsFrameWidth,
  highlightsStatLayout,
  useHighlightsFrame,
} from '../highlightsFrame';
import { HIGHLIGHTS_NUMBER_LETTER_SPACING } from '../highlightsLook';
import { highlightsPieceEntering, highlightsPieceExiting } from '../highlightsPresets';
import { HighlightsTextVariant, highlightsFontLineHeight } from '../highlightsTextSetting';
import type { HighlightsTwigPlace } from '../ornaments/HighlightsTwig';

/** In design points, from the frame's top: what the progress bars and buttons take. */
const CHROME = 88;
const ASIDE_WIDTH = 370;
const MARGIN = { column: 48, panels: 48, phone: 24 } as const;

/** Where the content of a slide lies on the screen. A short phone is wider than the design. */
export function highlightsContentBox({
  frameHeight,
  left,
  layout,
  scale,
  top,
  width,
}: HighlightsFrame) {
  const margin = MARGIN[layout] * scale;
  const isPhone = layout === HighlightsLayout.Phone;
  const box = isPhone ? { left: 0, width } : { left, width: highlightsFrameWidth(layout) * scale };
  return {
    height: frameHeight * scale,
    left: box.left + margin,
    top,
    width: box.width - 2 * margin,
  };
}

/** The column of a slide's texts and controls, below the buttons of the story. */
export function HighlightsSlideColumn({ children }: { children: ReactNode }) {
  const frame = useHighlightsFrame();
  const { scale } = frame;
  return (
    <View
      pointerEvents="box-none"
      style={[
        { position: 'absolute', paddingBottom: 28 * scale, paddingTop: CHROME * scale },
        highlightsContentBox(frame),
      ]}
    >
      {children}
    </View>
  );
}

/** What a slide has beyond its texts: under them, or beside them where the screen is wide. */
export function HighlightsSlideAside({
  children,
  gap,
  marginTop,
  ref,
}: {
  children: ReactNode;
  /** In design points. */
  gap: number;
  marginTop: number;
  ref?: Ref<View>;
}) {
  const { layout, scale } = useHighlightsFrame();
  const isPanels = layout === HighlightsLayout.Panels;
  return (
    <View
      pointerEvents="box-none"
      ref={ref}
      style={[
        { gap: gap * scale },
        isPanels
          ? { position: 'absolute', right: 0, top: CHROME * scale, width: ASIDE_WIDTH * scale }
          : { marginTop: marginTop * scale },
      ]}
    >
      {children}
    </View>
  );
}

/** A part of a slide that comes and goes with the story's direction. */
export function HighlightsPiece({
  children,
  delay,
  style,
}: {
  children: ReactNode;
  /** Milliseconds. */
  delay?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const { direction, hasExit } = useHighlightsDirection();
  const { scale } = useHighlightsFrame();
  return (
    <HighlightsMoving
      entering={highlightsPieceEntering(direction, scale, delay)}
      exiting={hasExit ? highlightsPieceExiting(direction, scale) : undefined}
      pointerEvents="box-none"
      style={style}
    >
      {children}
    </HighlightsMoving>
  );
}

export function HighlightsTag({ text }: { text: string }) {
  const { scale } = useHighlightsFrame();
  const { tagBackground, tagText } = useHighlightsPalette();
  return (
    <View
      style={{
        alignSelf: 'flex-start',
        backgroundColor: tagBackground,
        borderRadius: 1000,
        height: 24 * scale,
        justifyContent: 'center',
        paddingHorizontal: 10 * scale,
      }}
    >
      <HighlightsText color={tagText} font="InterSemiBold" lineHeight={18} size={12}>
        {text}
      </HighlightsText>
    </View>
  );
}

/** Three lines on a phone. */
const LEAD_HEIGHT = 102;
const LEAD_WIDTHS = { column: 460, panels: 424, phone: 330 } as const;

/** What stands at the top of nearly every slide: a tag and the sentence that leads to its news. */
export function HighlightsSlideLead({ tag, lead }: { tag: string; lead: string }) {
  const { layout, scale } = useHighlightsFrame();
  const { text } = useHighlightsPalette();
  const isPhone = layout === HighlightsLayout.Phone;
  return (
    <>
      <HighlightsPiece>
        <HighlightsTag text={tag} />
      </HighlightsPiece>
      <HighlightsPiece delay={60} style={{ maxWidth: LEAD_WIDTHS[layout] * scale }}>
        <HighlightsText
          color={text}
          fitHeight={LEAD_HEIGHT}
          font="InterSemiBold"
          marginTop={14}
          size={isPhone ? 26 : 32}
          variant={HighlightsTextVariant.Lead}
        >
          {lead}
        </HighlightsText>
      </HighlightsPiece>
    </>
  );
}

const twig = (top: number): HighlightsTwigPlace => ({
  opacity: 1,
  overhang: 60,
  pivot: 0.3,
  top,
  width: 200,
});

/** Where twigs reach in without touching a text: beside the number, or under it. */
export const HIGHLIGHTS_TWIGS: Record<
  HighlightsLayout,
  Record<HighlightsSide, HighlightsTwigPlace>
> = {
  [HighlightsLayout.Column]: { left: twig(590), right: twig(500) },
  [HighlightsLayout.Panels]: { left: twig(520), right: twig(330) },
  [HighlightsLayout.Phone]: { left: twig(560), right: twig(496) },
};

const SLACK = 0.1;

type HighlightsSlideNumberTextProps = {
  color: string;
  /** The empty part of the first figure's cell, in em: the number begins where the texts do. */
  inset?: number;
  /** In design points, like the other sizes. */
  lineHeight: number;
  size: number;
  /** Changes while the number counts. */
  text: Live<string>;
  width: number;
};

/** The big number of a slide. It takes exactly its line and its width, though its figures are larger. */
export function HighlightsSlideNumberText({
  color,
  inset = 0,
  lineHeight,
  size,
  text,
  width,
}: HighlightsSlideNumberTextProps) {
  const { scale } = useHighlightsFrame();
  const { number } = useStyles(sheet);
  const element = useRef<Text>(null);
  useEffect(() => {
    const write = () => textWrite(element.current, text.get());
    write();
    return text.listen(write);
  }, [text]);

  const fontSize = size * scale;
  const line = lineHeight * scale;
  const fontLine = highlightsFontLineHeight('MontserratExtraBold', size) * scale;
  const bleed = Math.max(0, fontLine - line) / 2;
  const slack = (SLACK - HIGHLIGHTS_NUMBER_LETTER_SPACING) * fontSize;
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      ref={element}
      style={[
        number,
        {
          color,
          fontSize,
          height: line + 2 * bleed,
          letterSpacing: HIGHLIGHTS_NUMBER_LETTER_SPACING * fontSize,
          lineHeight: line + 2 * bleed,
          marginLeft: -inset * fontSize,
          marginRight: -slack,
          marginVertical: -bleed,
          // A single line is otherwise cut at its parent's edge.
          maxWidth: width * scale + slack,
          width: width * scale + slack,
        },
      ]}
    />
  );
}

export function HighlightsSlideLabel({ text, dates }: { text: string; dates?: string }) {
  const { layout, scale } = useHighlightsFrame();
  const { label } = useHighlightsPalette();
  const { labelWidthMax } = highlightsStatLayout(layout);
  return (
    <View style={{ marginTop: 12 * scale, maxWidth: labelWidthMax && labelWidthMax * scale }}>
      <HighlightsText
        color={label}
        size={layout === HighlightsLayout.Column ? 17 : 16}
        variant={HighlightsTextVariant.Label}
      >
        {text}
      </HighlightsText>
      {dates && (
        <HighlightsText
          color={label}
          marginTop={3}
          size={13}
          style={{ opacity: 0.68 }}
          variant={HighlightsTextVariant.Label}
        >
          {dates}
        </HighlightsText>
      )}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  number: {
    fontFamily: theme.font.MontserratExtraBold,
    fontVariant: ['tabular-nums'],
    fontWeight: '800',
  },
}));
