/*
 * Checks that `apiKeyHalvesFind` tells the open half from the hidden one under four pairs of field
 * names, among them `secretKey`, which also ends in "key".
 */
import { apiKeyHalvesFind } from './apiKeys';

test.each([
  { apiKey: 'open', apiSecret: 'hidden' },
  { id: '5', key: 'open', secret: 'hidden' },
  { public_key: 'open', private_key: 'hidden' },
  { accessKey: 'open', secretKey: 'hidden' },
])('a new key shows both of its halves: %j', (key) => {
  expect(apiKeyHalvesFind(key)).toEqual({ apiKey: 'open', apiSecret: 'hidden' });
});
