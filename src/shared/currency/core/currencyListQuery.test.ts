/*
 * Runs the currency list query twice against a mocked runtime. The first answer carries data and a
 * validator; the second is undefined, which stands for a list that hasn't changed.
 */
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import { httpConditionEtag } from '#/shared/api/core/http/httpCondition';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import { currencyListQuery } from './currencyListQuery';

const onHttpConditionalRequest = jest.fn();

beforeEach(() => {
  // The query client is shared, so a list left in its cache would give the first request a
  // condition.
  queryClient.clear();
  captureInit({ onEvent: () => {}, onException: () => '', onLog: () => {} });
  apiRuntimeReplace({ onHttpConditionalRequest } as unknown as ApiRuntime);
});

test('an unchanged list is kept, with its validator', async () => {
  const condition = httpConditionEtag('"1"');
  onHttpConditionalRequest.mockResolvedValueOnce({
    data: { data: { BTC: { tradeTicker: 'BTC' } } },
    condition,
  });
  const first = await queryFetch(currencyListQuery());
  onHttpConditionalRequest.mockResolvedValueOnce(undefined);
  const second = await queryFetch(currencyListQuery());
  // The first request finds no cached list to take a condition from; the second sends the one
  // stored with the first answer.
  expect(onHttpConditionalRequest.mock.calls.map(([, options]) => options.condition)).toEqual([
    undefined,
    condition,
  ]);
  expect(second).toEqual(first);
  expect(second.condition).toEqual(condition);
});
