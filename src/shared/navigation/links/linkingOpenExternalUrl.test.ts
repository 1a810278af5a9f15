/*
 * Runs addresses through the opener with the browser mocked and the page's origin fixed, then
 * compares what got through.
 */
import { browserOpen } from '#/platform/browserOpen';
import { linkingOpenExternalUrl } from './linkingOpenExternalUrl';

jest.mock('#/platform/browserOpen');
jest.mock('#/platform/pageOrigin', () => ({ pageOrigin: () => 'http://localhost:8080' }));

test('an address without encryption opens only when it is the exchange’s own', () => {
  const opening = ['https://example.com/', 'http://localhost:8080/help/articles/1'];
  // Another port makes another origin, and a blob address has the protocol "blob:", whatever
  // origin it names.
  const others = ['http://example.com/', 'http://localhost:9090/', 'blob:http://localhost:8080/a'];
  for (const url of [...opening, ...others]) linkingOpenExternalUrl(url);
  expect(jest.mocked(browserOpen).mock.calls.flat()).toEqual(opening);
});
