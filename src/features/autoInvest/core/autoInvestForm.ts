// The values of the form that creates and edits a plan, and the requests that they become.

import { z } from 'zod';
import { type ConvertRates, convertRatesQuery } from '#/features/convert/core/api/convertRates';
import { ConvertDirection } from '#/shared/api/core/enums/marketEnums';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { type CurrencyCache, currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { isFieldEmpty } from '#/shared/designSystem/components/formHeadless/formRequired';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { AutoInvestParams } from './api/autoInvestPlans';
import { type AutoInvestInterval, DayOfWeek } from './autoInvestEnums';
import type { Schedule } from './autoInvestSchedule';

export type AutoInvestFormValues = {
  amount: string;
  giveCurrency: string;
  receiveCurrency: string;
  interval: AutoInvestInterval;
  time: Date;
  dayOfWeek: DayOfWeek;
  /** "1" to "28"; a plan that was made on a later day keeps it. */
  dayOfMonth: string;
  upperPrice: string;
  lowerPrice: string;
  iterations: string;
  name: string;
};

const required = z.string().superRefine(validationNotEmpty);

/** An empty limit means none, so one that can't be read must not pass for empty. */
const limit = z
  .string()
  .refine(
    (text) => isFieldEmpty(text) || convertDecimal(text)?.gt(0),
    'autoInvest.create.aboveZero',
  );

export const autoInvestCreateSchema = z.object({
  amount: required,
  giveCurrency: required,
  receiveCurrency: required,
  // A plan keeps one that the app doesn't offer.
  interval: z.string() as unknown as z.ZodType<AutoInvestInterval, AutoInvestInterval>,
  time: z.date(),
  dayOfWeek: z.enum(DayOfWeek),
  dayOfMonth: z.string(),
  upperPrice: limit,
  lowerPrice: limit,
  iterations: limit,
  name: z.string(),
});

/** What one purchase takes of the currency paid; at today's rates, where the amount is bought. */
export function autoInvestCost(
  amount: string,
  direction: ConvertDirection,
  rates: ConvertRates | undefined,
): string | undefined {
  if (direction === ConvertDirection.From) return amount;
  const price = convertDecimal(rates?.usdtPrice.from);
  if (!rates || !price?.gt(0)) return undefined;
  return convertDecimal(amount)?.times(rates.usdtPrice.to).div(price).toFixed();
}

/** A new plan's first purchase must be covered. What isn't known yet, the exchange judges. */
export function autoInvestNewSchema(direction: ConvertDirection) {
  return autoInvestCreateSchema.superRefine(
    ({ amount, giveCurrency, receiveCurrency }, context) => {
      const spot = queryGet(balanceSpotQuery());
      const rates = queryGet(convertRatesQuery({ from: giveCurrency, to: receiveCurrency }));
      const cost = convertDecimal(autoInvestCost(amount, direction, rates));
      if (!spot || !cost?.gt(spot[giveCurrency]?.available ?? 0)) return;
      context.addIssue({
        code: 'custom',
        message: 'validation.notEnoughBalance',
        path: ['amount'],
      });
    },
  );
}

export function isConvertFiatToFiat(
  giveCurrency: string,
  receiveCurrency: string,
  currencyCache: CurrencyCache | undefined,
): boolean {
  return [giveCurrency, receiveCurrency].every(
    (ticker) => currencyCacheGetMeta(currencyCache, ticker)?.isFiat,
  );
}

export function autoInvestFormValues(
  params: Omit<AutoInvestParams, 'direction' | 'interval'>,
  schedule: Schedule,
): AutoInvestFormValues {
  return {
    ...schedule,
    dayOfMonth: String(schedule.dayOfMonth),
    amount: params.amount,
    giveCurrency: params.giveCurrency,
    receiveCurrency: params.receiveCurrency,
    upperPrice: params.upperPrice ?? '',
    lowerPrice: params.lowerPrice ?? '',
    iterations: params.iterationsNum ?? '',
    name: params.name ?? '',
  };
}

export function autoInvestFormSchedule(values: AutoInvestFormValues): Schedule {
  const { interval, time, dayOfWeek, dayOfMonth } = values;
  return { interval, time, dayOfWeek, dayOfMonth: Number(dayOfMonth) };
}

/** Empty fields stay out. */
export function autoInvestFormParams(
  values: AutoInvestFormValues,
  direction: ConvertDirection,
): AutoInvestParams {
  const { amount, giveCurrency, receiveCurrency, interval } = values;
  const optional = {
    name: values.name,
    upperPrice: values.upperPrice,
    lowerPrice: values.lowerPrice,
    iterationsNum: values.iterations,
  };
  return {
    amount,
    direction,
    giveCurrency,
    interval,
    receiveCurrency,
    ...Object.fromEntries(Object.entries(optional).filter(([, text]) => !isFieldEmpty(text))),
  };
}
