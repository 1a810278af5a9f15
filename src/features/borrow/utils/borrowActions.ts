/*
 * Moves the navigation stack when a loan has ended or when the user asks for the list of loans.
 */
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsHidden } from '#/shared/other/features/featureStatus';
import type { BorrowTab } from '../core/borrowEnums';

/** Back from there leads past the screens of the loan, which is no more. */
export function borrowSuccessOpen(navigation: StackNavigation): void {
  navigationWithReset(navigation, { from: 'BorrowActiveDetails', to: 'BorrowSuccess' });
}

export function borrowNavigateToList(
  navigation: StackNavigation,
  features: FeatureMap,
  tab: BorrowTab,
): void {
  // popTo names the Borrow route, so it runs only while the feature is not hidden. A hidden
  // feature gets one plain step back, and tab is then ignored.
  if (featureIsHidden(features.borrow)) navigation.goBack();
  else navigation.popTo('Borrow', { tab });
}
