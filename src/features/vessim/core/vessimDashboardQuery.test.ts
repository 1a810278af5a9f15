/*
 * Checks that two differently named answers are read into the same id, primary address and further
 * addresses.
 */
import { vessimRead } from './vessimDashboardQuery';

test.each([
  { vessimId: '7', address: '0xA', addresses: ['0xB'] },
  { id: '7', primaryAddress: '0xA', tokens: [], wallets: ['0xB'] },
])('a Vessim is known by its id and addresses: %j', (sent) => {
  expect(vessimRead(sent)).toMatchObject({ vessimId: '7', address: '0xA', addresses: ['0xB'] });
});
