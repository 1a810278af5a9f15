/*
 * Checks that looking up code 7 fails with 'Not found' when the answer holds a record with another
 * id, or with no id, rather than passing on that record's status.
 */
import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { codeQuery } from './codes';

jest.mock('#/shared/api/core/http/httpExecute');

test.each([
  ['another code', { id: '8', status: 'used' }],
  ['a code that it doesn’t name', { status: 'used' }],
])('an answer about %s tells nothing of this one', async (_, record) => {
  jest.mocked(httpExecute).mockResolvedValue({ data: [record] });
  await expect(queryFetch(codeQuery('7'))).rejects.toThrow('Not found');
});
