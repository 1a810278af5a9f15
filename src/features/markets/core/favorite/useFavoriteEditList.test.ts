/*
 * Runs the edit list through the real save path; only the HTTP runtime, the capture and the toasts
 * are replaced. One mock answers both the read that precedes a save and the POST itself, and
 * `sent` picks the posted lists out of its calls. Each test starts from three favourites, held by
 * the mock and by the query cache alike.
 */
import { act, renderHook } from '@testing-library/react';
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryUpdate } from '#/shared/api/core/query/queryUpdate';
import { toastErrorShow } from '#/shared/designSystem/components/toast/toastShow';
import { tradeMarketListToFavoriteParams } from './tradeFavoriteList';
import { tradeFavoriteListQuery } from './tradeFavoriteListQuery';
import { useFavoriteEditList } from './useFavoriteEditList';

jest.mock('#/shared/capture/core/captureRuntime');
jest.mock('#/shared/designSystem/components/toast/toastShow');

const onHttpRequest = jest.fn();
const favorites = tradeMarketListToFavoriteParams(['A_USDT', 'B_USDT', 'C_USDT']);

function sent() {
  return onHttpRequest.mock.calls
    .filter(([{ method }]) => method === 'POST')
    .map(([{ body }]) => body.markets);
}

beforeEach(() => {
  // The query client is shared, so a list left by one test would otherwise reach the next.
  queryClient.clear();
  onHttpRequest.mockReset().mockResolvedValue(favorites);
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  queryUpdate(tradeFavoriteListQuery(), favorites);
});

test('a new order keeps what was starred and unstarred meanwhile; a drop in place saves nothing', async () => {
  const { result } = renderHook(() => useFavoriteEditList(favorites));
  await act(() => result.current.dragEnd({ data: result.current.rows, from: 1, to: 1 }));
  expect(sent()).toEqual([]);

  // B has lost its star and NEW has gained one, while the hook's rows still hold A, B and C.
  const starred = tradeMarketListToFavoriteParams(['A_USDT', 'C_USDT', 'NEW_USDT']);
  queryUpdate(tradeFavoriteListQuery(), starred);
  onHttpRequest.mockResolvedValue(starred);
  await act(() => result.current.onPressMoveTop('C_USDT'));
  expect(result.current.rows.map(({ market }) => market)).toEqual(['C_USDT', 'A_USDT', 'B_USDT']);
  expect(sent()).toEqual([tradeMarketListToFavoriteParams(['C_USDT', 'A_USDT', 'NEW_USDT'])]);
});

test('the main checkbox follows the rows; what can’t be removed stays', async () => {
  const { result } = renderHook(() => useFavoriteEditList(favorites));
  act(() => result.current.onPressCheckbox('B_USDT', 'checked'));
  expect(result.current.mainState).toBe('partial');
  act(() => result.current.onPressMainCheckbox());
  expect(result.current.mainState).toBe('checked');
  act(() => result.current.onPressCheckbox('A_USDT', 'unchecked'));
  // Only the next request fails: the first removal is undone with its ticks, and the second one
  // goes through.
  onHttpRequest.mockRejectedValueOnce(new Error('refused'));
  await act(() => result.current.onPressRemoveChecked());
  expect(result.current.rows).toHaveLength(3);
  expect(toastErrorShow).toHaveBeenCalledTimes(1);
  await act(() => result.current.onPressRemoveChecked());
  expect(result.current.rows).toHaveLength(1);
  expect(sent().at(-1)).toEqual([{ market: 'A_USDT', priority: 0 }]);
});
