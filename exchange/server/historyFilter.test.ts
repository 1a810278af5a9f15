/** @jest-environment node */
import { testExchangeStart } from '../testExchange';

type Row = Record<string, string | number> & { id: string };

test('each product’s past comes newest first, by period, and one record by its id', async () => {
  const { me } = await testExchangeStart();
  // The field that dates a row differs from list to list, so each path comes with its own.
  const lists: Record<string, string> = {
    '/v2/history/investments': 'openedDate',
    '/v2/smart/flex-plans/investments/history': 'lastDeposit',
    '/v2/history/auto-invest': 'createdAt',
    '/trading-automation/bundles/history': 'createdAt',
    '/v2/trade/borrow/positions/history': 'createdAt',
  };
  for (const [path, date] of Object.entries(lists)) {
    const ask = async (search: string): Promise<Row[]> => (await me.get(`${path}?${search}`)).data;
    const all = await ask('limit=100');
    const dates = all.map((row) => Number(row[date]));
    // Compares with a sorted copy, so rows of the same second may stand in either order.
    expect(dates).toEqual(dates.toSorted((a, b) => b - a));

    const oldest = all.at(-1)!;
    expect(await ask(`limit=1&offset=0&value=${oldest.id}`)).toEqual([oldest]);
    // Both ends are included, so a period of a single second still finds its record.
    expect(await ask(`from=${oldest[date]}&to=${oldest[date]}`)).toEqual([oldest]);
    // Starting one second later loses the oldest record and nothing else.
    expect(await ask(`limit=100&from=${Number(oldest[date]) + 1}`)).toEqual(all.slice(0, -1));
  }
});
