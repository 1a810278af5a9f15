/*
 * Turns a market's brackets into the tiers of the margin chart through a chain of hooks: first the
 * leverage, then the brackets for it, then the tiers. A step whose input is still undefined skips
 * its query, so the brackets are never asked for with a leverage that isn't known.
 */
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { type TradeBrackets, tradeBracketsQuery } from './tradeBrackets';
import { tradeLeverageGetQuery } from './tradeLeverage';
import { TRADE_BRACKETS_LEVERAGE_DEFAULT, tradeMarginChartTiersMake } from './tradeMarginTiers';

/** The given leverage, else the account's, else the default; nothing while the account's loads. */
export function useTradeBracketsLeverage(given?: number): number | undefined {
  const isLoggedIn = useIsLoggedIn();
  const { data, isError } = useQuery<number>(
    given === undefined ? tradeLeverageGetQuery() : queryConfigSkip(),
  );
  // Logged in without an error, this is undefined until data comes; logged out or after a failure
  // it is 100.
  return given ?? (isLoggedIn && !isError ? data : TRADE_BRACKETS_LEVERAGE_DEFAULT);
}

/** A market's brackets; they wait for the leverage. */
export function useTradeBrackets(market: string, leverage: number | undefined) {
  return useQuery<TradeBrackets>(
    leverage === undefined ? queryConfigSkip() : tradeBracketsQuery({ leverage, market }),
  );
}

/**
 * The tiers are undefined until the brackets are there. Both isPending and refetch belong to the
 * query of the brackets, not to that of the leverage.
 */
export function useTradeMarginChartTiers(market: string, given?: number) {
  const leverage = useTradeBracketsLeverage(given);
  const { data, isPending, refetch } = useTradeBrackets(market, leverage);
  const tiers = data && leverage ? tradeMarginChartTiersMake(data, leverage) : undefined;
  return { isPending, refetch, tiers };
}
