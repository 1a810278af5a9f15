import { apiOutcomeIsUnknown } from '../error/apiError';
import { HttpError } from '../error/HttpError';
import { apiRuntimeReplace } from './apiRuntime';
import { apiScopeFromQuery } from './apiScope';
import { httpExecute } from './httpExecute';

const onHttpRequest = jest.fn();
const url = { path: '/v2/x' };
const query = { scope: apiScopeFromQuery(new AbortController()) };

beforeAll(() => apiRuntimeReplace({ onHttpRequest } as never));

test.each([
  ['what acts', { method: 'POST', url }, {}, true],
  ['a read', { method: 'GET', url }, {}, false],
  ['a preparation', { method: 'POST', acts: false, url }, {}, false],
  ['a query', { method: 'POST', url }, query, false],
] as const)('a lost answer to %s leaves a doubt: %#', async (_, request, options, acts) => {
  onHttpRequest.mockRejectedValueOnce(new HttpError({ tag: 'fetch', error: new TypeError() }));
  const error = await httpExecute(request, options).catch((failure: unknown) => failure);
  expect(apiOutcomeIsUnknown(error)).toBe(acts);
});
