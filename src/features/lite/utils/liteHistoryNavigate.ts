/*
 * Reports the press on a history button and then opens the LiteHistory screen. Both calls get the
 * same category, so the report names the one that is asked for.
 */
import {
  type LiteCaptureHistoryButtonSource,
  liteCaptureHistoryButtonClick,
} from '#/shared/appMode/liteCapture';
import type { LiteHistoryCategory } from '#/shared/appMode/liteHistoryTarget';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** Opens the lite history on a category, for a history button. */
export function liteHistoryNavigate(
  navigation: StackNavigation,
  category: LiteHistoryCategory,
  source: LiteCaptureHistoryButtonSource,
): void {
  liteCaptureHistoryButtonClick({ category, source });
  navigation.navigate('LiteHistory', { category });
}
