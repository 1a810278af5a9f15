/*
 * Tests changes of the favourites against a faked exchange. `stored` plays the exchange's list: a
 * POST replaces it, and a request of either kind answers with it. The tests fill the query cache,
 * `stored` or both with different lists to play out what happens when they disagree or a request
 * fails.
 */
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryGet } from '#/shared/api/core/query/queryGet';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { type TradeFavorite, tradeFavoriteAdd } from './tradeFavoriteList';
import { tradeFavoriteListChange } from './tradeFavoriteListChange';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';

let stored: TradeFavorite[] = [];
const onHttpRequest = jest.fn();

beforeEach(() => {
  // The cache outlives a test, so without this a list left by one would spare the next its first
  // read.
  queryClient.clear();
  stored = [{ market: 'BTC_USDT', priority: 7 }];
  onHttpRequest.mockReset().mockImplementation(async ({ body, method }) => {
    if (method === 'POST') stored = body.markets;
    return stored;
  });
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
});

const star = (market: string) =>
  tradeFavoriteListChange((list) => tradeFavoriteAdd(list, [market]));

test('changes at once build on each other and on what the exchange has', async () => {
  // The cache is empty, so the list is read first. ETH gets 7 + 1 = 8 and SOL, building on that,
  // 9; BTC is there already and keeps its 7.
  await Promise.all([star('ETH_USDT'), star('SOL_USDT'), star('BTC_USDT')]);
  expect(stored).toEqual([
    { market: 'BTC_USDT', priority: 7 },
    { market: 'ETH_USDT', priority: 8 },
    { market: 'SOL_USDT', priority: 9 },
  ]);
});

test('what another phone has changed meanwhile stays changed', async () => {
  // The cache knows BTC and ETH, while the exchange has since lost BTC and gained XRP.
  const known = ['BTC_USDT', 'ETH_USDT'].map((market, priority) => ({ market, priority }));
  queryUpdate(tradeFavoriteListQuery(), known);
  stored = ['ETH_USDT', 'XRP_USDT'].map((market, priority) => ({ market, priority }));
  await star('SOL_USDT');
  // SOL is added to the known list with priority 2. Merging then drops BTC and puts XRP behind SOL
  // with 3, which gives this order.
  expect(stored.map(({ market }) => market)).toEqual(['ETH_USDT', 'SOL_USDT', 'XRP_USDT']);
});

test('without the current list nothing is sent', async () => {
  // The first request is the read, as the cache is empty. A count of one shows that no POST
  // followed its failure.
  onHttpRequest.mockRejectedValueOnce(new Error('offline'));
  await expect(star('ETH_USDT')).rejects.toThrow('offline');
  expect(onHttpRequest).toHaveBeenCalledTimes(1);
});

test('a refused change is taken back', async () => {
  queryUpdate(tradeFavoriteListQuery(), stored);
  onHttpRequest.mockImplementationOnce(async () => {
    // The cache already holds the new market while the request is under way, so the user sees the
    // change before it is confirmed.
    expect(queryGet(tradeFavoriteListQuery())).toHaveLength(2);
    throw new Error('refused');
  });
  await expect(star('ETH_USDT')).rejects.toThrow('refused');
  // The request threw before touching `stored`, so this is still the list from before the change.
  expect(queryGet(tradeFavoriteListQuery())).toEqual(stored);
});

test('a refused change leaves the list of who signed in meanwhile alone', async () => {
  const others = [{ market: 'DOGE_USDT', priority: 0 }];
  queryUpdate(tradeFavoriteListQuery(), stored);
  onHttpRequest.mockImplementationOnce(async () => {
    // Replaces the cached list in the middle of the request, as a change of account would.
    queryUpdate(tradeFavoriteListQuery(), others);
    throw new Error('signed out');
  });
  await expect(star('ETH_USDT')).rejects.toThrow('signed out');
  // Taking the change back must not overwrite a list that came from elsewhere in the meantime.
  expect(queryGet(tradeFavoriteListQuery())).toEqual(others);
});
