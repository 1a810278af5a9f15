import { createPriceAlert } from '#/features/trade/core/priceAlert/priceAlertContracts';

test('a price alert never carries a blank token', () => {
  expect(() => createPriceAlert({}, ' ')).toThrow('blank Notification-Token');
});
