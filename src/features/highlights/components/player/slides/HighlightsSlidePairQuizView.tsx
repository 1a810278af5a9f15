/*
 * Asks a question with a list of pairs as answers and shows the outcome once the quiz is revealed.
 * The quiz state comes from the parent: a press only reports the pair through onAnswer, and the
 * view waits for new props. From answer, isRevealed and the correct pair it works out a state for
 * each row, which then decides the row's look, its key, its verdict icon and whether sparks fly.
 */
import Check from 'lucide-react-native/icons/check';
import X from 'lucide-react-native/icons/x';
import { View } from 'react-native';
import { colorWithOpacity } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import type { HighlightsSlideOf } from '../../../core/api/highlights';
import type { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { highlightsPairText } from '../../../utils/highlightsTexts';
import { HighlightsCanvas } from '../HighlightsCanvas';
import { HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import { HighlightsIcon } from '../highlightsIcons';
import {
  HIGHLIGHTS_COLOR_BLACK,
  HIGHLIGHTS_COLOR_DARK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WRONG,
} from '../highlightsLook';
import type { HighlightsQuiz } from '../highlightsSlideRules';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { HighlightsSparkBurst } from '../ornaments/HighlightsSparkBurst';
import { HighlightsOption, HighlightsOptionState, HighlightsOptionText } from './HighlightsOption';
import {
  HighlightsPiece,
  HighlightsSlideAside,
  HighlightsSlideColumn,
  HighlightsSlideLead,
} from './HighlightsSlideColumn';

/**
 * Keys for up to six rows; a seventh would get an empty key through the fallback where it is read.
 */
const LETTERS = 'ABCDEF';

type HighlightsSlidePairQuizViewProps = {
  slide: HighlightsSlideOf<(typeof HighlightsSlideKind)['PairQuiz']>;
  quiz: HighlightsQuiz;
  onAnswer: (pair: string) => void;
};

/**
 * The correct pair is tested before the user's answer, so the right row is marked even if the user
 * chose another or none. With rows A, B, C, correct B and answer C, A is Dimmed, B is Picked and C
 * is Wrong. With no answer, A and C are both Dimmed.
 */
function optionStateOf(pair: string, correctPair: string, quiz: HighlightsQuiz) {
  // Until the reveal each row looks the same, even after an answer is set, so nothing gives the
  // result away.
  if (!quiz.isRevealed) return HighlightsOptionState.Idle;
  if (pair === correctPair) return HighlightsOptionState.Picked;
  return pair === quiz.answer ? HighlightsOptionState.Wrong : HighlightsOptionState.Dimmed;
}

/**
 * A null answer means that none was given, and must be told apart from a wrong one first, as it
 * would also fail the comparison.
 */
function resultKeyOf({ answer }: HighlightsQuiz, correctPair: string) {
  if (answer === null) return 'timeOver';
  return answer === correctPair ? 'right' : 'wrong';
}

export function HighlightsSlidePairQuizView({
  slide: { correctPair, pairs },
  quiz,
  onAnswer,
}: HighlightsSlidePairQuizViewProps) {
  const { layout } = useHighlightsFrame();
  const { label } = useHighlightsPalette();
  // Unscaled; the sparks get the same value, as they are centred on the row's height.
  const height = layout === HighlightsLayout.Panels ? 52 : 64;
  // The key is put together at run time, so a search for the full key won't find this use. It is
  // worked out before the reveal too, but shown only after it.
  const result = `highlights.pairQuiz.${resultKeyOf(quiz, correctPair)}`;
  return (
    <HighlightsSlideColumn>
      <HighlightsSlideLead
        lead={t('highlights.pairQuiz.title')}
        tag={t('highlights.pairQuiz.tag')}
      />
      <HighlightsPiece delay={120}>
        <View aria-live="polite">
          <HighlightsText
            color={label}
            marginTop={10}
            size={16}
            variant={HighlightsTextVariant.Label}
          >
            {quiz.isRevealed
              ? t(result, { pair: highlightsPairText(correctPair) })
              : t('highlights.pairQuiz.text')}
          </HighlightsText>
        </View>
      </HighlightsPiece>
      <HighlightsSlideAside gap={10} marginTop={32}>
        {pairs.map((pair, index) => {
          const state = optionStateOf(pair, correctPair, quiz);
          // True for the correct row after the reveal, whoever chose it. The sparks therefore also
          // check that the user's answer is this pair.
          const isPicked = state === HighlightsOptionState.Picked;
          // After the reveal onPress is undefined, so a late press can't send another answer. The
          // pair is the React key, so pairs must not repeat.
          return (
            <HighlightsPieceItem delay={180 + index * 70} key={pair}>
              <HighlightsOption
                height={height}
                mark={<HighlightsQuizKey isPicked={isPicked} letter={LETTERS[index] ?? ''} />}
                onPress={quiz.isRevealed ? undefined : () => onAnswer(pair)}
                sparks={isPicked && quiz.answer === pair && <RightAnswerSparks height={height} />}
                state={state}
                testID={`HighlightsPairQuiz/${pair}`}
                trail={<HighlightsQuizVerdict state={state} />}
              >
                <HighlightsOptionText isPicked={isPicked} text={highlightsPairText(pair)} />
              </HighlightsOption>
            </HighlightsPieceItem>
          );
        })}
      </HighlightsSlideAside>
    </HighlightsSlideColumn>
  );
}

/**
 * Side of the square canvas for the burst, before scaling. It is far larger than a row, so the
 * sparks have room to fly past its edges.
 */
const SPARKS = 260;

/** Light that bursts out of the mark at the row's end. */
function RightAnswerSparks({ height }: { height: number }) {
  const { scale } = useHighlightsFrame();
  // Puts the centre of the square 24 units in from the right edge: 24 - 130 = -106, so the canvas
  // sticks out by 106. The top offset does the same for the height: a row of 64 gives (64 - 260) /
  // 2 = -98, which puts the centre at 32, half of the row.
  const right = (24 - SPARKS / 2) * scale;
  // The spread is a full turn, and the burst starts at 130, 130, the middle of the canvas.
  return (
    <HighlightsCanvas
      size={{ height: SPARKS, width: SPARKS }}
      style={{ right, top: ((height - SPARKS) / 2) * scale }}
    >
      <HighlightsSparkBurst
        count={34}
        delay={0}
        direction={-Math.PI / 2}
        gravity={0.04}
        speed={3.4}
        spread={2 * Math.PI}
        x={SPARKS / 2}
        y={SPARKS / 2}
      />
    </HighlightsCanvas>
  );
}

/**
 * A radius of 17 on a side of 34 makes a circle. The letter stays lime in both states; only the
 * fill and border go dark on the correct row.
 */
function HighlightsQuizKey({ isPicked, letter }: { isPicked: boolean; letter: string }) {
  const { scale } = useHighlightsFrame();
  const lime = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_LIME, opacity);
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: isPicked ? HIGHLIGHTS_COLOR_DARK : lime(0.12),
        borderColor: isPicked ? HIGHLIGHTS_COLOR_DARK : lime(0.5),
        borderRadius: 17 * scale,
        borderWidth: 1,
        height: 34 * scale,
        justifyContent: 'center',
        width: 34 * scale,
      }}
    >
      <HighlightsText
        color={HIGHLIGHTS_COLOR_LIME}
        font="MontserratExtraBold"
        lineHeight={14}
        size={14}
      >
        {letter}
      </HighlightsText>
    </View>
  );
}

/**
 * Backs up the row colours with a shape, a check or a cross, so the result doesn't rest on colour
 * alone.
 */
function HighlightsQuizVerdict({ state }: { state: HighlightsOptionState }) {
  switch (state) {
    case HighlightsOptionState.Picked:
      return <HighlightsIcon color={HIGHLIGHTS_COLOR_BLACK} Icon={Check} size={20} />;
    case HighlightsOptionState.Wrong:
      return <HighlightsIcon color={HIGHLIGHTS_COLOR_WRONG} Icon={X} size={20} />;
    // Idle and Dimmed rows carry no icon.
    default:
      return null;
  }
}
