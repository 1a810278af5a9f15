import { BotType } from '#/shared/api/core/enums/botEnums';
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { botDetailsQuery } from './botDetails';

jest.mock('#/shared/api/core/http/httpExecute');

test.each([
  [BotType.SpotGrid, { ask: [], bid: [] }],
  [BotType.SpotDca, []],
])('a bot of type %s that has no open orders is shown without them', async (type, openOrders) => {
  jest.mocked(httpExecute).mockResolvedValue({ id: '1', market: 'SOL_USDT', type });
  const details = await queryFetch(botDetailsQuery({ id: '1', type }));
  expect(details.openOrders).toEqual(openOrders);
});
