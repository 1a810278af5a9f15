/*
 * Feeds `recordsFind` one network in the different shapes an answer may take, and expects rows
 * that carry their id as `code`.
 */
import { recordsFind } from './recordsFind';

type Network = { code: string; fee?: string };
const find = (answer: unknown) =>
  recordsFind<Network>(answer, { names: ['code', 'network'], within: ['networks'] });

const WHOLE = [{ code: 'TRC20', fee: '1' }];
const NETWORK = { fee: '1', network: 'TRC20' };

test.each([
  ['a list', WHOLE, WHOLE],
  ['another name of the id', [NETWORK], [{ ...NETWORK, code: 'TRC20' }]],
  ['ids alone', ['TRC20'], [{ code: 'TRC20' }]],
  ['records by id', { TRC20: { fee: '1' } }, WHOLE],
  ['a list within', { networks: WHOLE }, WHOLE],
  ['records by id within', { networks: { TRC20: { fee: '1' } } }, WHOLE],
  ['nothing', null, []],
  ['none', [], []],
])('records are found in %s', (_form, answer, records) => {
  expect(find(answer)).toEqual(records);
});

// One entry goes in and none comes out with a `code` or `network`, so it throws; `[]` has no
// entries to lose.
test('records without an id are no empty list', () => {
  expect(() => find([{ fee: '1' }])).toThrow();
});
