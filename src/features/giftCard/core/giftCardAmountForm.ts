/*
 * Validates the face value of a gift card. `giftCardAmountLimits` turns a brand's prices into
 * bounds and a ticker, which sit among the form's values beside `amount`, so the schema can
 * compare them without knowing the brand.
 */
import { z } from 'zod';
import {
  numeric,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { toNumber } from '#/shared/other/core/toNumber';
import type { GiftCardBrand } from './api/giftCardCatalogue';

export type GiftCardAmountForm = { amount: string; min?: number; max?: number; ticker: string };

export const schema = z
  .object({
    amount: numeric,
    min: z.number().optional(),
    max: z.number().optional(),
    ticker: z.string().superRefine(validationNotEmpty),
  })
  .superRefine(({ amount, max, min, ticker }, context) => {
    const refuse = (message: string) =>
      context.addIssue({ code: 'custom', message, path: ['amount'] });
    // At most one message is given, the first that applies. "0.00" isn't caught as missing, but
    // falls below a `min` of 5.
    if (!amount || amount === '0') refuse('validation.required');
    else if (max !== undefined && toNumber(amount) > max)
      refuse(t('validation.maxAmount', { ticker, value: max }));
    else if (min !== undefined && toNumber(amount) < min)
      refuse(t('validation.minAmount', { ticker, value: min }));
  });

/** A fixed value is never out of range. */
export function giftCardAmountLimits({
  currency: ticker,
  prices: { amounts, high, low },
}: Pick<GiftCardBrand, 'currency' | 'prices'>) {
  if (amounts.length > 0) return { ticker, min: 0, max: Number.MAX_SAFE_INTEGER };
  // A missing bound leaves its side open: `low` "5" alone gives a `min` of 5 and no `max`.
  return { ticker, min: low ? toNumber(low) : undefined, max: high ? toNumber(high) : undefined };
}
