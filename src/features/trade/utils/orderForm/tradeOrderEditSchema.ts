/*
 * Validates the form that changes an existing order. The base schema lets each field be absent,
 * and `tradeOrderEditSchemaFor` tightens it by what the given order has.
 */
import { z } from 'zod';
import {
  numericOrEmpty,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import {
  tradeOrderHasActivation,
  tradeOrderHasPrice,
} from '../../core/order/placement/tradeOrderEditSubmit';
import type { TradeOrder } from '../../core/order/TradeOrder';
import { Side } from '../../core/Side';

const decimal = numericOrEmpty.optional();
/**
 * Refines the already optional schema, so that an absent value reaches the check as well as an
 * empty one.
 */
const required = decimal.superRefine(validationNotEmpty);

export const tradeOrderEditFormSchema = z.object({
  activationPrice: decimal,
  amount: decimal,
  price: decimal,
  side: z.enum(Side).optional(),
  total: decimal,
});

/** What the change of this order will say must be there: an emptied amount is no amount. */
export function tradeOrderEditSchemaFor(order: TradeOrder) {
  // `side` and `total` keep their optional rules.
  return tradeOrderEditFormSchema.extend({
    activationPrice: tradeOrderHasActivation(order) ? required : decimal,
    amount: required,
    price: tradeOrderHasPrice(order) ? required : decimal,
  });
}
