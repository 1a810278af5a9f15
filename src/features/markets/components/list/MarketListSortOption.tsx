/*
 * Draws one radio row of the sort choice: an optional icon, the label, a tick when selected and
 * whatever the parent adds, such as the direction arrow. It holds no state and reports a press
 * through onSelect. A further control can stand at the end, beside the pressable part and not
 * within it.
 */
import Check from 'lucide-react-native/icons/check';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icon, Pressable, Styles, Text, useStyles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type MarketListSortKey, marketListSortKeyLabel } from '../../core/list/MarketListSort';
import { marketListSortKeyIcon } from './marketListSortKeyIcon';

type MarketListSortOptionProps = {
  /**
   * Absent for the option that sorts by nothing; the label, the icon and the testID each allow for
   * that.
   */
  sortKey?: MarketListSortKey;
  isSelected: boolean;
  onSelect: () => void;
  children?: ReactNode;
  /** A control of its own at the end of the row. */
  aside?: ReactNode;
};

export function MarketListSortOption({
  sortKey,
  isSelected,
  onSelect,
  children,
  aside,
}: MarketListSortOptionProps) {
  const styles = useStyles(sheet);
  // Capitalised because JSX takes a lower-case name for a built-in element. It may be empty, and
  // then no icon is drawn.
  const Drawing = marketListSortKeyIcon(sortKey);
  // The aside is a sibling of the Pressable, so pressing it doesn't also select the option, which
  // in the sort modal would close it.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="radio"
        aria-checked={isSelected}
        isControl
        onPress={onSelect}
        style={styles.option}
        testID={`Markets/sort/option/${sortKey ?? 'userOrder'}`}
      >
        {Drawing && <Icon Icon={Drawing} color="iconSecondary" size={20} />}
        <Text color="textHead" numberOfLines={1} style={styles.label}>
          {marketListSortKeyLabel(sortKey, t)}
        </Text>
        {isSelected && <Icon Icon={Check} color="link" size={20} />}
        {children}
      </Pressable>
      {aside && <View style={styles.aside}>{aside}</View>}
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  row: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 8,
    flexDirection: 'row',
  },
  option: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: 8,
    height: 40,
    paddingHorizontal: 12,
  },
  label: { flex: 1 },
  aside: { paddingRight: 12 },
}));
