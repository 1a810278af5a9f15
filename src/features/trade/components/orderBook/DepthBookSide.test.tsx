/*
 * Checks one side of the order book as a user meets it, then the bar shares as plain numbers. The
 * first test keeps a single mounted component and feeds it new books, because what it checks is
 * how presses and leaving rows behave across updates.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import { eventBusSubscribe } from '#/shared/eventbus/eventBus';
import type { TradeDepthLevel } from '../../core/orderBook/TradeDepthBook';
import { tradeDepthCacheMake } from '../../core/orderBook/tradeDepthCache';
import { Side } from '../../core/Side';
import { DepthBookSide } from './DepthBookSide';
import { depthBars } from './depthBars';

const market = { ...marketMetaGuess('BTC_USDT'), stepSize: '0.001', tickSize: '0.01' };

/**
 * The order price 99 is a number while the book writes '99.0', so the marker is found by value,
 * not by text. Three rows are shown, so a fourth level must be cut off.
 */
function draw(bids: TradeDepthLevel[], onPick?: null) {
  return (
    <DepthBookSide
      isBbo
      depthSide={tradeDepthCacheMake({ bids }, 50).bids}
      market={market}
      onPick={onPick}
      orderPriceList={new Set([99])}
      precision={2}
      rowConfig={{ count: 3, height: 20 }}
      side={Side.Buy}
    />
  );
}

test('a side shows its best levels, and a press hands on the price as it was in the book', async () => {
  const pressed: string[] = [];
  eventBusSubscribe('depth', (price) => pressed.push(price));
  const { rerender } = render(
    draw([
      ['100.500', '1'],
      ['99.0', '12000'],
      ['98', '3'],
      ['97', '4'],
    ]),
  );
  // Each text is a row's price and amount run together: '100.50' and '1.000' give '100.501.000'.
  // Rows without a press handler have no button role and drop out.
  const texts = () => screen.queryAllByRole('button').map(({ textContent }) => textContent);
  expect(texts()).toEqual(['100.501.000', '99.0012.00K', '98.003.000']);
  expect(screen.getAllByTestId('DepthOrderIcon')).toHaveLength(1);
  fireEvent.click(screen.getByText('100.50'));
  expect(pressed).toEqual(['100.500']);

  // The finger goes down on 98, then the book shrinks to one level. A click with a detail of 1
  // counts as touch, so it must still hand on '98'.
  const last = screen.getByText('98.00');
  fireEvent.pointerDown(last);
  rerender(draw([['99.0', '7']]));
  fireEvent.click(last, { detail: 1 });
  expect(pressed).toEqual(['100.500', '98']);
  // The emptied places leave only after a delay, hence the wait.
  await waitFor(() => expect(texts()).toEqual(['99.007.000']));
  expect(screen.getByTestId('DepthBboOutline')).toBeTruthy();
  rerender(draw([]));
  expect(screen.queryByTestId('DepthBboOutline')).toBeNull();
  rerender(draw([['99.0', '7']], null));
  expect(screen.getByText('99.00')).toBeTruthy();
  expect(texts()).toEqual([]);
});

test.each([
  ['the deepest shown row has the full bar', [10, 20, 40, 80], 4, 3, [0.25, 0.5, 1]],
  ['rows that are missing have none', [10, 40, 0, 0], 2, 3, [0.25, 1, 0]],
  ['an empty side has none', [0, 0], 0, 2, [0, 0]],
])('bars: %s', (_case, totals, rowsLength, count, expected) => {
  expect(depthBars(totals, rowsLength, { count })).toEqual(expected);
});
