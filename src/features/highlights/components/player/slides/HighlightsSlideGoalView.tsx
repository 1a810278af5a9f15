/*
 * Lets the user tick goals, write one of their own, and send the choice. Picks, the written text,
 * refusals and the sending flag live in the choice passed in; this view holds only refs to the
 * field and to the rows. Presses and typing go out through choice, and new props come back to
 * redraw the checkboxes. A changed, truthy refusals value shakes the rows, and the hint turns into
 * a warning for as long as nothing is picked.
 */
import Check from 'lucide-react-native/icons/check';
import { type RefObject, useEffect, useRef } from 'react';
import { TextInput, View } from 'react-native';
import { elementMove } from '#/platform/elementMove';
import { keyboardHeightListen } from '#/platform/keyboard';
import { reducedMotion } from '#/platform/reducedMotion';
import { colorWithOpacity, Icon, Styles, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { HighlightsGoal } from '../../../core/api/highlightsEnums';
import { highlightsGoalTitle } from '../../../utils/highlightsTexts';
import { HighlightsPieceItem } from '../HighlightsMoving';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { HighlightsLayout, useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_COLOR_BLACK,
  HIGHLIGHTS_COLOR_DARK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WHITE,
  HIGHLIGHTS_COLOR_WRONG,
  HIGHLIGHTS_GOALS,
  HIGHLIGHTS_OWN_GOAL_LENGTH_MAX,
} from '../highlightsLook';
import { HighlightsTextVariant } from '../highlightsTextSetting';
import { HighlightsButton } from '../ornaments/HighlightsButton';
import type { HighlightsGoalChoice } from '../useHighlightsGoals';
import { HighlightsOption, HighlightsOptionState, HighlightsOptionText } from './HighlightsOption';
import {
  HighlightsPiece,
  HighlightsSlideAside,
  HighlightsSlideColumn,
  HighlightsSlideLead,
} from './HighlightsSlideColumn';

type HighlightsSlideGoalViewProps = {
  choice: HighlightsGoalChoice;
  /**
   * Called by the button whatever is picked; this view doesn't check the choice before sending.
   */
  onSend: () => Promise<void>;
};

/**
 * Sideways offsets in pixels, one for each frame. They begin and end at 0, so the rows come to
 * rest where they started, and the swings shrink on the way.
 */
const SHAKE = [0, -8, 7, -5, 3, 0];

export function HighlightsSlideGoalView({ choice, onSend }: HighlightsSlideGoalViewProps) {
  const { layout, scale } = useHighlightsFrame();
  const { label } = useHighlightsPalette();
  // Lets a press anywhere on the own-goal row move the focus into its field.
  const field = useRef<TextInput>(null);
  const rows = useRef<View>(null);
  const { goals, isSending, ownGoal, refusals } = choice;

  // Runs on mount and when refusals changes, so a second shake needs a new value, not the same one
  // again. Nothing moves while it is falsy or when the user asked for reduced motion.
  useEffect(() => {
    if (!refusals || reducedMotion()) return undefined;
    // The result is returned to React as the effect's cleanup, which runs before the next shake
    // and on unmount.
    return elementMove(rows.current, {
      duration: 380,
      easing: 'ease-out',
      frames: SHAKE.map((x) => ({ transform: `translateX(${x}px)` })),
    });
  }, [refusals]);

  // Read from goals, not from the text, so the tick shows what is picked and not merely what is
  // typed.
  const isOwnPicked = goals.includes(HighlightsGoal.Own);
  // An own goal needs words before a press can toggle it. With "Run" in the field the press
  // toggles the pick; with only spaces, trim gives an empty string and the press moves the focus
  // to the field.
  const ownToggle = () => {
    if (ownGoal.trim()) choice.toggle(HighlightsGoal.Own);
    else field.current?.focus();
  };
  // Unscaled, and shared by the fixed rows and the own-goal row so that they line up.
  const rowHeight = layout === HighlightsLayout.Panels ? 48 : 56;
  // With refusals at 1 and no goals the warning shows; one pick brings the normal hint back though
  // refusals is still 1. The text colour below uses the same test, so change both together.
  const hint = refusals && !goals.length ? t('highlights.goal.refusal') : t('highlights.goal.lead');
  // Rows enter 55 apart: 160, 215, 270 and so on, with the own-goal row taking the next step after
  // the list. The button's delay is a fixed 540 and doesn't follow the number of rows. It is
  // placed absolutely, so it takes no room in the column.
  return (
    <HighlightsSlideColumn>
      <HighlightsSlideLead lead={t('highlights.goal.title')} tag={t('highlights.goal.tag')} />
      <HighlightsPiece delay={120} style={{ maxWidth: 360 * scale }}>
        <View aria-live="polite">
          <HighlightsText
            color={refusals && !goals.length ? HIGHLIGHTS_COLOR_WRONG : label}
            marginTop={8}
            size={15}
            variant={HighlightsTextVariant.Label}
          >
            {hint}
          </HighlightsText>
        </View>
      </HighlightsPiece>
      <HighlightsSlideAside gap={8} marginTop={24} ref={rows}>
        {HIGHLIGHTS_GOALS.map((goal, index) => (
          <HighlightsPieceItem delay={160 + index * 55} key={goal}>
            <GoalRow
              height={rowHeight}
              isPicked={goals.includes(goal)}
              onPress={() => choice.toggle(goal)}
              testID={`HighlightsGoal/${goal}`}
              text={highlightsGoalTitle(goal) ?? ''}
            />
          </HighlightsPieceItem>
        ))}
        <HighlightsPieceItem delay={160 + HIGHLIGHTS_GOALS.length * 55}>
          <HighlightsOption
            height={rowHeight}
            isChecked={isOwnPicked}
            label={highlightsGoalTitle(HighlightsGoal.Own)}
            onPress={ownToggle}
            role="checkbox"
            state={isOwnPicked ? HighlightsOptionState.Picked : HighlightsOptionState.Idle}
            trail={<HighlightsGoalCheckbox isChecked={isOwnPicked} />}
          >
            <HighlightsGoalOwnInput
              isPicked={isOwnPicked}
              onChangeText={choice.ownGoalChange}
              ref={field}
              value={ownGoal}
            />
          </HighlightsOption>
        </HighlightsPieceItem>
      </HighlightsSlideAside>
      <HighlightsPieceItem
        delay={540}
        style={{
          bottom: (layout === HighlightsLayout.Panels ? 6 : 28) * scale,
          left: 0,
          width: layout === HighlightsLayout.Panels ? 330 * scale : '100%',
          position: 'absolute',
        }}
      >
        <HighlightsButton
          isLoading={isSending}
          onPress={onSend}
          testID="HighlightsGoal/Continue"
          text={t('highlights.goal.button')}
        />
      </HighlightsPieceItem>
    </HighlightsSlideColumn>
  );
}

type GoalRowProps = {
  height: number;
  isPicked: boolean;
  onPress: () => void;
  testID: string;
  text: string;
};

/**
 * One flag drives the checked state for accessibility, the row's look, the box and the text, so
 * they can't disagree.
 */
function GoalRow({ height, isPicked, onPress, testID, text }: GoalRowProps) {
  return (
    <HighlightsOption
      height={height}
      isChecked={isPicked}
      onPress={onPress}
      role="checkbox"
      state={isPicked ? HighlightsOptionState.Picked : HighlightsOptionState.Idle}
      testID={testID}
      trail={<HighlightsGoalCheckbox isChecked={isPicked} />}
    >
      <HighlightsOptionText isPicked={isPicked} text={text} />
    </HighlightsOption>
  );
}

/**
 * Only a picture of the state: the press and the checkbox role belong to the row around it. The
 * border stays in both states, so ticking doesn't change the box's size.
 */
function HighlightsGoalCheckbox({ isChecked }: { isChecked: boolean }) {
  const { scale } = useHighlightsFrame();
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: isChecked ? HIGHLIGHTS_COLOR_DARK : undefined,
        borderColor: isChecked
          ? HIGHLIGHTS_COLOR_DARK
          : colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.55),
        borderRadius: 5 * scale,
        borderWidth: 1.5,
        height: 20 * scale,
        justifyContent: 'center',
        marginLeft: 6 * scale,
        marginRight: 4 * scale,
        width: 20 * scale,
      }}
    >
      {isChecked && (
        <Icon color={HIGHLIGHTS_COLOR_LIME} Icon={Check} size={16 * scale} strokeWidth={3} />
      )}
    </View>
  );
}

