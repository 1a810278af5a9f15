// A bot's settings in words, as the confirmation lists them.

import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketPriceFormat } from '#/features/markets/core/market/marketPriceFormat';
import { BotReinvestType } from '#/shared/api/core/enums/botEnums';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { formatMarket } from '#/shared/localization/formatMarket';
import { formatNumber } from '#/shared/localization/formatNumber';
import { formatPercent, formatRatioAsPercent } from '#/shared/localization/formatPercent';
import type { Translator } from '#/shared/localization/t';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { type BotSpotGridEstimate, botSpotGridEstimateQuery } from '../core/api/botSpotGrid';
import type { BotReinvest } from '../core/bot';
import { botAmountFormat } from '../utils/botFormat';

/**
 * The object and the type share a name, so RowType.Text works as a value while RowType in a type
 * position stands for either string.
 */
export const RowType = { Investment: 'investment', Text: 'text' } as const;
export type RowType = EnumValue<typeof RowType>;

export type BotConfirmRow = {
  key: string;
  text: string;
  title: string;
  type: RowType;
  /**
   * The create configs leave rows without a value in their lists, so a list's reader has to check
   * this flag. Only the reinvest rows are filtered beforehand.
   */
  visible: boolean;
};

type Value = string | number | undefined;

/**
 * The percent sign is left off the first number and stands once at the end, in the manner of
 * 0.5-1.2%.
 */
export function profitRangeFormat({ maxProfit, minProfit }: BotSpotGridEstimate): string {
  return `${formatRatioAsPercent(minProfit, { symbolIsShown: false })}-${formatRatioAsPercent(maxProfit)}`;
}

const percentFormat = (value: Value) => formatPercent(value, { prec: 8 });
const factorFormat = (value: Value) => `${formatNumber(value)}x`;

/** A row shows when it has a value. */
function rowMake(t: Translator) {
  // Generic, so that each row's format is checked against the type of its own value. The test is
  // truthiness: undefined, '' and the number 0 hide the row and skip format, while the string '0'
  // is shown.
  return <Shown>(
    key: string,
    titleKey: string,
    value: Shown | undefined,
    format: (value: Shown) => string,
  ): BotConfirmRow => ({
    key,
    text: value ? format(value) : '',
    title: t(titleKey),
    type: key === 'investedAmount' ? RowType.Investment : RowType.Text,
    visible: Boolean(value),
  });
}

/**
 * No setting, no mode and the mode Off all give an empty list, so callers can spread the result
 * without a check.
 */
function botReinvestConfirmRows(reinvest: BotReinvest | null | undefined): BotConfirmRow[] {
  if (!reinvest?.mode || reinvest.mode === BotReinvestType.Off) return [];
  const row = rowMake(t);
  // Serves twice: as the first row's value, which t turns into words, and as the title key of the
  // two rows below it.
  const modeKey = `bots.spotGrid.reinvestModal.${reinvest.mode}.title`;
  // The type admits null, but row calls a formatter only for a truthy value, so null never ends up
  // in a key.
  const optionText = (option: string | null) => t(`bots.spotGrid.increasingModal.${option}.title`);
  return [
    row('reinvestMode', 'bots.details.overview.parameters.reinvestMode', modeKey, t),
    row('direction', modeKey, reinvest.direction, optionText),
    row('distribution', modeKey, reinvest.distribution, optionText),
  ].filter(({ visible }) => visible);
}

/**
 * The two configs read stopLoss and takeProfit differently: a '5' goes through money for a grid
 * and through percentFormat for a DCA bot.
 */
type Confirmed = {
  amount?: string;
  market: MarketMeta;
  reinvestMode?: BotReinvest | null;
  startPrice?: string;
  stopLoss?: string;
  takeProfit?: string;
};

type GridConfirmed = Confirmed & {
  aIStrategy?: BotSpotGridEstimate;
  maxPrice?: string;
  minPrice?: string;
  orders?: Value;
};

