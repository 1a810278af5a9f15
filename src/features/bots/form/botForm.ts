// What the forms of both kinds of bot hold, and the rules that they share.
import type { UseFormReturn } from 'react-hook-form';
import { z } from 'zod';
import {
  BotCreationType,
  BotDirectionType,
  BotGridDistribution,
  BotReinvestType,
  BotRiskLevel,
} from '#/shared/api/core/enums/botEnums';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { balanceMainSpendable } from '#/shared/currency/balance/balanceMain';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { BotSpotDcaPreviewRequest } from '../core/api/botSpotDca';
import type { BotReinvest, BotSpotDcaDetails, BotSpotGridDetails } from '../core/bot';

const text = z.string().optional();

/** The names are those of the requests, so that a refusal finds its input. */
const botFormShape = z.object({
  market: text,
  /** In the market's money currency, as are the orders and the prices. */
  amount: text,
  startPrice: text,
  /** Prices for a grid, percentages for a DCA bot. */
  stopLoss: text,
  takeProfit: text,

  minPrice: text,
  maxPrice: text,
  ordersQuantity: text,

  initialOrder: text,
  safetyOrder: text,
  maxSafetyOrders: text,
  priceSteps: text,
  amountMultiplier: text,
  orderMultiplier: text,
  /** The number of cycles. */
  stopExecution: text,

  reinvestType: z.enum(BotReinvestType).optional(),
  directionType: z.enum(BotDirectionType).or(z.literal('')).optional(),
  distributionType: z.enum(BotGridDistribution).or(z.literal('')).optional(),
  /** These three were taken over from a proposal: another one brings its own. */
  isReinvestProposed: z.boolean().optional(),

  /** The tab in front of a new bot's form, and the level of its proposal. */
  strategyType: z.enum(BotCreationType).optional(),
  riskLevel: z.enum(BotRiskLevel).optional(),

  /** The currency of an addition to a grid, and the least of it. */
  ticker: text,
  minInvestAmount: text,
});

export type BotFormValues = z.infer<typeof botFormShape>;
export type BotFormField = keyof BotFormValues;
export type BotForm = UseFormReturn<BotFormValues>;

/** The message for each field that has a fault. */
type Faults = Partial<Record<BotFormField, string | false | undefined>>;

export function botSchemaMake(faultsOf: (values: BotFormValues) => Faults) {
  return botFormShape.superRefine((values, context) => {
    for (const [field, message] of Object.entries(faultsOf(values))) {
      if (message) context.addIssue({ code: 'custom', message, path: [field] });
    }
  });
}

export type BotSchema = ReturnType<typeof botSchemaMake>;

/** What is missing or no number counts as 0. */
export function decimalOf(value: string | number | undefined): Decimal {
  return convertDecimal(value) ?? new Decimal(0);
}

export const isPositive = (value: string | undefined) => decimalOf(value).gt(0);
export const isWhole = (value: string | undefined) => convertDecimal(value)?.isInteger() ?? false;

export function positiveFault(value: string | undefined) {
  return !isPositive(value) && t('bots.validation.cannotBeEmptyOrZero');
}

export function countFault(value: string | undefined) {
  return positiveFault(value) || (!isWhole(value) && t('bots.validation.mustBeNumber'));
}

export function rangeIsValid({ maxPrice, minPrice }: BotFormValues): boolean {
  return decimalOf(minPrice).lt(decimalOf(maxPrice));
}

export function rangeFaults(values: BotFormValues): Faults {
  return {
    minPrice: positiveFault(values.minPrice),
    maxPrice:
      positiveFault(values.maxPrice) ||
      (!rangeIsValid(values) && t('validation.invalidPriceRange')),
  };
}

/** Reads the cache alone: the screen loads the main balance. Until that is there, the exchange judges. */
export function balanceFault(amount: string | undefined, ticker: string | undefined) {
  const balances = queryGet(balanceMainQuery());
  if (!balances) return false;
  const available = balanceMainSpendable(balances[ticker ?? '']);
  return decimalOf(amount).gt(available) && t('validation.notEnoughBalance');
}

export function fieldOrNull(value: string | undefined): string | null {
  return value || null;
}

