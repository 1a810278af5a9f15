/*
 * Fixes the clock at noon on 17 March 2026 and renders one cell per case, checking the date format
 * it picks and the padding of price and amount to the market's steps.
 */
import { render, screen } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradeDeal } from '../../core/deals/TradeDeal';
import { TradeChartDealCell } from './TradeChartDealCell';

const market = { ...marketMetaGuess('BTC_USDT'), stepSize: '0.001', tickSize: '0.01' };

test.each([
  ['a deal of today', new Date(2026, 2, 17, 9, 5, 7), '09:05:07'],
  ['an older one', new Date(2026, 2, 16, 9, 5, 7), '16|03,09:05'],
])('%s', (_case, date, shown) => {
  // Set before rendering, since the cell compares the deal's day with the current one. Months
  // count from zero, so 2 is March.
  jest.useFakeTimers({ now: new Date(2026, 2, 17, 12) });
  const deal: TradeDeal = {
    amount: '2',
    id: '1',
    price: '61204.1',
    time: date.getTime() / 1000,
    type: 'buy',
  };
  render(<TradeChartDealCell data={deal} market={market} />);
  expect(screen.getByText(shown)).toBeTruthy();
  expect(screen.getByText('61,204.10')).toBeTruthy();
  expect(screen.getByText('2.000')).toBeTruthy();
  expect(screen.getByLabelText(`${shown}, Buy, 61,204.10, 2.000`)).toBeTruthy();
});
