/*
 * Draws the two pill-shaped controls of the tree slide: the label at a step's row and the share
 * button. Their sizes are in the frame's units and are multiplied by its scale. Only the share
 * button takes presses itself.
 */
import { View } from 'react-native';
import { colorWithOpacity, Pressable } from '#/shared/designSystem';
import { HighlightsStepState } from '../../../core/api/highlightsEnums';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_COLOR_BLACK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WHITE,
} from '../highlightsLook';
import { highlightsTreeLayout } from './highlightsTreeLayout';

/**
 * A step that is done has no background and no least width, so it shrinks to its text with 4 units
 * on either side. At scale 1.5 the other two are at least 108 wide.
 */
const STATES: Record<
  HighlightsStepState,
  { background?: string; color: string; minWidth: number; padding: number }
> = {
  [HighlightsStepState.Available]: {
    background: HIGHLIGHTS_COLOR_LIME,
    color: HIGHLIGHTS_COLOR_BLACK,
    minWidth: 72,
    padding: 16,
  },
  [HighlightsStepState.AfterVerification]: {
    background: colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.12),
    color: HIGHLIGHTS_COLOR_WHITE,
    minWidth: 72,
    padding: 16,
  },
  [HighlightsStepState.Done]: { color: HIGHLIGHTS_COLOR_LIME, minWidth: 0, padding: 4 },
};

type HighlightsTreeStepButtonProps = { state: HighlightsStepState; text: string };

/** What a step's row offers; the row itself takes the press. */
export function HighlightsTreeStepButton({ state, text }: HighlightsTreeStepButtonProps) {
  const { scale } = useHighlightsFrame();
  const { background, color, minWidth, padding } = STATES[state];
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: background,
        borderRadius: 1000,
        height: 40 * scale,
        justifyContent: 'center',
        minWidth: minWidth * scale,
        paddingHorizontal: padding * scale,
      }}
    >
      <HighlightsText color={color} font="InterSemiBold" lineHeight={22} size={14}>
        {text}
      </HighlightsText>
    </View>
  );
}

type HighlightsTreeShareProps = { onPress: () => void; text: string };

/**
 * The two rings are shadows without blur, the first lying over the second. At scale 1.5 they
 * spread 6 and 7 pixels, so the white one stands out only in the outermost pixel. Shadows take no
 * room in the layout, so the side margin is the same 7 pixels; change the two together.
 */
export function HighlightsTreeShare({ onPress, text }: HighlightsTreeShareProps) {
  const { layout, scale } = useHighlightsFrame();
  const black = (opacity: number) => colorWithOpacity(HIGHLIGHTS_COLOR_BLACK, opacity);
  const ring = colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.5);
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={{
        alignItems: 'center',
        backgroundColor: black(0.66),
        borderRadius: 1000,
        boxShadow: `0 0 0 ${4 * scale}px ${black(0.86)}, 0 0 0 ${4 * scale + 1}px ${ring}`,
        height: 48 * scale,
        justifyContent: 'center',
        // Its rings end where the rows do.
        marginHorizontal: 4 * scale + 1,
        marginTop: highlightsTreeLayout(layout).shareGap * scale,
      }}
      testID="Highlights/TreeShare"
    >
      <HighlightsText color={HIGHLIGHTS_COLOR_WHITE} font="InterSemiBold" lineHeight={24} size={16}>
        {text}
      </HighlightsText>
    </Pressable>
  );
}
