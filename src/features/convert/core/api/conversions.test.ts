/*
 * Checks that conversionRead leaves a history item as it is, and finds the same item in an answer
 * worded like a request.
 */
import { conversionRead } from './conversions';

test('a past conversion is read in the words of its request, too', () => {
  const conversion = {
    id: '7',
    createdAt: 1_700_000_000,
    giveAmount: '30',
    giveTicker: 'USDT',
    rate: '0.00002',
    receiveAmount: '0.0006',
    receiveTicker: 'BTC',
  };
  const asked = { from: 'USDT', give: '30', receive: '0.0006', to: 'BTC' };
  expect(conversionRead(conversion)).toEqual(conversion);
  // The told words stay in the result beside the filled ones, so only a part is matched.
  expect(
    conversionRead({ ...asked, id: '7', date: 1_700_000_000, price: '0.00002' }),
  ).toMatchObject(conversion);
});
