import { captureException } from '#/shared/capture/core/captureRuntime';
import { historyConvertDateRangeDefault } from './historyConvertDateRangeDefault';
import { historyPositionPriceDelta } from './historyPositionPriceDelta';

jest.mock('#/shared/capture/core/captureRuntime');

afterEach(() => jest.clearAllMocks());

test.each([
  ['100', '90', '-10', '-10', 0],
  ['0', '90', '0', '0', 1],
  ['', '90', '0', '0', 1],
])('from %p to %p the price changes by %p, %p %%', (basePrice, price, value, percent, reports) => {
  const delta = historyPositionPriceDelta({ basePrice, price });
  expect([delta.value.toFixed(), delta.percent.toFixed()]).toEqual([value, percent]);
  expect(captureException).toHaveBeenCalledTimes(reports);
});

test('conversions are listed for today and the 29 days before it', () => {
  jest.useFakeTimers({ now: new Date(2027, 2, 15, 13) });
  expect(historyConvertDateRangeDefault()).toEqual({
    from: new Date(2027, 1, 14),
    to: new Date(2027, 2, 15, 23, 59, 59, 999),
  });
});
