/*
 * Checks the way from a contract to the request that reaches the runtime, and the encoding of path
 * parameters. The runtime's onHttpRequest is replaced by a mock, so the requests end there.
 */
import { apiRuntimeReplace } from '../http/apiRuntime';
import { fillPath } from './fillPath';
import { type HttpContract, httpContractExecute } from './httpContract';
import { VERSION_HEADERS } from './versionHeaders';

test.each<[HttpContract, object]>([
  [
    {
      method: 'POST',
      service: 'convert',
      path: '/quote',
      body: { amount: '1' },
      headers: VERSION_HEADERS,
    },
    {
      method: 'POST',
      url: { origin: 'internal', path: '/v2/trade/convert/quote' },
      body: { amount: '1' },
      headers: { Accept: 'application/json;version = 2' },
    },
  ],
  [
    { method: 'GET', service: 'cryptoCard', path: '/v2/cards', params: {} },
    { method: 'GET', url: { origin: 'cryptoCard', path: '/v2/cards', searchParams: {} } },
  ],
])('%j becomes a request', async (contract, request) => {
  const onHttpRequest = jest.fn().mockResolvedValue({});
  apiRuntimeReplace({ onHttpRequest } as never);
  await httpContractExecute(contract);
  // The strict comparison tells a missing key from an undefined one, so a contract without body or
  // headers must yield a request without those keys.
  expect(onHttpRequest.mock.lastCall[0]).toStrictEqual(request);
});

test('a path parameter stays one segment of its path', () => {
  const fill = (slug: string) => fillPath('/brands/:slug/x', { slug });
  // The dots survive encoding, but with both slashes turned into %2F they are plain text within
  // one segment.
  expect(fill('a b/../c?')).toBe('/brands/a%20b%2F..%2Fc%3F/x');
  for (const slug of ['', '  ', '.', '..']) expect(() => fill(slug)).toThrow();
});
