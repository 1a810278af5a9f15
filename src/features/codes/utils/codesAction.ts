import { captureEvent } from '#/shared/capture/core/captureRuntime';
import { formatMoney } from '#/shared/localization/formatAmount';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { navigationResetAbove } from '#/shared/navigation/utils/navigationWithReset';
import type { CodeRecord } from '../core/api/codes';
import { codesFilterOnRestore } from '../core/codesFilter';

/** Leaves whatever was done with a code for a fresh list. */
export function codesListReturn(navigation: StackNavigation): void {
  if (navigation.getState().routes.some(({ name }) => name === 'Tabs')) {
    navigationResetAbove(navigation, { anchors: ['Tabs'], to: 'Codes' });
  } else {
    navigation.navigate('Codes');
  }
}

/** After an unknown outcome: a filter that hid the code would read as "nothing happened". */
export function codesListShowAll(navigation: StackNavigation): void {
  codesFilterOnRestore();
  codesListReturn(navigation);
}

export function codesDeactivateClicked(): void {
  captureEvent('mobile_codes_deactivate_click');
}

export function codeAmountFormat({
  amount,
  ticker,
}: Pick<CodeRecord, 'amount' | 'ticker'>): string {
  return formatMoney(amount, ticker);
}
