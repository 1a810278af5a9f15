import { focusManager } from '@tanstack/react-query';
import { type ApiScope, apiScopeWithTimeout } from '#/shared/api/core/http/apiScope';
import { phantomData } from '#/shared/api/core/query/phantomData';
import type { QueryKeyed } from '#/shared/api/core/query/queryConfig';
import type { QueryRealtimeAnswer } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { socketTradeSubscribe } from '#/shared/api/core/socketTrade/socketTradeSubscribe';
import { throttleMake } from '#/shared/other/core/throttleMake';
import { DURATION_SECOND, durationFromSeconds } from '#/shared/time/duration';
import { tradeOrdersSub } from '../openOrder/tradeOrdersSub';
import { TradeOrderUpdateType } from '../order/tradeOrderEnums';
import { tradeOrderTypeIsMargin } from '../order/tradeOrderTypes';

const REFRESH_EVERY = durationFromSeconds(10);

type Options<Data> = {
  config: QueryKeyed<Data>;
  /** The markets, by their names on the trade socket, whose orders change the figure. */
  markets: string[];
  fetch: (scope: ApiScope) => Promise<Data>;
};

/**
 * Keeps a figure of the margin account current: asks for it again every 10 seconds, whenever a
 * margin order is placed or ends, and after a reconnection, but rests while nobody is there. A failure
 * leaves the last value.
 */
export function tradeMarginFigureFeed<Data>({
  config,
  markets,
  fetch,
}: Options<Data>): QueryRealtimeAnswer<Data> {
  const aborts = new Set<() => void>();
  let asked = 0;
  let written = 0;
  let didOrdersChange = false;

  const refresh = async () => {
    asked += 1;
    const turn = asked;
    const [scope, { abort, done }] = apiScopeWithTimeout();
    aborts.add(abort);
    try {
      const data = await fetch(scope);
      // A slow answer doesn't replace a later one.
      if (turn > written && !scope.signal.aborted) {
        written = turn;
        queryUpdate<Data>(config, data);
      }
    } catch {
      // The next turn asks again.
    } finally {
      aborts.delete(abort);
      done();
    }
  };
  const throttle = throttleMake(() => void refresh(), DURATION_SECOND);
  throttle.set();
  const renew = () => {
    if (focusManager.isFocused()) throttle.set();
  };

  const unsubscribe = socketTradeSubscribe(tradeOrdersSub, {
    params: markets,
    onMessage: ([type, order]) => {
      didOrdersChange ||=
        type !== TradeOrderUpdateType.Update && tradeOrderTypeIsMargin(order.type);
    },
    onCommit: () => {
      if (didOrdersChange) {
        didOrdersChange = false;
        renew();
      }
    },
    onConnect: ({ isFirst }) => {
      if (!isFirst) renew();
    },
  });
  const timer = setInterval(renew, REFRESH_EVERY);
  const returnForget = focusManager.subscribe(renew);

  return {
    data: phantomData(),
    unsubscribe: () => {
      clearInterval(timer);
      returnForget();
      throttle.cancel();
      unsubscribe();
      for (const abort of aborts) abort();
    },
  };
}
