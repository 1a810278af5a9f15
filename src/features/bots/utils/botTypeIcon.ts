/*
 * Picks the icon of a bot type: rows for the spot grid, a rising line for any other.
 */
import Rows3 from 'lucide-react-native/icons/rows-3';
import TrendingUp from 'lucide-react-native/icons/trending-up';
import { BotType } from '#/shared/api/core/enums/botEnums';
import type { IconDrawing } from '#/shared/designSystem';

export function botTypeIcon(type: BotType): IconDrawing {
  return type === BotType.SpotGrid ? Rows3 : TrendingUp;
}
