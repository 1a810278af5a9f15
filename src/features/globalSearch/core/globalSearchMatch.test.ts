import { globalSearchFilterPages, globalSearchTickers } from './globalSearchMatch';

const pages = [
  { label: 'Deposit', keywords: ['add crypto'] },
  { label: 'Buy crypto', keywords: ['crypto card'] },
  { label: 'Crème-brûlée', keywords: [] },
];

test.each([
  ['cry', ['Buy crypto', 'Deposit']],
  ['buy cr', ['Buy crypto']],
  ['uy', []],
  ['cryptobuy', []],
  ['BRUL', ['Crème-brûlée']],
  [' ,', []],
])('"%s" finds the pages %j', (text, labels) => {
  expect(globalSearchFilterPages(pages, text).map(({ label }) => label)).toEqual(labels);
});

test('the currency that is meant exactly leads those that only begin alike', () => {
  const currencies = [
    { ticker: 'WETH', name: 'Wrapped Ether' },
    { ticker: 'ETHW', name: 'Proof of work' },
    { ticker: 'USDT', name: 'Tether' },
    { ticker: 'ETH', name: 'Ethereum' },
  ];
  const found = globalSearchTickers(currencies, 'ETH').map(({ ticker }) => ticker);
  expect(found).toEqual(['ETH', 'ETHW', 'WETH']);
});
