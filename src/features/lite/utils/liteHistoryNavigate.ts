import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import type { LiteHistoryCategory } from '../core/liteHistoryTarget';
import {
  type LiteCaptureHistoryButtonSource,
  liteCaptureHistoryButtonClick,
} from './analytics/liteCapture';

/** Opens the lite history on a category, for a history button. */
export function liteHistoryNavigate(
  navigation: StackNavigation,
  category: LiteHistoryCategory,
  source: LiteCaptureHistoryButtonSource,
): void {
  liteCaptureHistoryButtonClick({ category, source });
  navigation.navigate('LiteHistory', { category });
}
