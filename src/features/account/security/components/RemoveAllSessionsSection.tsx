import Trash from 'lucide-react-native/icons/trash-2';
import { View } from 'react-native';
import {
  ACCESSIBILITY_LABEL_NONE,
  ButtonDelete,
  ButtonIcon,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';

type RemoveAllSessionsSectionProps = { title: string; onPress: () => void; isLoading?: boolean };

/** Removes everything that the list below it shows. */
export function RemoveAllSessionsSection({
  title,
  onPress,
  isLoading = false,
}: RemoveAllSessionsSectionProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.card}>
      <Text style={{ flexShrink: 1 }} variant="body-l">
        {title}
      </Text>
      <ButtonIcon
        accessibilityLabel={ACCESSIBILITY_LABEL_NONE}
        Button={ButtonDelete}
        disabled={isLoading}
        Icon={Trash}
        onPress={onPress}
        size="s"
        style={{ height: 32, width: 32 }}
        testID="RemoveAllSessionsSectionRemove"
      />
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
