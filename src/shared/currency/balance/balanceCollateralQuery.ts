/*
 * Feeds the query cache from the trade socket alone, without an HTTP request for balances. The
 * currency list is awaited first, because records carry trade tickers that it translates. Pushed
 * records are then held until the commit, which converts them and replaces the cached value.
 */
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryDependsOn } from '#/shared/api/core/query/queryDependsOn';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { tradeOwnLine } from '#/shared/api/core/socket/SocketLine';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { currencyListQuery } from '../core/currencyListQuery';
import {
  type BalanceCollateral,
  type BalanceCollateralRecord,
  balanceCollateralMake,
} from './balanceCollateral';
import { balanceCollateralSub } from './balanceCollateralSub';

/** The collateral of every currency; all of it comes from the trade socket. */
export function balanceCollateralQuery(): QueryConfig<BalanceCollateral> {
  return queryConfigRealtimeMake<BalanceCollateral>({
    queryKey: queryKeyMake(balanceCollateralQuery),
    fedBy: [tradeOwnLine],
    queryFn: async (context) => {
      const scope = apiScopeFromQuery(context);
      const currencies = await queryDependsOn(currencyListQuery(), { scope });
      let records: BalanceCollateralRecord[] | undefined;

      const unsubscribe = socketTradeSubscribe(balanceCollateralSub, {
        params: {},
        onMessage: (pushed) => {
          // Each message is the whole state, so a later one replaces an earlier one: of two before
          // a commit, only the second is converted.
          records = pushed;
        },
        onCommit: () => {
          if (records) {
            queryUpdate(balanceCollateralQuery(), balanceCollateralMake(records, currencies));
            records = undefined;
          }
        },
        onConnect: () => {
          // Records not yet committed belong to the former connection and must not be written
          // after the new one.
          records = undefined;
        },
      });

      // A stream that already runs may stay silent until something changes, so its last message
      // serves as the first data. Without one, a placeholder stands in until the first commit.
      const { last } = balanceCollateralSub;
      return { data: last ? balanceCollateralMake(last, currencies) : phantomData(), unsubscribe };
    },
  });
}
