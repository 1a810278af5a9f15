// What both kinds of bot read from a request, and the units that they count in: prices are ticks
// and amounts of stock are steps, as in the books; money is a decimal.
import type { BotReinvest } from '#/features/bots/core/bot';
import {
  BotDirectionType,
  BotGridDistribution,
  BotReinvestType,
  BotType,
} from '#/shared/api/core/enums/botEnums';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { failField } from '../../engine/fail';
import { amountRead } from '../../engine/ledger';
import { unitsFloor, unitsText } from '../../engine/market/units';
import type { Market } from '../../engine/markets';
import { feesOf } from '../../engine/trading/fees';

export type Body = Record<string, unknown>;

export const ZERO = new Decimal(0);
export const RATIO_DECIMALS = 6;

/** With these two, every count of ticks and steps stays an exact number. */
const MONEY_MOST = 100_000_000;
export const PRICE_REACH = 50;

/** The arithmetic of one spot market. Plans count with the full fee; a discount is left over. */
export class Venue {
  readonly fee: Decimal;
  /** Of an amount of the money currency. */
  readonly moneyDecimals: number;
  /** What a step costs at the price of a tick, without and with the fee. */
  private readonly unit: Decimal;
  private readonly unitWithFee: Decimal;

  constructor(
    private readonly exchange: Exchange,
    readonly market: Market,
  ) {
    this.fee = new Decimal(feesOf(market).takerFee);
    this.moneyDecimals = exchange.currencies.find(
      ({ ticker }) => ticker === market.money,
    )!.precision;
    this.unit = exchange.trading.collateral.money(market, 1, 1);
    this.unitWithFee = this.unit.times(this.fee.plus(1));
  }

  static read(exchange: Exchange, name: unknown): Venue {
    const market = exchange.markets.find(name);
    if (market?.kind !== 'spot') return failField('market', 'Choose a spot market');
    if (!exchange.markets.floor(market).isOpen) failField('market', 'The market is closed');
    return new Venue(exchange, market);
  }

  lastPrice(): number {
    return this.exchange.trading.collateral.mark(this.market);
  }

  worth(price: number, amount: number): Decimal {
    return this.unit.times(price).times(amount);
  }

  /** Of a purchase, with its fee. */
  cost(price: number, amount: number): Decimal {
    return this.unitWithFee.times(price).times(amount);
  }

  /** The steps that so much money pays for, with their fee. */
  affordable(price: number, money: Decimal): number {
    return Math.max(0, money.div(this.cost(price, 1)).floor().toNumber());
  }

  priceText = (price: number) => unitsText(price, this.market.moneyPrecision);
  amountText = (amount: number) => unitsText(amount, this.market.stockPrecision);
  moneyText = (money: Decimal) => money.toDecimalPlaces(this.moneyDecimals).toFixed();

  /** For sentences: "12.5 USDT". */
  moneyWords = (money: Decimal) => `${this.moneyText(money)} ${this.market.money}`;
  priceWords = (price: number) => `${this.priceText(price)} ${this.market.money}`;

  moneyRead(value: unknown, field: string): Decimal {
    const money = decimalRead(value, field, this.moneyDecimals);
    return this.moneyCheck(money, field);
  }

  moneyCheck(money: Decimal, field: string): Decimal {
    return money.gt(MONEY_MOST) ? failField(field, 'This is more than a bot can invest') : money;
  }

  priceRead(value: unknown, field: string): number {
    const { moneyPrecision } = this.market;
    const price = unitsFloor(decimalRead(value, field, moneyPrecision), moneyPrecision);
    const last = this.lastPrice();
    const isFar = price > last * PRICE_REACH || price < last / PRICE_REACH;
    return isFar ? failField(field, 'This is too far from the market price') : price;
  }

  /** Null for a field that is left out, empty or null. */
  optionalPriceRead(value: unknown, field: string): number | null {
    return isBlank(value) ? null : this.priceRead(value, field);
  }
}

export function isBlank(value: unknown): boolean {
  return value === undefined || value === null || value === '';
}

export function decimalRead(value: unknown, field: string, decimals: number): Decimal {
  const number = amountRead(value, field);
  if (number.decimalPlaces() > decimals) failField(field, `Use at most ${decimals} decimals`);
  return number;
}

export function countRead(value: unknown, field: string, least: number, most: number): number {
  const count = /^\d{1,9}$/.test(String(value)) ? Number(value) : Number.NaN;
  if (count >= least && count <= most) return count;
  return failField(field, `Enter a whole number from ${least} to ${most}`);
}

export function choiceRead<Choice>(value: unknown, field: string, choices: Choice[]): Choice {
  return (
    choices.find((choice) => choice === value) ?? failField(field, 'Choose one of the options')
  );
}

type ReinvestOptions = { direction?: BotDirectionType[]; distribution?: BotGridDistribution[] };

const { Both, Down, InitialOrder, Proportional, SafetyOrders, Up } = BotDirectionType;

/** The modes of each kind, with the options that they use; the first one is the usual one. */
const REINVEST_MODES: Record<BotType, Partial<Record<BotReinvestType, ReinvestOptions>>> = {
  [BotType.SpotGrid]: {
    [BotReinvestType.ExpandRange]: { direction: [Both, Up, Down] },
    [BotReinvestType.Hodl]: {},
    [BotReinvestType.IncreaseOrderSize]: { distribution: Object.values(BotGridDistribution) },
    [BotReinvestType.ReinvestProfit]: {},
  },
  [BotType.SpotDca]: {
    [BotReinvestType.Hodl]: {},
    [BotReinvestType.ReinvestProfit]: { direction: [Proportional, InitialOrder, SafetyOrders] },
  },
};

/** Null when profit stays where it is. Options that the mode doesn't use are dropped. */
export function reinvestRead(type: BotType, value: unknown): BotReinvest | null {
  const given = (value ?? { mode: BotReinvestType.Off }) as Body;
  if (given.mode === BotReinvestType.Off) return null;
  const modes = REINVEST_MODES[type];
  const mode = choiceRead(given.mode, 'reinvestType', Object.keys(modes) as BotReinvestType[]);
  const { direction, distribution } = modes[mode]!;
  return {
    mode,
    direction: direction && choiceRead(given.direction || direction[0], 'directionType', direction),
    distribution:
      distribution &&
      choiceRead(given.distribution || distribution[0], 'distributionType', distribution),
  };
}
