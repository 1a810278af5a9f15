/*
 * Answers two public reads: the brackets of a futures market at a chosen leverage, and the weights
 * at which assets count as collateral. Both reshape the engine's own tables into what the app's
 * types expect, with figures as text.
 */
import type { TradeBrackets } from '#/features/trade/core/collateral/tradeBrackets';
import type { TradeCollateralWeightAsset } from '#/features/trade/core/collateral/tradeCollateralWeights';
import type { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import { fail, failField } from '../engine/fail';
import { Brackets, LEVERAGES } from '../engine/trading/Brackets';
import { COLLATERAL_WEIGHTS } from '../engine/trading/collateralWeights';
import type { Routes } from '../server/routes';

/** The tables by which collateral is reckoned, for everybody to read. */
export function marginTablesRoutes({ get }: Routes, { markets }: Exchange) {
  get('/v2/trade/brackets', ({ query }): TradeBrackets => {
    const market = markets.find(query.market);
    if (!market || market.kind === 'spot') return fail(404, 'Market not found');
    const leverage = Number(query.leverage);
    // A missing or non-numeric leverage has become NaN by now and fails here like an unlisted
    // number.
    if (!LEVERAGES.includes(leverage)) failField('leverage', 'Unknown leverage');
    // Rates are fractions: 0.005 is told as "0.5".
    const percent = (rate: Decimal) => rate.times(100).toFixed();
    const table: TradeBrackets = { brackets: {}, mmrs: {} };
    // Both records are keyed by the bracket's leverage, so two brackets of one list mustn't share
    // it: the later would replace the earlier.
    for (const bracket of Brackets.of(market, leverage).list) {
      table.brackets[bracket.leverage] = [bracket.min.toFixed(), bracket.max.toFixed()];
      table.mmrs[bracket.leverage] = [percent(bracket.rateAtMin), percent(bracket.rateAtMax)];
    }
    return table;
  });

  get('/v2/trade/margin/assets', () => ({
    data: [...COLLATERAL_WEIGHTS].map(
      ([name, { weight, max }]): TradeCollateralWeightAsset => ({
        name,
        weight,
        maxCollateralBalance: max,
      }),
    ),
  }));
}
