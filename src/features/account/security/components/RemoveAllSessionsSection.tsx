/*
 * Draws a card with a title on the left and a small trash button on the right. It sends no request
 * itself: a press goes to onPress, and the parent reports progress through isLoading.
 */
import Trash from 'lucide-react-native/icons/trash-2';
import { View } from 'react-native';
import { ButtonDelete, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';

/**
 * Without isLoading the button stays enabled. While it is true, further presses are blocked.
 */
type RemoveAllSessionsSectionProps = { title: string; onPress: () => void; isLoading?: boolean };

/** Removes everything that the list below it shows. */
export function RemoveAllSessionsSection({
  title,
  onPress,
  isLoading = false,
}: RemoveAllSessionsSectionProps) {
  const styles = useStyles(sheet);
  // The button holds only an icon, so the title doubles as its accessibility label. flexShrink
  // lets a long title wrap instead of pushing the button out.
  return (
    <View style={styles.card}>
      <Text color="textHead" style={{ flexShrink: 1 }} variant="body-l">
        {title}
      </Text>
      <ButtonDelete
        accessibilityLabel={title}
        disabled={isLoading}
        onPress={onPress}
        size="s"
        style={{ height: 32, paddingHorizontal: 0, width: 32 }}
        testID="RemoveAllSessionsSectionRemove"
      >
        <ButtonDelete.Icon Icon={Trash} size={16} />
      </ButtonDelete>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    flexDirection: 'row',
    gap: SPACE.m,
    justifyContent: 'space-between',
    padding: SPACE.l,
    ...theme.shadow.s,
  },
}));
