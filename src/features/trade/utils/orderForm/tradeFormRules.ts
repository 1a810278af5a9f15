/*
 * Checks the entered texts of an order before it is sent. One table names the priced fields that
 * each kind of order needs, and its keys also define the kinds that can be checked. Faults come
 * back as translation keys by field.
 */
import {
  isFieldEmpty,
  requiredKey,
} from '#/shared/designSystem/components/formHeadless/formRequired';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { TradeFormOrderType } from '../../core/order/tradeOrderEnums';
import type { TradeFormValues } from './TradeFormValues';

type Field = keyof TradeFormValues;

const PRICED: readonly Field[] = ['price', 'total'];
/**
 * `satisfies` checks the field names while keeping the exact keys, from which `TradeFormKind` is
 * derived; an annotation would widen them.
 */
const REQUIRED = {
  [TradeFormOrderType.LimitSimple]: PRICED,
  [TradeFormOrderType.LimitAdvanced]: PRICED,
  [TradeFormOrderType.Market]: [],
  [TradeFormOrderType.Oco]: ['activationPrice', ...PRICED, 'stopLimitPrice'],
  [TradeFormOrderType.StopLimit]: ['activationPrice', ...PRICED],
  [TradeFormOrderType.StopMarket]: ['activationPrice'],
} as const satisfies { [Type in TradeFormOrderType]?: readonly Field[] };

/** The kinds of order that a form can place. */
export type TradeFormKind = keyof typeof REQUIRED;

/**
 * Stops at the first fault: an empty value is "required", "1,5x" is "numeric", and "0" is
 * "aboveZero" unless `mayBeZero` is set.
 */
function faultOfNumber(value: unknown, mayBeZero: boolean): string | undefined {
  if (isFieldEmpty(value)) return requiredKey;
  const number = convertDecimal(String(value));
  if (!number) return 'validation.numeric';
  return mayBeZero || number.greaterThan(0) ? undefined : 'validation.aboveZero';
}

/** The exchange takes a guard of "0" for none, which only an empty field means. */
export function tradeFormGuardIsValid(text: string): boolean {
  return text === '' || Boolean(convertDecimal(text)?.greaterThan(0));
}

/** What keeps an order from being sent, by field. */
export function tradeFormFaults(
  type: TradeFormKind,
  values: TradeFormValues,
): Record<string, string[]> | undefined {
  const numbers: readonly Field[] = ['amount', 'amountPercent', ...REQUIRED[type]];
  // An OCO request carries no guards, so their texts can't hold it back.
  const guards = type === TradeFormOrderType.Oco ? [] : (['stopLoss', 'takeProfit'] as const);
  // A best price is the exchange's to find.
  const mayBeZero = (name: Field) =>
    name === 'amountPercent' || (values.bboType !== undefined && PRICED.includes(name));
  const faults = [
    ...numbers.map((name) => [name, faultOfNumber(values[name], mayBeZero(name))]),
    ...guards.map((name) => [
      name,
      tradeFormGuardIsValid(values[name] ?? '') ? undefined : 'validation.aboveZero',
    ]),
  ].filter(([, fault]) => fault);
  // Callers get undefined, not an empty object, when the order can go.
  if (faults.length === 0) return undefined;
  return Object.fromEntries(faults.map(([name, fault]) => [name, [fault]]));
}
