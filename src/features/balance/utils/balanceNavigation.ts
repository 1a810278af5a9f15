import { isLiteMode } from '#/shared/appMode/isLiteMode';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import type { BalanceViewType } from '../core/balanceView';

/** Goes back to the balance tab; that of the lite presentation has no views. */
export function balancePopTo(navigation: StackNavigation, params?: { type?: BalanceViewType }) {
  if (isLiteMode()) navigation.popTo('Tabs', { screen: 'LiteBalance' });
  else navigation.popTo('Tabs', { screen: 'Balance', params });
}

export const balanceNavigateTo = balancePopTo;
