// The rules of the forms that make a sub-account and move its funds.
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { SubAccountTransferDirection } from '../api/subAccount/subAccountFunds';

export type SubAccountCreateValues = {
  alias: string;
  email: string;
  isUseEmail: boolean;
  kycShare?: boolean;
  terms?: boolean;
};

/** A sub-account without a login of its own has nobody who could verify it. */
export function subAccountDraft({ alias, email, isUseEmail, kycShare }: SubAccountCreateValues) {
  return {
    alias,
    email: isUseEmail ? email : undefined,
    shareKyc: !isUseEmail || (kycShare ?? true),
  };
}

export type SubAccountTransferValues = {
  /** The sub-account's `userId`. */
  accountId: string;
  amount: string;
  direction: SubAccountTransferDirection;
  ticker: string;
};

/** The key of what is wrong with an amount. While `available` isn't known, the exchange decides. */
export function subAccountTransferAmountError(text: string, available: string | undefined) {
  const amount = convertDecimal(text);
  if (!amount?.gt(0)) return 'screen.subacc.transfer.amountRequired';
  return available !== undefined && amount.gt(available)
    ? 'validation.notEnoughBalance'
    : undefined;
}

export function subAccountTransferBody(values: SubAccountTransferValues, mainExternalId: string) {
  const { accountId, direction, ticker } = values;
  const amount = convertDecimal(values.amount)?.toFixed() ?? values.amount;
  return direction === 'fromMain'
    ? { amount, from: mainExternalId, ticker, to: accountId }
    : { amount, from: accountId, ticker, to: mainExternalId };
}
