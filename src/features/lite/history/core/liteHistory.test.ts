/*
 * Checks the pure parts of the history: titles of days, grouping by day, merging of paged lists,
 * and the reading of money movements. The tests need no server or screen: they pass in fixed
 * dates, lists and records, and the merge test plays the exchange by slicing arrays.
 */
import type { Page } from '#/shared/api/core/query/page';
import { liteHistoryDateTitle, liteHistoryFeedDays } from './liteHistoryDates';
import { liteHistoryEarnPagesMerge } from './liteHistoryEarn';
import {
  liteHistoryMoneyFromMovement,
  liteHistoryMoneyRowStatus,
  liteHistoryMoneyTitle,
} from './liteHistoryMoney';

/**
 * Gives the key back, so the expected titles are keys.
 */
const t = (key: string) => key;

test.each([
  // A Friday: the week began in the year before.
  ['2026-01-02', '2025-12-30', 'Tuesday, 30\u00a0Dec'],
  ['2026-01-02', '2025-12-28', '28\u00a0Dec\u00a02025'],
  ['2026-03-30', '2026-03-29', 'liteHistory.date.yesterday'],
  ['2026-03-30', '2026-03-28', '28\u00a0Mar'],
  ['2026-03-30', '2026-03-30', 'liteHistory.date.today'],
])('on %s the day %s is called "%s"', (now, date, title) => {
  // These hours show that calendar days count: two minutes across midnight already make yesterday.
  expect(liteHistoryDateTitle(new Date(`${date}T23:59`), new Date(`${now}T00:01`), t)).toBe(title);
});

test('items of one day stand in one card, wherever they come', () => {
  const seconds = (text: string) => new Date(text).getTime() / 1000;
  const items = ['2026-03-30T00:01', '2026-03-29T23:59', '2026-03-30T08:00'];
  expect(liteHistoryFeedDays(items, seconds).map((day) => day.items)).toEqual([
    [items[0], items[2]],
    [items[1]],
  ]);
});

test('lists merge page by page without losing, repeating or misplacing a row', () => {
  // The first round takes 90, 85 and 80, so the lists go on from 2 and 1: the 30 and the second 80
  // are asked for again.
  const lists = [[90, 80, 30, 20, 10], [85, 80, 79, 78], null, []];
  const limit = 3;
  const seen: number[] = [];
  let offsets: (number | null)[] | undefined = [0, 0, null, 0];
  while (offsets) {
    const pages: (Page<{ createdAt: number }> | null)[] = offsets.map((offset, index) => {
      if (offset === null) return null;
      const data = lists[index]!.slice(offset, offset + limit).map((createdAt) => ({ createdAt }));
      return { data, pagination: { limit, offset } };
    });
    const merged = liteHistoryEarnPagesMerge(pages, limit);
    seen.push(...merged.data.map(({ createdAt }) => createdAt));
    // Undefined once no list has more, which ends the loop.
    offsets = merged.nextOffsets;
  }
  expect(seen).toEqual([90, 85, 80, 80, 79, 78, 30, 20, 10]);
});

test.each([
  ['deposit', 'success', undefined, 'plus'],
  ['withdraw', 'aml_wait', 'pending', 'minus'],
  ['withdraw', 'failed', 'unknown', 'minus'],
  [null, null, 'unknown', undefined],
])(
  'a movement "%s" in the state "%s" is marked %s and has the sign %s',
  (direction, state, mark, sign) => {
    const movement = {
      amount: '5',
      createdAt: 1,
      direction,
      id: '1',
      status: state,
      ticker: 'BTC',
    };
    const record = liteHistoryMoneyFromMovement(
      movement as Parameters<typeof liteHistoryMoneyFromMovement>[0],
    );
    expect([liteHistoryMoneyRowStatus(record.status), record.sign]).toEqual([mark, sign]);
    // A record of the other kind is titled by its ticker.
    if (!sign) expect(liteHistoryMoneyTitle({ ...record, kind: 'other' }, 'BTC')).toBe('BTC');
  },
);
