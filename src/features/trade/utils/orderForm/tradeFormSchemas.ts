import { z } from 'zod';
import {
  numericOrEmpty,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { TradeFormBboType, TradeFormLimitFlag } from '../../core/order/tradeOrderEnums';

const decimal = numericOrEmpty.optional().superRefine(validationNotEmpty);
const percent = z.number().optional().superRefine(validationNotEmpty);
const flag = z.boolean().optional();

/** The exchange takes a guard of "0" for none, which only an empty field means. */
export const tradeFormPositiveOrEmpty = z
  .string()
  .refine((text) => text === '' || convertDecimal(text)?.greaterThan(0), 'trade.form.aboveZero');

const guard = tradeFormPositiveOrEmpty.optional();
const guards = { stopLoss: guard, takeProfit: guard };
const size = { amount: decimal, amountPercent: percent };
const priced = { bboType: z.enum(TradeFormBboType).optional(), price: decimal, total: decimal };

export const tradeFormLimitSchema = z.object({
  ...size,
  ...priced,
  ...guards,
  flag: z.enum(TradeFormLimitFlag).optional(),
});

export const tradeFormMarketSchema = z.object({ ...size, ...guards, isStock: flag });

export const tradeFormStopLimitSchema = z.object({
  activationPrice: decimal,
  ...size,
  ...priced,
  ...guards,
});

export const tradeFormStopMarketSchema = z.object({ activationPrice: decimal, ...size, ...guards });

export const tradeFormOcoSchema = z.object({
  activationPrice: decimal,
  ...size,
  price: decimal,
  reduceOnly: flag,
  stopLimitPrice: decimal,
  total: decimal,
});
