/*
 * Checks the body a bot's picture is requested with, for a running bot and for a stopped one with
 * its amount shown.
 */
import { botImageBody } from './botImage';

const bot = { createdAt: 100, market: 'BTC_USDT', totalProfit: '70', type: 'spot_grid' } as const;
const options = { orientation: 'square', showPnl: false, url: 'https://korvex.test/r/1' };

test('a running bot is pictured with its exact percent, no end and no amount', () => {
  // Comparing the JSON text proves that undefined fields drop out, and it fixes the key order too.
  // With plain numbers 0.07 * 100 would give 7.000000000000001.
  expect(JSON.stringify(botImageBody({ ...bot, totalProfitPercent: '0.07' }, options))).toBe(
    '{"botType":"spot_grid","endDate":"","market":"BTC_USDT","orientation":"square",' +
      '"percent":"7","startDate":"100","url":"https://korvex.test/r/1"}',
  );
});

test('the amount is told on request', () => {
  expect(botImageBody({ ...bot, stoppedAt: 200 }, { ...options, showPnl: true })).toMatchObject({
    endDate: '200',
    percent: '0',
    pnl: '70',
  });
});
