/*
 * Draws a row to choose from, with a mark before its content, a trail after it and sparks on top,
 * and the text that fits inside. The state picks the colours from a table, and the row fades from
 * one look to the next. State and action are independent: only the presence of onPress decides
 * whether the row can be used, so a caller that wants to lock a row must leave onPress out,
 * whatever the state.
 */
import type { ReactNode } from 'react';
import { type AccessibilityRole, View } from 'react-native';
import { colorWithOpacity, motion, Pressable } from '#/shared/designSystem';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsPalette } from '../highlightsContexts';
import { useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_COLOR_BLACK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WHITE,
  HIGHLIGHTS_COLOR_WRONG,
} from '../highlightsLook';
import { HighlightsTextVariant } from '../highlightsTextSetting';

export const HighlightsOptionState = {
  Idle: 'idle',
  Picked: 'picked',
  Wrong: 'wrong',
  Dimmed: 'dimmed',
} as const;
export type HighlightsOptionState = EnumValue<typeof HighlightsOptionState>;

/**
 * Each state needs an entry, or the Record type fails to compile. Dimmed hides its border by
 * colour, not by width, so the row keeps its size when the state changes.
 */
const LOOKS: Record<HighlightsOptionState, { backgroundColor: string; borderColor: string }> = {
  [HighlightsOptionState.Idle]: {
    backgroundColor: colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.08),
    borderColor: colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.1),
  },
  [HighlightsOptionState.Picked]: {
    backgroundColor: HIGHLIGHTS_COLOR_LIME,
    borderColor: HIGHLIGHTS_COLOR_LIME,
  },
  [HighlightsOptionState.Wrong]: {
    backgroundColor: colorWithOpacity(HIGHLIGHTS_COLOR_WRONG, 0.14),
    borderColor: HIGHLIGHTS_COLOR_WRONG,
  },
  [HighlightsOptionState.Dimmed]: {
    backgroundColor: colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.04),
    borderColor: 'transparent',
  },
};

type HighlightsOptionProps = {
  children: ReactNode;
  state: HighlightsOptionState;
  /** In design points. */
  height: number;
  mark?: ReactNode;
  trail?: ReactNode;
  /** Drawn over the row. */
  sparks?: ReactNode;
  /**
   * Without it the row is announced as disabled and gives no sign of being pressed.
   */
  onPress?: () => void;
  role?: AccessibilityRole;
  /**
   * Meant to go with a role that can be checked, such as a radio button; the default role is a
   * plain button.
   */
  isChecked?: boolean;
  label?: string;
  testID?: string;
};

/** A row to choose from. */
export function HighlightsOption({
  children,
  state,
  height,
  mark,
  trail,
  sparks,
  onPress,
  role = 'button',
  isChecked,
  label,
  testID,
}: HighlightsOptionProps) {
  // Sizes below are design points times this scale. A height of 64 at a scale of 1.5 gives at
  // least 96, and corners of Math.min(20, 32) * 1.5 = 30. Under a height of 40, half the height
  // wins and the ends are fully round.
  const { scale } = useHighlightsFrame();
  return (
    <View>
      <Pressable
        accessibilityLabel={label}
        accessibilityRole={role}
        aria-checked={isChecked}
        aria-disabled={!onPress}
        // Without an action it still keeps a touch from the page behind it.
        onPress={onPress ?? (() => {})}
        pressIndication={onPress ? undefined : null}
        style={[
          {
            alignItems: 'center',
            borderRadius: Math.min(20, height / 2) * scale,
            borderWidth: 1,
            flexDirection: 'row',
            gap: 12 * scale,
            minHeight: height * scale,
            opacity: state === HighlightsOptionState.Dimmed ? 0.45 : 1,
            paddingHorizontal: 14 * scale,
          },
          LOOKS[state],
          change,
        ]}
        testID={testID}
      >
        {mark}
        <View style={{ flex: 1 }}>{children}</View>
        {trail}
      </Pressable>
      {sparks}
    </View>
  );
}

/**
 * Lists what differs between the states; a property left out would jump instead of fading.
 */
const change = motion({
  transitionDuration: '260ms',
  transitionProperty: 'background-color, border-color, opacity',
});

/**
 * The text doesn't know the row's state, so isPicked must agree with it: black is for the lime of
 * a picked row, the palette's colour for the others.
 */
export function HighlightsOptionText({ isPicked, text }: { isPicked: boolean; text: string }) {
  const palette = useHighlightsPalette();
  return (
    <HighlightsText
      color={isPicked ? HIGHLIGHTS_COLOR_BLACK : palette.text}
      font="InterSemiBold"
      numberOfLines={2}
      size={16}
      variant={HighlightsTextVariant.Row}
    >
      {text}
    </HighlightsText>
  );
}
