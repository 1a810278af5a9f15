import { httpRead } from '#/shared/api/core/http/httpRead';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';

export type TradeBracketsValue = string | number;
type ByLeverage = Record<string, [TradeBracketsValue, TradeBracketsValue]>;

export type TradeBrackets = {
  /** From and to which position value, in quote currency, a leverage applies. */
  brackets: ByLeverage;
  /** The maintenance margin rates at both ends, in percent. */
  mmrs: ByLeverage;
};

/** The margin brackets of a futures market for an account of this leverage. */
export function tradeBracketsQuery({ leverage, market }: { leverage: number; market: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(tradeBracketsQuery, { leverage, market }),
    queryFn: (context) =>
      httpRead<TradeBrackets>(context, '/v2/trade/brackets', { leverage, market }),
    enabled: true,
  });
}
