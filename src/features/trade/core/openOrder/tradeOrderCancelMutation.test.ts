/*
 * Runs the cancelling of a pair of orders against scripted HTTP answers. A row gives the answers
 * in request order, what the mocked open check says, and whether the whole must succeed.
 */
import { HttpError } from '#/shared/api/core/error/HttpError';
import { apiDeinit, apiInit } from '#/shared/api/core/http/apiInit';
import type { ApiRuntime } from '#/shared/api/core/http/apiRuntime';
import { tradeOrderCancelWhole } from './tradeOrderCancelMutation';
import { tradeOrderIsOpen } from './tradeOrderMarketQuery';

jest.mock('./tradeOrderMarketQuery');

const refusal = (status: number) => new HttpError({ tag: 'api', status });

afterEach(apiDeinit);

test.each([
  ['ends it with the first', [undefined, refusal(404)], true, true],
  ['ends it with the first, and then refuses it', [undefined, refusal(422)], false, true],
  ['leaves it', [undefined, undefined], true, true],
  ['refuses to cancel it', [undefined, refusal(422)], true, false],
  ['keeps, without the first one', [refusal(404)], true, false],
])(
  'of a pair whose second order an exchange %s, both are cancelled, or it fails',
  async (...row) => {
    const [, answers, isOpen, isDone] = row;
    jest.mocked(tradeOrderIsOpen).mockResolvedValue(isOpen);
    const onHttpRequest = jest.fn(async () => {
      // The mock has already recorded the current call here, so the length less one is its own
      // index: 0 for the first order, 1 for its partner.
      const refused = answers[onHttpRequest.mock.calls.length - 1];
      if (refused) throw refused;
      return {};
    });
    apiInit({ onHttpRequest } as unknown as ApiRuntime);
    const orders = ['1', '2'].map((id) => ({ id, market: 'BTC_PERP', marketName: 'BTC_PERP' }));
    const outcome = await tradeOrderCancelWhole(orders).then(
      () => true,
      () => false,
    );
    // The last row expects one request: a 404 for the first order rejects before the partner is
    // tried.
    expect([outcome, onHttpRequest.mock.calls.length]).toEqual([isDone, answers.length]);
  },
);