export function countOf(value: string | undefined): number | undefined {
  return value ? Number(value) : undefined;
}

type Filled<Fields> = { [Name in keyof Fields]?: Exclude<Fields[Name], '' | undefined> };

/** Without the fields that are empty. */
export function filled<const Fields extends object>(fields: Fields): Filled<Fields> {
  const entries = Object.entries(fields).filter(([, value]) => value !== undefined && value !== '');
  return Object.fromEntries(entries) as Filled<Fields>;
}

export function botFormSet(form: BotForm, values: BotFormValues): void {
  for (const [name, value] of Object.entries(values)) form.setValue(name as BotFormField, value);
}

export function clearFormFields(names: readonly BotFormField[], form: BotForm, value = ''): void {
  for (const name of names) form.setValue(name, value);
}

export const REINVEST_FIELDS = [
  'reinvestType',
  'directionType',
  'distributionType',
  'isReinvestProposed',
] as const;

export function reinvestValues(reinvest?: BotReinvest | null): BotFormValues {
  return {
    reinvestType: reinvest?.mode,
    directionType: reinvest?.direction ?? '',
    distributionType: reinvest?.distribution ?? '',
    isReinvestProposed: false,
  };
}

export function reinvestOf(values: BotFormValues): BotReinvest {
  return {
    mode: values.reinvestType ?? BotReinvestType.Off,
    ...filled({ direction: values.directionType, distribution: values.distributionType }),
  };
}

export function reinvestOrNull(values: BotFormValues): BotReinvest | null {
  const reinvest = reinvestOf(values);
  return reinvest.mode === BotReinvestType.Off ? null : reinvest;
}

/** The values of an empty form, or of one that starts from a bot. */
export function botSpotGridDefaultValues(bot?: BotSpotGridDetails): BotFormValues {
  const parameters = bot?.parameters;
  return {
    amount: bot?.investedAmount ?? '',
    market: bot?.market,
    minPrice: parameters?.minPrice ?? '',
    maxPrice: parameters?.maxPrice ?? '',
    ordersQuantity: String(parameters?.ordersQuantity ?? ''),
    startPrice: parameters?.startPrice ?? '',
    stopLoss: parameters?.stopLoss ?? '',
    takeProfit: parameters?.takeProfit ?? '',
    ...reinvestValues(bot?.reinvest),
  };
}

export function botSpotDcaDefaultValues(bot?: BotSpotDcaDetails): BotFormValues {
  const parameters = bot?.parameters;
  // A bot without safety orders reports zeros for them, which no form takes.
  const safety = parameters?.maxSafetyOrders ? parameters : undefined;
  return {
    amount: bot?.investedAmount ?? '',
    market: bot?.market,
    takeProfit: parameters?.takeProfit ?? '',
    initialOrder: parameters?.initialOrder ?? '',
    safetyOrder: safety?.safetyOrder ?? '',
    maxSafetyOrders: String(safety?.maxSafetyOrders ?? ''),
    priceSteps: safety?.priceSteps ?? '',
    amountMultiplier: safety?.amountMultiplier ?? '',
    orderMultiplier: safety?.orderMultiplier ?? '',
    startPrice: parameters?.startPrice ?? '',
    stopExecution: String(parameters?.stopExecution ?? ''),
    stopLoss: parameters?.stopLoss ?? '',
    ...reinvestValues(bot?.reinvest),
  };
}

/** Nothing while the values can't be asked about. */
export function botSpotDcaParamsFromForm(
  values: BotFormValues,
): BotSpotDcaPreviewRequest | undefined {
  const { initialOrder, market, maxSafetyOrders, takeProfit } = values;
  if (!market || !takeProfit || !initialOrder) return undefined;
  if (maxSafetyOrders && !isWhole(maxSafetyOrders)) return undefined;
  const { amountMultiplier, orderMultiplier, priceSteps, safetyOrder, startPrice, stopLoss } =
    values;
  return {
    initialOrder,
    market,
    takeProfit,
    ...filled({
      amountMultiplier,
      maxSafetyOrders: countOf(maxSafetyOrders),
      orderMultiplier,
      priceSteps,
      safetyOrder,
      startPrice,
      stopLoss,
    }),
  };
}
