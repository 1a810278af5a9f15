/*
 * Freezes the phone's clock, has a mocked exchange answer some seconds off, and checks that 1.5
 * seconds count as none while -3 becomes -3000 milliseconds.
 */
import { queryFetch } from '../query/queryFetch';
import { socketTradeExecute } from '../socketTrade/socketTradeExecute';
import { timeDeviationQuery } from './timeDeviationQuery';

jest.mock('../socketTrade/socketTradeExecute');

test.each([
  [1.5, 0],
  [-3, -3000],
  [60, 60_000],
])('a server clock ahead by %d seconds', async (ahead, deviation) => {
  jest.useFakeTimers({ now: 1_700_000_000_000 });
  jest.mocked(socketTradeExecute).mockResolvedValue(1_700_000_000 + ahead);
  await expect(queryFetch(timeDeviationQuery())).resolves.toBe(deviation);
});
