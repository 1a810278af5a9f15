import type { ChartPositionLine } from '#/features/trade/core/chart/bridge/ChartPositionLine';
import type { MarketChart } from '../MarketChart';
import { TradeLines } from './TradeLines';

test('the button of a position outlasts the changes of its profit', () => {
  const chart = { config: { colors: {}, texts: {} }, priceFormat: String, yOf: Number };
  const positionClose = jest.fn();
  const actions = { orderCancel: () => {}, positionClose };
  const lines = new TradeLines(document.body, chart as unknown as MarketChart, actions);
  const profit = (text: string) =>
    lines.positionsSet([
      {
        id: 7,
        lineId: 'pnl-7',
        price: 1,
        quantity: '2',
        text,
        canClose: true,
      } as ChartPositionLine,
    ]);

  profit('+1');
  const button = document.querySelector('button')!;
  profit('+2');
  expect(document.querySelector('.text')!.textContent).toBe('+2');
  expect(button.isConnected).toBe(true);
  button.click();
  expect(positionClose).toHaveBeenCalledWith(7);
});
