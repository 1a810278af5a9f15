/*
 * Describes how the close of a plan is reported once its work is done. The work must give the
 * returned amount as a string, since both the message and the success screen are made from it.
 */
import type { Action } from '#/shared/action/actionRun';
import { balanceHide } from '#/shared/currency/balance/useBalanceHidden';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { EarnFilterTabs } from '../core/EarnFilterTabs';

/** What is told of a plan's close, whose work gives the amount that has come back. */
export function useEarnCloseAction(ticker: string, type: EarnFilterTabs): Action<string> {
  const navigation = useNavigation();
  return {
    whereToLook: t('earn.whereToLook'),
    doneText: (amount) =>
      t('earn.closeSuccess.title', { amount: balanceHide(formatMoney(amount, ticker)) }),
    leadsTo: 'EarnClosePlanSuccess',
    // `replace` drops the current screen, so going back doesn't return to it.
    onDone: (amount) => navigation.replace('EarnClosePlanSuccess', { amount, ticker, type }),
  };
}
