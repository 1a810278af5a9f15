/*
 * Draws a sort's direction as an arrow and labels it in words for screen readers, since the
 * drawing alone would tell them nothing.
 */
import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import { Icon } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { SortDirection } from '#/shared/other/core/sortDirection';
import { type MarketListSort, marketListSortDirectionKey } from '../../core/list/MarketListSort';

/** Down while the greatest stand at the top. */
export function MarketListSortArrow({ sort }: { sort: MarketListSort }) {
  // Any direction but GreatestFirst points up.
  const isDown = sort.direction === SortDirection.GreatestFirst;
  return (
    <Icon
      Icon={isDown ? ArrowDown : ArrowUp}
      accessibilityLabel={t(marketListSortDirectionKey(sort))}
      color="iconSecondary"
      size={16}
    />
  );
}
