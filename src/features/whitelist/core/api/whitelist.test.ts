/*
 * Checks that answers of different shapes are read into the same settings: the numeric address
 * 12345 becomes the text '12345', and a flag that is null or absent comes out undefined, not
 * false.
 */
import { whitelistSettingsRead } from './whitelist';

const ADDRESS = { address: 12345, ticker: 'XRP' };
const addresses = [{ address: '12345', ticker: 'XRP' }];

test.each([
  [{ isEnabled: true, isLocked: false, addresses: [ADDRESS] }, [true, false]],
  [{ enabled: 1, locked: 0, list: [ADDRESS] }, [true, false]],
  [{ status: 'disabled', items: [ADDRESS] }, [false, undefined]],
  [{ isEnabled: null, status: 'ok', isLocked: null, addresses: [ADDRESS] }, [undefined, undefined]],
  [[ADDRESS], [undefined, undefined]],
])('the whitelist is read from %j', (sent, [isEnabled, isLocked]) => {
  expect(whitelistSettingsRead(sent)).toEqual({ addresses, isEnabled, isLocked });
});