type HighlightsGoalOwnInputProps = {
  isPicked: boolean;
  onChangeText: (text: string) => void;
  /**
   * Owned by the slide, which focuses the field through it, while the input uses it to drop the
   * focus.
   */
  ref: RefObject<TextInput | null>;
  value: string;
};

function HighlightsGoalOwnInput({
  isPicked,
  onChangeText,
  ref,
  value,
}: HighlightsGoalOwnInputProps) {
  const { scale } = useHighlightsFrame();
  const palette = useHighlightsPalette();
  const styles = useStyles(sheet);
  // Follows the row's background change when picked. Text, caret and selection share it, and the
  // placeholder takes it at half strength.
  const color = isPicked ? HIGHLIGHTS_COLOR_BLACK : palette.text;

  // The ref object stays the same between renders, so the listener is set up once, and what it
  // returns is the cleanup on unmount.
  useEffect(
    () =>
      keyboardHeightListen((height) => {
        // A height of 0 means the keyboard is gone. Android's back button can hide it and leave
        // the field focused, and focusing such a field again need not reopen the keyboard, so the
        // focus is dropped here.
        if (!height) ref.current?.blur();
      }),
    [ref],
  );

  // System font scaling is off because the font size already follows the frame's scale and the row
  // height is fixed. The style is cast to object since caretColor is a web property that React
  // Native's types don't know.
  return (
    <TextInput
      accessibilityLabel={highlightsGoalTitle(HighlightsGoal.Own)}
      allowFontScaling={false}
      cursorColor={color}
      disableFullscreenUI
      maxLength={HIGHLIGHTS_OWN_GOAL_LENGTH_MAX}
      onChangeText={onChangeText}
      placeholder={highlightsGoalTitle(HighlightsGoal.Own)}
      placeholderTextColor={colorWithOpacity(color, 0.5)}
      ref={ref}
      returnKeyType="done"
      selectionColor={color}
      style={[styles.input, { caretColor: color, color, fontSize: 16 * scale } as object]}
      testID={`HighlightsGoal/${HighlightsGoal.Own}`}
      value={value}
    />
  );
}

/**
 * The outline is removed to hide the browser's focus ring, with a cast because React Native's
 * types don't list 'none'. Zero padding drops the platform's own inset, so the text lines up with
 * the other rows.
 */
const sheet = Styles.create(({ theme }) => ({
  input: {
    fontFamily: theme.font.InterSemiBold,
    outlineStyle: 'none' as never,
    padding: 0,
    width: '100%',
  },
}));
