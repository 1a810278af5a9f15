import Check from 'lucide-react-native/icons/check';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Icon, type IconDrawing, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';

/** A kind of order and what it is good for. */
export function TradeFormTypeOption({
  description,
  Icon: Drawing,
  isSelected,
  onPress,
  style,
  testID,
  title,
}: {
  description: string;
  Icon: IconDrawing;
  isSelected: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  title: string;
}) {
  const styles = useStyles(sheet);
  return (
    <Pressable
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={() => onPress()}
      style={[styles.option, isSelected && styles.selected, style]}
      testID={testID}
    >
      <Icon color={isSelected ? 'link' : 'iconPrimary'} Icon={Drawing} size={24} />
      <View style={styles.text}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        <Text variant="body-s">{description}</Text>
      </View>
      {isSelected && <Icon color="link" Icon={Check} size={20} />}
    </Pressable>
  );
}

const sheet = Styles.create(({ theme: { color } }) => ({
  option: {
    alignItems: 'center',
    borderColor: 'transparent',
    borderRadius: 12,
    borderWidth: 1,
    flexDirection: 'row',
    gap: 12,
    padding: 12,
  },
  selected: { backgroundColor: color.accentBlueA10, borderColor: color.link },
  text: { flex: 1 },
}));
