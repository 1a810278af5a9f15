/*
 * Draws a pressable pill with a sentence and a small badge that names the action. The whole chip
 * takes the press, not just the badge, and the caller's style comes last, so it can override the
 * chip's own.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  colorWithOpacity,
  Pressable,
  RADIUS,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type AuthChipProps = {
  text: string;
  buttonText: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One line with a way on, over the backdrop of the sign-in screens. */
export function AuthChip({ text, buttonText, onPress, style, testID }: AuthChipProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable isControl onPress={onPress} style={[styles.chip, style]} testID={testID}>
      <Text color="accentWhite" numberOfLines={1} style={styles.text} variant="body-s">
        {text}
      </Text>
      <View style={styles.badge}>
        <Text color="accentBlack" font="InterMedium" numberOfLines={1} variant="body-xs">
          {buttonText}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * The chip is as wide as its content, up to the full width of its parent. Past that only the
 * sentence shrinks and is cut off on its one line, so the badge stays readable.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  chip: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    backgroundColor: colorWithOpacity(color.accentBlack, 0.5),
    borderRadius: 16,
    flexDirection: 'row',
    gap: 8,
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 7,
  },
  text: { flexShrink: 1 },
  badge: {
    backgroundColor: color.accentWhite,
    borderRadius: RADIUS.pill,
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
}));
