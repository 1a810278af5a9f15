import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { tradeOrderCancelWhole } from './tradeOrderCancelMutation';

const refusal = (status: number) => new HttpError({ tag: 'api', status });

afterEach(apiDeinit);

test.each([
  ['ends it with the first', [undefined, refusal(404)], true],
  ['leaves it', [undefined, undefined], true],
  ['refuses to cancel it', [undefined, refusal(422)], false],
  ['has no first one', [refusal(404)], false],
])(
  'of a pair whose second order an exchange %s, both are cancelled, or it fails',
  async (...row) => {
    const [, answers, isDone] = row;
    const onHttpRequest = jest.fn(async () => {
      const refused = answers[onHttpRequest.mock.calls.length - 1];
      if (refused) throw refused;
      return {};
    });
    apiInit({ onHttpRequest } as unknown as ApiRuntime);
    const orders = ['1', '2'].map((id) => ({ id, marketName: 'BTC_PERP' }));
    const outcome = await tradeOrderCancelWhole(orders).then(
      () => true,
      () => false,
    );
    expect([outcome, onHttpRequest.mock.calls.length]).toEqual([isDone, answers.length]);
  },
);
