/*
 * Checks that a token of mere whitespace is refused while building the contract.
 */
import { createPriceAlert } from './priceAlertContracts';

test('a price alert never carries a blank token', () => {
  expect(() => createPriceAlert({}, ' ')).toThrow('blank Notification-Token');
});
