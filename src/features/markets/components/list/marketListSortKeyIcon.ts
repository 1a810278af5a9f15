/*
 * Picks the icon for a sort key of the market list from a fixed table.
 */
import ArrowDownAZ from 'lucide-react-native/icons/arrow-down-a-z';
import ChartNoAxesColumn from 'lucide-react-native/icons/chart-no-axes-column';
import CircleDollarSign from 'lucide-react-native/icons/circle-dollar-sign';
import ListOrdered from 'lucide-react-native/icons/list-ordered';
import Percent from 'lucide-react-native/icons/percent';
import type { IconDrawing } from '#/shared/designSystem';
import { MarketListSortKey } from '../../core/list/MarketListSort';

/**
 * Keyed by plain strings, so a sort key without an entry still compiles and its lookup gives
 * undefined.
 */
const ICONS: Readonly<Record<string, IconDrawing>> = {
  [MarketListSortKey.Change]: Percent,
  [MarketListSortKey.FundingRate]: Percent,
  [MarketListSortKey.Name]: ArrowDownAZ,
  [MarketListSortKey.Price]: CircleDollarSign,
  [MarketListSortKey.Volume]: ChartNoAxesColumn,
};

export function marketListSortKeyIcon(
  key: MarketListSortKey | null | undefined,
): IconDrawing | undefined {
  // No key at all gets the general list icon, so undefined comes back just for a key that the
  // table lacks.
  return key ? ICONS[key] : ListOrdered;
}
