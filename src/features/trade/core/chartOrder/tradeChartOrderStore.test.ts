/*
 * Runs the chart order store through its actions and reads the outcome back with the getters. Both
 * tests work on the same module-level store.
 */
import type { TradeChartOrderRecord } from './TradeChartOrder';
import {
  tradeChartOrderChartFormGet,
  tradeChartOrderGet,
  tradeChartOrderPlaced,
  tradeChartOrderStoreActions,
} from './tradeChartOrderStore';

const order: TradeChartOrderRecord = {
  destination: 'open',
  direction: null,
  directionSource: 'auto',
  isMarket: false,
  market: 'BTC_USDT',
  price: '100',
  priceLineId: null,
  priceSource: 'chart',
};

test('a draft belongs to its form and its market', () => {
  const { clear, set, setForm, setPrice } = tradeChartOrderStoreActions();
  // With no order on the chart there is nothing to patch, so a price alone must not create one.
  setPrice('chart', '90', null);
  expect(tradeChartOrderGet('chart', 'BTC_USDT')).toBeNull();

  set('chart', order);
  setForm('chart', 'limit', { values: { amount: '5' } });
  // The second draft of the same kind is merged over the first, so the amount survives.
  setForm('chart', 'limit', { isTpsl: true });
  expect(tradeChartOrderChartFormGet('limit')).toMatchObject({
    isTpsl: true,
    values: { amount: '5' },
  });
  expect(tradeChartOrderChartFormGet('market')).toBeUndefined();

  set('chart', { ...order, price: '101' });
  expect(tradeChartOrderChartFormGet('limit')).toBeDefined();
  // Another market drops the draft, where another price kept it.
  set('chart', { ...order, market: 'DOGE_USDT' });
  expect(tradeChartOrderChartFormGet('limit')).toBeUndefined();
  expect(tradeChartOrderGet('chart', 'BTC_USDT')).toBeNull();
  clear('chart');
  expect(tradeChartOrderGet('chart', 'DOGE_USDT')).toBeNull();
});

test('an order that is placed late leaves the one that was begun meanwhile', () => {
  const { set, setIsPlacing } = tradeChartOrderStoreActions();
  set('chart', order);
  setIsPlacing('chart', true);
  // The new record replaces the whole old one and carries no isPlacing, so the late confirmation
  // must not clear it.
  set('chart', { ...order, market: 'ETH_USDT' });
  tradeChartOrderPlaced();
  expect(tradeChartOrderGet('chart', 'ETH_USDT')).not.toBeNull();

  setIsPlacing('chart', true);
  tradeChartOrderPlaced();
  expect(tradeChartOrderGet('chart', 'ETH_USDT')).toBeNull();
});
