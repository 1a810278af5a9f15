import type { Action } from '#/shared/action/actionRun';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { navigationResetAbove } from '#/shared/navigation/utils/navigationWithReset';
import type { CodeRecord } from '../core/api/codes';
import { codesFilterOnRestore } from '../core/codesFilter';

/** What every action on a code says when nobody knows its outcome. */
export function codesAction(): Action {
  return { whereToLook: t('codes.whereToLook') };
}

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
  return formatAmount(amount, { currency: ticker, currencyIsShown: true });
}
