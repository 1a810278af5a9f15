import Check from 'lucide-react-native/icons/check';
import { View } from 'react-native';
import {
  Icon,
  type IconDrawing,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type BotSelectableStrategyProps = {
  Icon?: IconDrawing;
  isSelected: boolean;
  onPress: () => void;
  testID?: string;
  text: string;
  title: string;
};

/** One of several options, as a card. */
export function BotSelectableStrategy(props: BotSelectableStrategyProps) {
  const { Icon: Drawing, isSelected, onPress, testID, text, title } = props;
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.card, isSelected && styles.selected]}
      testID={testID}
    >
      {Drawing && <Icon color="iconSecondary" Icon={Drawing} />}
      <View style={styles.texts}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        <Text variant="body-s">{text}</Text>
      </View>
      <View style={styles.mark}>{isSelected && <Icon color="link" Icon={Check} size={24} />}</View>
    </Pressable>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  card: {
    alignItems: 'center',
    borderColor: color.border,
    borderRadius: RADIUS.s,
    borderWidth: 1,
    flexDirection: 'row',
    gap: SPACE.m,
    minHeight: 64,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.s,
  },
  selected: { backgroundColor: color.accentBlueA10, borderColor: color.link },
  texts: { flex: 1, gap: SPACE.xxs },
  mark: { width: 24 },
}));
