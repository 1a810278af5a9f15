// What a grid can trade at most, and how its amount, total and percent follow each other.
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { TradeMode } from '#/features/markets/core/market/TradeMode';
import {
  tradeMarketAmountPrecision,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { TradeFormSide } from '#/features/trade/core/order/TradeFormSide';
import {
  tradeFormAmountGet,
  tradeFormTotalGet,
} from '#/features/trade/core/order/tradeFormArithmetic';
import { tradeSideExtendedIsBuy } from '#/features/trade/core/position/TradeSideExtended';
import {
  tradeFormAmountFromPercent,
  tradeFormPercentFromAmount,
} from '#/features/trade/utils/orderForm/tradeFormAmountShare';
import { tradeFormSpotMaxGet } from '#/features/trade/utils/orderForm/tradeFormMax';
import { TRADE_FORM_SIDES } from '#/features/trade/utils/orderForm/tradeFormSides';
import {
  tradeFormMaxShared,
  useTradeCollateralMax,
} from '#/features/trade/utils/orderForm/useTradeFormMax';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useFormFieldSync, useFormValue } from '#/shared/designSystem';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { type GridFormValues, getGridAvgPrice } from '../core/gridModel';
import type { GridFormHandle, GridTerms } from './useGridForm';

type GridRange = Pick<GridFormValues, 'gridMode' | 'gridSize' | 'lowerPrice' | 'upperPrice'>;

/** Nothing while the range is incomplete, or has no mean. */
function gridAvgPriceText(range: GridRange, side: TradeFormSide): string | undefined {
  const { gridMode, gridSize, lowerPrice, upperPrice } = range;
  // Prices that are blank or can't be converted end here. A zero gets through, as it converts to a
  // Decimal object, and is left to the check on the mean below.
  if (!lowerPrice || !upperPrice || !convertDecimal(lowerPrice) || !convertDecimal(upperPrice)) {
    return undefined;
  }
  // A size that is blank, zero or not a number counts as one order, so a mean exists before the
  // size is typed.
  const size = Number(gridSize) || 1;
  const price = getGridAvgPrice({ gridMode, gridSize: size, lowerPrice, side, upperPrice });
  // The last digits of a root are noise, which rounding a total up would turn into a cent.
  return price.isFinite() && price.gt(0)
    ? price.toSignificantDigits(30, Decimal.ROUND_HALF_UP).toFixed()
    : undefined;
}

/** The largest amount in base currency; nothing while it isn't known. */
export function useGridMax({ form, market, mode, side }: GridTerms & { form: GridFormHandle }) {
  // The rest is exactly the range that the mean needs. reduceOnly is split off and read as false
  // when unset, as it is in the form's defaults.
  const { reduceOnly, ...range } = useFormValue(form, ({ values }) => ({
    gridMode: values.gridMode,
    gridSize: values.gridSize,
    lowerPrice: values.lowerPrice,
    reduceOnly: values.reduceOnly ?? false,
    upperPrice: values.upperPrice,
  }));
  const isSpot = mode === TradeMode.Spot;
  const [first, second] = TRADE_FORM_SIDES[side];
  // Each button gets a mean for its own direction, because getGridAvgPrice takes the side into
  // account. The price is rounded up to the market's precision: with two decimals, 104.333 becomes
  // 104.34. A missing button is passed on as an undefined side.
  const order = (button: typeof first) => {
    const isBuy = button && tradeSideExtendedIsBuy(button);
    const mean = gridAvgPriceText(range, isBuy ? TradeFormSide.Buy : TradeFormSide.Sell);
    const decimals = tradeMarketPricePrecision(market);
    const price = mean && new Decimal(mean).toDecimalPlaces(decimals, Decimal.ROUND_UP).toFixed();
    return { market, mode, price, reduceOnly, side: button };
  };
  // Both hooks run on every render, even on spot or when the form has a single button, because
  // hooks can't be called conditionally.
  const collateral = useTradeCollateralMax(order(first));
  const other = useTradeCollateralMax(order(second));
  const { data: balances } = useQueryRealtime(balanceSpotQuery(), { enabled: isSpot });

  // Off spot the result comes from the collateral of one button or of both; the second is left out
  // when the form has no such button.
  if (!isSpot) return tradeFormMaxShared(second ? [collateral, other] : [collateral], side);
  if (!balances) return undefined;
  // Selling on spot is bounded by the coins held, whatever the range, so it is known before any
  // price is typed. A currency absent from the balances counts as 0.
  if (side === TradeFormSide.Sell) return balances[market.stockTicker]?.available ?? '0';
  // Buying on spot needs the mean, so there is no maximum until the range is complete.
  const price = gridAvgPriceText(range, side);
  return price && tradeFormSpotMaxGet({ balances, market, price, side });
}

/**
 * Keeps the amount and its percent of the maximum in step. The maximum is a plain string here, so
 * a caller has to wait until useGridMax returns one.
 */
export function useGridAmountMaxBind({
  form,
  market,
  max,
}: {
  form: GridFormHandle;
  market: MarketMeta;
  max: string;
}): void {
  useFormFieldSync(form, {
    // Each updater writes the field it is named after and reads the other one of the pair.
    amount: () => {
      const percent = form.getFieldValue('amountPercent');
      form.setFieldValue('amount', tradeFormAmountFromPercent({ market, max, percent }));
    },
    amountPercent: () => {
      // Rounded up to two decimals, so a third becomes 33.34 and a tiny amount still shows as 0.01
      // instead of 0.
      const percent = new Decimal(tradeFormPercentFromAmount(form.getFieldValue('amount'), max));
      form.setFieldValue('amountPercent', percent.toDecimalPlaces(2, Decimal.ROUND_UP).toNumber());
    },
  });
}

/** Amount and total follow each other at the average price. */
export function useGridAmountTotalBind({
  form,
  market,
  mode,
  side,
}: GridTerms & { form: GridFormHandle }): void {
  // A function, so that the range is read from the form's state when an updater runs, not when the
  // component rendered. Without a mean the price is blank.
  const terms = () => ({ mode, price: gridAvgPriceText(form.state.values, side) ?? '', side });
  const updaters = {
    amount: () => {
      // The amount is worked out to the market's amount precision and the total to its price
      // precision; where no result comes back, the field is emptied.
      const order = { ...terms(), prec: tradeMarketAmountPrecision(market) };
      const total = form.getFieldValue('total');
      form.setFieldValue('amount', tradeFormAmountGet({ ...order, total }) ?? '');
    },
    total: () => {
      const order = { ...terms(), prec: tradeMarketPricePrecision(market) };
      const amount = form.getFieldValue('amount');
      form.setFieldValue('total', tradeFormTotalGet({ ...order, amount }) ?? '');
    },
  };
  // The mean depends on these four fields, so editing one must bring the pair in line again. Ten
  // coins from 90 to 110 total 1000 in an arithmetic grid; with the upper price at 130 they total
  // 1100.
  useFormFieldSync(form, updaters, {
    alsoUpdateAfter: ['gridMode', 'gridSize', 'lowerPrice', 'upperPrice'],
  });
}
