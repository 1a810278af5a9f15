import { z } from 'zod';
import { transactionDescriptionValidate } from '#/shared/currency/description/transactionDescription';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { QuickTransferSettings } from './quickTransferRecords';

const DECIMALS_MAX = 8;

const required = z.string().superRefine(validationNotEmpty);

/** `id` is the recipient's. */
export const quickTransferForm = z.object({
  amount: required,
  currency: required,
  id: required,
  message: z.string().superRefine(transactionDescriptionValidate),
});

type Typed = {
  value: string;
  /** Of the currency, in the stable coin. */
  rate: number;
  /** The value is in the stable coin. */
  isEquivalent: boolean;
  /** Of the currency. */
  decimals?: number;
};

/** The amount and its worth in the stable coin, from whichever of them was typed. */
export function quickTransferRecalculate({
  decimals = DECIMALS_MAX,
  isEquivalent,
  rate,
  value,
}: Typed) {
  const number = convertDecimal(value);
  if (!isEquivalent) {
    const equivalent = number?.times(rate).toDecimalPlaces(DECIMALS_MAX).toFixed();
    return { amount: value, equivalent: equivalent ?? '' };
  }
  const amount = rate === 0 ? undefined : number?.div(rate);
  return {
    amount: amount?.toDecimalPlaces(Math.min(decimals, DECIMALS_MAX)).toFixed() ?? '0',
    equivalent: value,
  };
}

export function getDepositLimitStatus(
  record: QuickTransferSettings | undefined,
  threshold = 0.95,
): 'exceeded' | 'none' | 'warning' {
  const limit = convertDecimal(record?.limit);
  const reached = convertDecimal(record?.reached);
  if (!limit?.gt(0) || !reached) return 'none';
  if (reached.gte(limit)) return 'exceeded';
  return reached.gte(limit.times(threshold)) ? 'warning' : 'none';
}
