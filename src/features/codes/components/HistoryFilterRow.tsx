/*
 * Draws a pressable row with a name at the start and the chosen value and a chevron at the end; it
 * keeps no state and leaves the press to the caller.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { StyleProp, ViewStyle } from 'react-native';
import { Icon, Pressable, RADIUS, SPACE, Styles, Text, useStyles } from '#/shared/designSystem';

type HistoryFilterRowProps = {
  name: string;
  value: string;
  required?: boolean;
  /**
   * Reaches Pressable through the rest props, as testID does. A prop added to this type goes there
   * too, unless it is destructured first.
   */
  onPress: () => unknown;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One line of a filter screen: what it filters by, and the present choice. */
export function HistoryFilterRow({
  name,
  required = false,
  style,
  value,
  ...pressable
}: HistoryFilterRowProps) {
  const styles = useStyles(sheet);
  return (
    <Pressable {...pressable} style={[styles.row, style]}>
      <Text style={styles.name} variant="body-l">
        {required ? `${name}*` : name}
      </Text>
      <Text color="textHead" numberOfLines={1} variant="body-l">
        {value}
      </Text>
      <Icon color="iconSecondary" Icon={ChevronRight} size={16} />
    </Pressable>
  );
}

/**
 * The name takes the free width and so pushes the value and the chevron to the far edge.
 */
const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    gap: SPACE.s,
    height: 40,
    marginVertical: SPACE.xs,
    paddingEnd: SPACE.m,
  },
  name: { flexGrow: 1, marginStart: SPACE.l },
}));