export function botSpotGridCreateConfig(input: GridConfirmed): BotConfirmRow[] {
  // A missing price or count becomes '', which hides its row and gives the estimate query a
  // defined value.
  const { maxPrice = '', minPrice = '', orders = '' } = input;
  const { market, moneyTicker } = input.market;
  const row = rowMake(t);
  const money = (value: Value) => botAmountFormat(value, moneyTicker);
  // Takes no argument: the row's value, minPrice && maxPrice, only tests that both prices are
  // there before this joins them.
  const range = () =>
    [minPrice, maxPrice].map((price) => marketPriceFormat(price, input.market)).join('-');
  // An estimate that came with a strategy wins. Otherwise the cache is read, so the query must
  // have been loaded elsewhere with the same market, prices and count; without a hit the profit
  // row is hidden. This is a plain read and no hook, so an estimate that arrives later doesn't
  // update rows already built.
  const profit =
    input.aIStrategy ??
    queryGet(botSpotGridEstimateQuery({ market, maxPrice, minPrice, ordersQuantity: orders }));
  return [
    row('assets', 'bots.details.modal.confirm.assets', market, formatMarket),
    row('priceRange', 'bots.details.modal.confirm.priceRange', minPrice && maxPrice, range),
    row('gridQuantity', 'bots.details.modal.confirm.gridQuantity', orders, formatNumber),
    row('profitPerGrid', 'bots.details.modal.confirm.profitPerGrid', profit, profitRangeFormat),
    row('investedAmount', 'bots.details.modal.confirm.investedAmount', input.amount, money),
    row('startPrice', 'bots.create.spotGrid.settings.startPrice', input.startPrice, money),
    row('stopLoss', 'bots.details.overview.parameters.stopLoss', input.stopLoss, money),
    row('takeProfit', 'bots.details.overview.parameters.takeProfit', input.takeProfit, money),
    ...botReinvestConfirmRows(input.reinvestMode),
  ];
}

type DcaConfirmed = Confirmed & {
  amountMultiplier?: string;
  initialOrder?: string;
  maxSafetyOrders?: Value;
  orderMultiplier?: string;
  priceSteps?: string;
  safetyOrder?: string;
  stopExecution?: Value;
};

export function botSpotDcaCreateConfig(input: DcaConfirmed): BotConfirmRow[] {
  const { market, moneyTicker } = input.market;
  const row = rowMake(t);
  const money = (value: Value) => botAmountFormat(value, moneyTicker);
  // The key doubles as the last part of the title's translation key, so changing it also changes
  // which text is looked up.
  const order = (key: string, value: Value, format: (value: Value) => string) =>
    row(key, `bots.create.spotMartingale.ai.${key}`, value, format);
  // Here name can part the two: stopExecution keeps its own key but takes its title from
  // numberCycles.
  const parameter = (key: string, value: Value, format: (value: Value) => string, name = key) =>
    row(key, `bots.details.overview.parameters.${name}`, value, format);
  // The list's order is the order of the rows. The stop loss gets its minus sign here, so a value
  // of 5 reads as a fall of 5 percent.
  return [
    row('assets', 'bots.details.modal.confirm.assets', market, formatMarket),
    order('takeProfit', input.takeProfit, percentFormat),
    order('priceSteps', input.priceSteps, percentFormat),
    order('maxSafetyOrders', input.maxSafetyOrders, formatNumber),
    order('initialOrderAmount', input.initialOrder, money),
    order('safetyOrderAmount', input.safetyOrder, money),
    row('investedAmount', 'bots.details.modal.confirm.investedAmount', input.amount, money),
    parameter('stopExecution', input.stopExecution, formatNumber, 'numberCycles'),
    parameter('amountMultiplier', input.amountMultiplier, factorFormat),
    parameter('orderMultiplier', input.orderMultiplier, factorFormat),
    row('startPrice', 'bots.create.spotGrid.settings.startPrice', input.startPrice, money),
    parameter('stopLoss', input.stopLoss, (value) => `-${percentFormat(value)}`),
    ...botReinvestConfirmRows(input.reinvestMode),
  ];
}
