/*
 * Runs `subAccountQuery` against mocked answers, to show that it goes on past the first page and
 * that it ends when the server keeps repeating a page.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { subAccountQuery } from './subAccounts';

jest.mock('#/shared/api/core/http/httpExecute');

const sub = (id: string) => ({ id, email: `${id}@mail.test`, kycStatus: 0, status: 1, userId: id });

test('a sub-account is looked for on each page, and not for ever', async () => {
  // Two pages with a limit of 2: a and b at offset 0, then c alone at offset 2.
  const pages = [['a', 'b'], ['c']].map((ids, index) => ({
    data: ids.map(sub),
    pagination: { offset: 2 * index, limit: 2 },
  }));
  const answer = jest.mocked(httpExecute);
  answer.mockResolvedValueOnce(pages[0]).mockResolvedValueOnce(pages[1]);
  expect(await queryFetch(subAccountQuery({ id: 'c' }))).toMatchObject({ alias: 'c@mail.test' });

  // This exchange doesn't know offsets.
  answer.mockResolvedValue(pages[0]);
  // The second answer starts with a again, which ends the search with null.
  expect(await queryFetch(subAccountQuery({ id: 'gone' }))).toBeNull();
});
