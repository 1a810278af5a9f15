/*
 * Draws a pill-shaped button whose own measures grow with the frame's scale. Disabled and loading
 * share one inactive look and both refuse presses, while loading also lays a spinner over the
 * hidden label.
 */
import { View } from 'react-native';
import { colorWithOpacity, Loader, Pressable, Styles } from '#/shared/designSystem';
import { HighlightsText } from '../HighlightsText';
import { useHighlightsFrame } from '../highlightsFrame';
import {
  HIGHLIGHTS_COLOR_BLACK,
  HIGHLIGHTS_COLOR_LIME,
  HIGHLIGHTS_COLOR_WHITE,
} from '../highlightsLook';

type HighlightsButtonProps = {
  text: string;
  onPress: () => unknown;
  disabled?: boolean;
  /** Its action runs: it keeps its width and refuses presses. */
  isLoading?: boolean;
  testID?: string;
};

export function HighlightsButton({
  text,
  onPress,
  disabled = false,
  isLoading = false,
  testID,
}: HighlightsButtonProps) {
  // Multiplies the button's own measures: at a scale of 1.5 it is 72 high with 36 of padding on
  // each side. The label gets its size and line height unscaled.
  const { scale } = useHighlightsFrame();
  // Either flag takes away the lime fill and the presses. Loading hides the label by opacity
  // instead of removing it, because the label's layout gives the button its width.
  const isInactive = disabled || isLoading;
  const faint = colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.4);
  return (
    <Pressable
      accessibilityRole="button"
      aria-busy={isLoading}
      disabled={isInactive}
      onPress={onPress}
      style={{
        alignItems: 'center',
        backgroundColor: isInactive
          ? colorWithOpacity(HIGHLIGHTS_COLOR_WHITE, 0.08)
          : HIGHLIGHTS_COLOR_LIME,
        borderRadius: 1000,
        height: 48 * scale,
        justifyContent: 'center',
        paddingHorizontal: 24 * scale,
      }}
      testID={testID}
    >
      <HighlightsText
        color={isInactive ? faint : HIGHLIGHTS_COLOR_BLACK}
        font="InterSemiBold"
        lineHeight={24}
        size={16}
        style={{ opacity: isLoading ? 0 : 1 }}
      >
        {text}
      </HighlightsText>
      {isLoading && (
        <View style={[Styles.absoluteFill, { alignItems: 'center', justifyContent: 'center' }]}>
          <Loader mainColor={faint} size={16 * scale} />
        </View>
      )}
    </Pressable>
  );
}
