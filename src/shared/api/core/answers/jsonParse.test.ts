/*
 * Checks the whole reading of an answer: amounts become texts without losing digits, counts stay
 * numbers, and moments end up in the unit of the service that the path names.
 */
import { jsonParse } from './jsonParse';

test('amounts that come as numbers are texts with all their digits', () => {
  const sent = `{"price":0.1234567890123456789,"feeRate" : 1e-7,"amount":-5,"total":0,"asks":[[1.50,2],[3,0]],"depositFee":{"flex24":2,"min":0.5},
    "BTC":{"available":7},"amounts":[50],"stockPrecision":8,"safetyOrder":80,"safetyOrders":3,"change":-2,"proceeds":1.5e-7,"fixed":0.10,"maxFlex":999999999999999999,
    "createdAt":1798600531.5}`;
  // `stockPrecision` stays a number because an amount's word has to end the name. `safetyOrder` is
  // an amount, `safetyOrders` a count.
  expect(jsonParse(sent)).toEqual({
    price: '0.1234567890123456789',
    feeRate: '0.0000001',
    amount: '-5',
    total: '0',
    asks: [
      ['1.50', '2'],
      ['3', '0'],
    ],
    depositFee: { flex24: '2', min: '0.5' },
    BTC: { available: 7 },
    amounts: ['50'],
    stockPrecision: 8,
    safetyOrder: '80',
    safetyOrders: 3,
    change: '-2',
    proceeds: '0.00000015',
    fixed: '0.10',
    maxFlex: '999999999999999999',
    createdAt: 1798600531.5,
  });
});

test('what people wrote stays as it is', () => {
  // Inside a text the quotes are escaped, so `\"price\": 5` doesn't match as a field.
  const record = { comment: 'He said "price": 5, "total":[1]', amount: '5', fee: null, rate: [] };
  expect(jsonParse(JSON.stringify(record))).toEqual(record);
});

// From 1e11 on a figure is in milliseconds and is divided by 1000. A text without a zone is read
// as UTC.
test.each([
  ['1742206530123', 1742206530.123],
  ['"2025-03-17T10:15:30Z"', 1742206530],
  ['"2025-03-17 12:15:30.5+02:00"', 1742206530.5],
  ['"2025-03-17T10:15:30"', 1742206530],
  ['1742206530.25', 1742206530.25],
  ['"2025-03-17"', '2025-03-17'],
  ['"2025-03-99T10:15:30Z"', '2025-03-99T10:15:30Z'],
])('a moment told as %s is %s', (told, moment) => {
  expect(jsonParse(`{"createdAt":${told}}`)).toEqual({ createdAt: moment });
});

test.each(['1742206530123', '1742206530.123', '"2025-03-17T10:15:30.123Z"'])(
  'where a service counts milliseconds, %s is told in them',
  (told) => {
    const record = jsonParse(`{"createdAt":${told}}`, '/ai-trading/v1/strategies');
    expect(record).toEqual({ createdAt: 1742206530123 });
  },
);
