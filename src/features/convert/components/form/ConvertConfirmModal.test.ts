/*
 * Checks that `convertQuoteAsk` keeps the figures that come with a quote and takes them from the
 * preview when the quote has just an id.
 */
import { type ApiRuntime, apiRuntimeReplace } from '#/shared/api/core/http/apiRuntime';
import type { HttpRequest } from '#/shared/api/core/http/httpRequest';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { convertQuoteAsk } from './ConvertConfirmModal';

// The preview answers 2999 and the full quote 3000, so the received amount tells which source was
// used.
test.each([
  [{ id: 'a', give: '1', receive: '3000' }, '3000'],
  [{ id: 'a' }, '2999'],
])('the quote %j brings %s', async (quote, receive) => {
  const onHttpRequest = async ({ url }: HttpRequest) =>
    url.path.endsWith('/quote') ? quote : { give: '1', receive: '2999' };
  apiRuntimeReplace({ onHttpRequest } as unknown as ApiRuntime);
  const params = { amount: '1', direction: 'from', from: 'ETH', to: 'USDT' } as const;
  const asked = await convertQuoteAsk({ balance: BalanceType.Main, params });
  expect(asked).toMatchObject({ id: 'a', give: '1', receive });
});
