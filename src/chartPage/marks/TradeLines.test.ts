import type { ChartPositionLine } from '#/features/trade/core/chart/bridge/ChartPositionLine';
import type { TradeChartOrderLine } from '#/features/trade/core/chart/bridge/TradeChartOrderLine';
import type { MarketChart } from '../MarketChart';
import { TradeLines } from './TradeLines';

const area = () => ({ width: 200, height: 100 });

test('the button of a position outlasts the changes of its profit', () => {
  const chart = { config: { colors: {}, texts: {} }, priceFormat: String, yOf: Number, area };
  const positionClose = jest.fn();
  const actions = { orderCancel: () => {}, positionClose };
  const lines = new TradeLines(document.body, chart as unknown as MarketChart, actions);
  const profit = (text: string) =>
    lines.positionsSet([
      {
        id: '7',
        lineId: 'pnl-7',
        price: 1,
        quantity: '2',
        text,
        canClose: true,
      } as ChartPositionLine,
    ]);

  // Both calls carry the same lineId, under which the line is kept, so the second one changes the
  // tag instead of replacing it. Closing passes on the id, not the lineId.
  profit('+1');
  const button = document.querySelector('button')!;
  profit('+2');
  expect(document.querySelector('.text')!.textContent).toBe('+2');
  expect(button.isConnected).toBe(true);
  button.click();
  expect(positionClose).toHaveBeenCalledWith('7');
});

test('a fitted grid is all in the picture, and names only the lines that have room', () => {
  const reachSet = jest.fn();
  const chart = {
    config: { colors: {}, texts: {} },
    priceFormat: String,
    reachSet,
    yOf: Number,
    area,
  };
  const parent = document.createElement('div');
  const lines = new TradeLines(parent, chart as unknown as MarketChart, {
    orderCancel() {},
    positionClose() {},
  });
  const prices = [0, 15, 30, 45, 60, 75];
  const actions = prices.map((price) => ({
    data: { id: String(price), price, quantity: '', text: `at ${price}` } as TradeChartOrderLine,
    tag: 'add' as const,
  }));

  // 15 is too near to 0, and 45 too near to 30. 60 has room above but lies only 15 from the last
  // line, which keeps its name in any case.
  lines.ordersChange('orders', { actions, shouldClear: true, shouldFit: true });
  expect(reachSet).toHaveBeenCalledWith(prices);
  const named = [...parent.querySelectorAll('.tag:not([hidden]) .text')];
  expect(named.map(({ textContent }) => textContent)).toEqual(['at 0', 'at 30', 'at 75']);
});

test('tags of orders at nearly the same price stay in the picture', () => {
  const chart = { config: { colors: {}, texts: {} }, priceFormat: String, yOf: Number, area };
  const parent = document.createElement('div');
  // The room is 200 less two gaps of 4, so 192. Two tags of 90 with a gap take 184, and a third
  // one needs a new row.
  jest.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(90);
  const lines = new TradeLines(parent, chart as unknown as MarketChart, {
    orderCancel() {},
    positionClose() {},
  });
  const actions = [10, 11, 12, 13, 60].map((price) => ({
    data: { id: String(price), price, quantity: '', text: '' } as TradeChartOrderLine,
    tag: 'add' as const,
  }));
  lines.ordersChange('orders', { actions, shouldClear: true, shouldFit: false });
  const places = [...parent.querySelectorAll<HTMLElement>('.tag')].map(
    ({ style }) => style.transform,
  );
  // 12 finds the row of 10 full and opens one at 30, which 13 joins. 60 is far enough below to
  // start at its own height.
  expect(places).toEqual([
    'translate(0px, 10px)',
    'translate(94px, 11px)',
    'translate(0px, 30px)',
    'translate(94px, 30px)',
    'translate(0px, 60px)',
  ]);
});
