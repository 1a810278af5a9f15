/*
 * Lays out a slide built around one big number, with a unit and label below it and optional facts
 * or a note. The number counts on screen, but its size and width are worked out from the finished
 * figure, so the layout holds still meanwhile. The facts stand in a column at the right on Panels
 * and in a row at the bottom otherwise. Everything comes in through props, so callers format the
 * figure and choose the texts.
 */
import { View } from 'react-native';
import {
  HIGHLIGHTS_NUMBER_PLUS_SIZE,
  highlightsNumberSize,
  highlightsNumberWidth,
} from '../../../utils/highlightsNumbers';
import { HighlightsMoving, HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import {
  useHighlightsDirection,
  useHighlightsNumberFonts,
  useHighlightsPalette,
} from '../highlightsContexts';
import { HighlightsLayout, type HighlightsSide, useHighlightsFrame } from '../highlightsFrame';
import { highlightsNumberEntering, highlightsPieceExiting } from '../highlightsPresets';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { HighlightsTwigDecor } from '../ornaments/HighlightsTwig';
import {
  HIGHLIGHTS_TWIGS,
  HighlightsPiece,
  HighlightsSlideColumn,
  HighlightsSlideLabel,
  HighlightsSlideLead,
  HighlightsSlideNumberText,
} from './HighlightsSlideColumn';
import { useHighlightsCount } from './useHighlightsCount';

/** Figures have no parts below the line, so lines of them stand closer. */
const FIGURE_LINE = 0.84;

/**
 * The text doubles as the React key in the list, so two facts on one slide must not share it.
 */
type Fact = { title: string; text: string };

type HighlightsSlideStatProps = {
  tag: string;
  lead: string;
  /** The number, already formatted. */
  figure: string;
  /**
   * The plus is kept out of figure because it is drawn as a text of its own, at another size.
   */
  hasPlus?: boolean;
  unit: string;
  label: string;
  dates?: string;
  facts?: readonly Fact[];
  /** A sentence in small print. */
  note?: string;
  /**
   * Picks both the twig's place for the layout and the side it grows from.
   */
  twigSide: HighlightsSide;
};

/** A slide that tells one number. */
export function HighlightsSlideStat(props: HighlightsSlideStatProps) {
  const {
    tag,
    lead,
    figure,
    hasPlus = false,
    unit,
    label,
    dates,
    facts = [],
    note,
    twigSide,
  } = props;
  const { layout, scale } = useHighlightsFrame();
  const { caption } = useHighlightsPalette();
  // Decides where the facts go: on Panels a 240 wide column, 96 from the top; otherwise a row
  // along the bottom whose items share the width equally.
  const isPanels = layout === HighlightsLayout.Panels;
  // Facts enter at 420, 530, 640 and so on, after the number and its label. The note starts at 420
  // too and goes into the same box, after the facts. That box is absolute, so it takes no room in
  // the column and the number stays put whether or not it is filled.
  return (
    <>
      <HighlightsTwigDecor place={HIGHLIGHTS_TWIGS[layout][twigSide]} side={twigSide} />
      <HighlightsSlideColumn>
        <HighlightsSlideLead lead={lead} tag={tag} />
        <View style={{ marginTop: (isPanels ? 36 : 52) * scale }}>
          <Figure figure={figure} hasPlus={hasPlus} unit={unit} />
          <HighlightsPiece delay={220}>
            <HighlightsSlideLabel dates={dates} text={label} />
          </HighlightsPiece>
        </View>
        <View
          style={[
            { gap: 10 * scale, position: 'absolute', right: 0 },
            isPanels
              ? { top: 96 * scale, width: 240 * scale }
              : { bottom: 36 * scale, flexDirection: 'row', left: 0 },
          ]}
        >
          {facts.map((fact, index) => (
            <HighlightsPieceItem
              delay={420 + index * 110}
              key={fact.text}
              style={isPanels ? undefined : { flex: 1 }}
            >
              <FactCard {...fact} />
            </HighlightsPieceItem>
          ))}
          {note && (
            <HighlightsPieceItem delay={420} style={{ maxWidth: 340 * scale }}>
              <HighlightsText color={caption} size={13} variant={HighlightsTextVariant.Label}>
                {note}
              </HighlightsText>
            </HighlightsPieceItem>
          )}
        </View>
      </HighlightsSlideColumn>
    </>
  );
}

/**
 * Only the drawn text follows the count; measuring and the accessibility label use the finished
 * figure. A screen reader thus gets "+500 words" for 500 with a plus, not the numbers on the way.
 */
function Figure({ figure, hasPlus, unit }: { figure: string; hasPlus: boolean; unit: string }) {
  const { layout, scale } = useHighlightsFrame();
  // Without an exit the animation is left undefined, so the number isn't given one when the slide
  // goes.
  const { direction, hasExit } = useHighlightsDirection();
  const { accent, text } = useHighlightsPalette();
  const fonts = useHighlightsNumberFonts();
  const count = useHighlightsCount(figure);
  // Takes the plus into account, so that figure and plus are sized together.
  const size = highlightsNumberSize(figure, hasPlus, fonts, layout);
  // A size of 100 gives lines of 84.
  const lineHeight = size * FIGURE_LINE;
  // The number's box gets the width of the finished figure, measured without the plus since that
  // has its own text beside it. The measured width is multiplied by size, so it is relative to the
  // font size. The inset of the figure is used only when the number stands first; after a plus it
  // is 0.
  return (
    <HighlightsMoving
      entering={highlightsNumberEntering(scale)}
      exiting={hasExit ? highlightsPieceExiting(direction, scale) : undefined}
    >
      <View
        accessibilityLabel={`${hasPlus ? '+' : ''}${figure} ${unit}`}
        accessibilityRole="text"
        style={{ flexDirection: 'row' }}
      >
        {hasPlus && (
          <HighlightsText
            color={accent}
            font="MontserratExtraBold"
            lineHeight={lineHeight}
            size={size * HIGHLIGHTS_NUMBER_PLUS_SIZE}
          >
            +
          </HighlightsText>
        )}
        <HighlightsSlideNumberText
          color={accent}
          inset={hasPlus ? 0 : fonts.insetOf(figure)}
          lineHeight={lineHeight}
          size={size}
          text={count}
          width={highlightsNumberWidth(figure, false, fonts) * size}
        />
      </View>
      <HighlightsText
        color={text}
        fitHeight={46}
        font="MontserratExtraBold"
        marginTop={10}
        size={layout === HighlightsLayout.Column ? 44 : 36}
        variant={HighlightsTextVariant.Display}
      >
        {unit}
      </HighlightsText>
    </HighlightsMoving>
  );
}

/**
 * Titles of more than 14 characters drop from 24 to 18: one of 14 keeps the large size, one of 15
 * doesn't.
 */
function FactCard({ title, text }: Fact) {
  const { scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  // Growing lets a card fill its item when a neighbour in the row is taller, so their lower edges
  // line up.
  return (
    <View
      style={{
        backgroundColor: palette.card,
        borderRadius: 18 * scale,
        flexGrow: 1,
        padding: 14 * scale,
      }}
    >
      <HighlightsText
        color={palette.text}
        font="MontserratExtraBold"
        size={title.length > 14 ? 18 : 24}
        variant={HighlightsTextVariant.Display}
      >
        {title}
      </HighlightsText>
      <HighlightsText
        color={palette.caption}
        marginTop={4}
        size={13}
        variant={HighlightsTextVariant.Label}
      >
        {text}
      </HighlightsText>
    </View>
  );
}
