/*
 * Validates the offer's two forms: the amount to freeze a rate for, and the card code on
 * confirming. The limits travel among the form's values beside the amount, so the schema fetches
 * nothing and judges by the limits it is handed. Amounts stay text and become decimals only for
 * the comparison.
 */
import { z } from 'zod';
import { requiredKey } from '#/shared/designSystem/components/formHeadless/formRequired';
import {
  validationLatin,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';

export const RFQ_FIAT_PRECISION = 2;

const freezeValues = z.object({
  amount: z.string(),
  cryptoTicker: z.string(),
  fiatTicker: z.string(),
  maxAmount: z.string().optional(),
  minAmount: z.string().optional(),
});

/**
 * Returns the first problem found. With limits of 10 and 500, 9.99 is too little and 500.01 too
 * much, while 10 and 500 themselves pass.
 */
function amountProblem(values: z.infer<typeof freezeValues>): string | undefined {
  const { fiatTicker: ticker, maxAmount, minAmount } = values;
  const amount = convertDecimal(values.amount);
  // Catches text that is no number as well as zero and negative amounts, so the comparisons below
  // have a decimal to work on.
  if (!amount?.gt(0)) return t(requiredKey);
  // A limit that is missing leaves its side open.
  if (minAmount && amount.lt(minAmount))
    return t('validation.minAmount', { ticker, value: minAmount });
  if (maxAmount && amount.gt(maxAmount))
    return t('validation.maxAmount', { ticker, value: maxAmount });
  return undefined;
}

export const rfqFreezeFormSchema = freezeValues.superRefine((values, context) => {
  const message = amountProblem(values);
  // The path hangs the message on the amount field, although the limits take part in the check.
  if (message) context.addIssue({ code: 'custom', message, path: ['amount'] });
});

/**
 * When no code is required, `cvv` may be missing or hold any text.
 */
export function rfqConfirmFormSchema(isCvvRequired: boolean) {
  const cvv = z.string().optional();
  return z.object({
    cvv: isCvvRequired ? cvv.superRefine(validationNotEmpty).superRefine(validationLatin) : cvv,
  });
}
