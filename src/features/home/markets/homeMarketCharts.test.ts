/*
 * Checks, on the real account store, that a new order is merged into the present choice instead of
 * replacing it.
 */
import { accountStore } from '#/features/account/core/accountStore';
import { homeChartsArrange } from './homeMarketCharts';

jest.mock('#/shared/capture/core/captureRuntime');

test('a new order brings back no market that was removed meanwhile, and loses none that was added', () => {
  accountStore.setState({
    homeChartsSelectedMarkets: ['BTC_USDT', 'LAST', 'ETH_USDT', 'SOL_USDT'],
  });
  const info = { last: 'TON_USDT', marketNames: [] };
  // KXT_USDT is not in the store and drops out, SOL_USDT goes last, and TON_USDT is stored as
  // LAST.
  homeChartsArrange(['ETH_USDT', 'KXT_USDT', 'TON_USDT', 'BTC_USDT'], info);
  expect(accountStore.getState().homeChartsSelectedMarkets).toEqual([
    'ETH_USDT',
    'LAST',
    'BTC_USDT',
    'SOL_USDT',
  ]);
});
