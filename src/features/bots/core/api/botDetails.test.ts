/*
 * Checks how the bot queries tidy up differing answers. Just the lowest HTTP call is mocked, so
 * the reading and reshaping above it run for real.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { botDetailsQuery, botPnlChartQuery } from './botDetails';

jest.mock('#/shared/api/core/http/httpExecute');

const read = (type: BotType, openOrders?: unknown) => {
  jest.mocked(httpExecute).mockResolvedValue({ id: '1', market: 'SOL_USDT', openOrders, type });
  // Both reads of a case share one query key. A stale time of 0 makes the second one fetch again
  // instead of returning the first one's cached orders.
  return queryFetch({ ...botDetailsQuery({ id: '1', type }), staleTime: 0 });
};

test.each([
  [BotType.SpotGrid, {}, { ask: [], bid: [] }],
  [BotType.SpotDca, [], []],
])(
  'a bot of type %s without open orders differs from one whose orders are unknown',
  async (type, sent, none) => {
    expect(await read(type, sent)).toMatchObject({ openOrders: none });
    // Here the answer has no `openOrders`, which must stay undefined and not turn into an empty
    // list.
    expect((await read(type)).openOrders).toBeUndefined();
  },
);

test.each([
  ['the list itself', (points: unknown[]) => points],
  ['a record that holds it', (points: unknown[]) => ({ from: 1, points })],
])('a profit curve comes as %s', async (_, wrap) => {
  // The point has all the required fields, so it has to survive in either wrapping.
  jest.mocked(httpExecute).mockResolvedValue(wrap([{ percent: '1', pnl: '2', timestamp: 3 }]));
  expect(await queryFetch({ ...botPnlChartQuery({ id: '1' }), staleTime: 0 })).toHaveLength(1);
});

test('a DCA bot’s stop loss counts under either of its names', async () => {
  // The null matters: the first name is present but empty, so the value must come from the second.
  const parameters = { stopLoss: null, stopLossPercent: '10' };
  jest
    .mocked(httpExecute)
    .mockResolvedValue({ id: '2', market: 'SOL_USDT', parameters, type: BotType.SpotDca });
  // No other test uses id 2, so nothing cached can answer and the stale time needs no override.
  const bot = await queryFetch(botDetailsQuery({ id: '2', type: BotType.SpotDca }));
  expect(bot.parameters).toMatchObject({ stopLoss: '10' });
});
