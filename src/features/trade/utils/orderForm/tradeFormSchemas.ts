import { z } from 'zod';
import {
  numericOrEmpty,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { TradeFormBboType } from '../../core/order/TradeFormBboType';
import { TradeFormLimitFlag } from '../../core/order/TradeFormLimitFlag';

const decimal = numericOrEmpty.optional().superRefine(validationNotEmpty);
const decimalOrEmpty = numericOrEmpty.optional();
const percent = z.number().optional().superRefine(validationNotEmpty);
const flag = z.boolean().optional();

const guards = { stopLoss: decimalOrEmpty, takeProfit: decimalOrEmpty };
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
