/*
 * Checks the running totals, the common reach, the nearest point, and the books with one side or
 * none.
 */
import { tradeDepthCacheMake } from '../../core/orderBook/tradeDepthCache';
import { depthCurves, depthPointNearest } from './depthCurves';

test('the curves climb from the middle as far as both sides are known', () => {
  // The bids end 5 from the middle and the asks 10, so the reach is 5 and the ask at 110 drops
  // out. That is why 104 finds 102 below.
  const curves = depthCurves(
    tradeDepthCacheMake(
      {
        asks: [
          ['102', '1'],
          ['110', '2'],
        ],
        bids: [
          ['98', '1'],
          ['95', '3'],
        ],
      },
      100,
    ),
  )!;
  expect(curves).toMatchObject({ middle: 100, reach: 5 });
  expect(curves.bids).toEqual([
    { amount: 1, price: 98, total: 98 },
    { amount: 4, price: 95, total: 383 },
  ]);
  expect([99.9, 100.1, 104].map((price) => depthPointNearest(curves, price)?.price)).toEqual([
    98, 102, 102,
  ]);
  // With a single price the distance is zero, so the reach falls back to a thousandth of the
  // middle.
  const single = depthCurves(tradeDepthCacheMake({ bids: [['98', '1']] }, 100));
  expect(single).toMatchObject({ middle: 98, reach: 0.098 });
  expect(depthCurves(tradeDepthCacheMake({}, 100))).toBeUndefined();
});
