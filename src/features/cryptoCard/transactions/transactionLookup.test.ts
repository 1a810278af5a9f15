/*
 * Checks two readings of service answers: finding one payment across several accounts, and
 * settings whose switches come in different types.
 */
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import { cryptoCardSettingsRead } from '../core/api/cryptoCardAccounts';
import { cryptoCardTransactionQuery } from '../core/api/cryptoCardTransactions';

jest.mock('#/shared/api/core/contract/httpContract');

const payments = ['3', '2', '1'].map((id) => ({
  id,
  account: { amount: '5', currency: 'EUR' },
  createdAt: 1,
  status: 'success',
}));

test('a payment is found also where the service doesn’t search by id', async () => {
  // Ignores the id and answers for the second account alone, cut to the asked limit. Payment 1
  // comes last, so it is found only if at least three are asked for.
  jest.mocked(httpContractExecute).mockImplementation(async ({ params, path }) => {
    return path.includes('/second/') ? payments.slice(0, Number(params?.limit)) : [];
  });
  const find = (id: string) => {
    const { queryFn } = cryptoCardTransactionQuery({ accounts: ['first', 'second'], id: { id } });
    return (queryFn as (context: object) => Promise<[string, { id: string }]>)({});
  };
  // The result names the account that holds the payment, and an unknown id rejects.
  expect(await find('1')).toMatchObject(['second', { id: '1' }]);
  await expect(find('9')).rejects.toThrow('NOT_FOUND');
});

// A number, a text and a boolean must all be read as 1.
test.each([1, '1', true])('a switch that comes as %j is on', (value) => {
  const settings = [{ name: 'cash', value: value as number }];
  expect(cryptoCardSettingsRead(settings)).toEqual([{ name: 'cash', value: 1 }]);
});
