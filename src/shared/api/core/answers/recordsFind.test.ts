/*
 * Runs one reader, which knows an id as `code` or `network`, over the forms a list may come in,
 * and checks that forms without any id throw.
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
  ['the only list within', { limits: {}, open: WHOLE }, WHOLE],
  ['records by id within', { networks: { TRC20: { fee: '1' } } }, WHOLE],
  ['nothing', null, []],
  ['nothing within', { limits: {}, networks: null }, []],
  ['none', [], []],
])('records are found in %s', (_form, answer, records) => {
  expect(find(answer)).toEqual(records);
});

// Both give one entry without an id, the second because the text "1" under `fee` is no record. One
// entry and no records is what makes it throw.
test.each([[[{ fee: '1' }]], [{ fee: '1' }]])('%j is no empty list', (answer) => {
  expect(() => find(answer)).toThrow();
});
