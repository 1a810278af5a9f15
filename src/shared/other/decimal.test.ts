/*
 * Pins down the settings of the shared arithmetic: its precision, its plain notation and how
 * unreadable input spreads as NaN.
 */
import { Decimal } from './decimal';

it('cuts after 50 digits, towards zero', () => {
  // Rounding to nearest would end in 7.
  expect(new Decimal(2).div(3).toString()).toBe(`0.${'6'.repeat(50)}`);
});

it('prints plainly from 10⁻⁵⁰ to 10⁵⁰ and keeps larger numbers finite', () => {
  expect(new Decimal('1e-50').toString()).toBe(`0.${'0'.repeat(49)}1`);
  expect(new Decimal('1e50').toString()).toBe(`1${'0'.repeat(50)}`);
  // The exponent 51 reaches `toExpPos`, where exponent notation begins.
  expect(new Decimal('1e50').mul(10).toString()).toBe('1e+51');
});

it.each([undefined, null, '', 'soon', Number.NaN])(
  '%p is unknown, and so is what is made of it',
  (value) => {
    const unknown = new Decimal(value);
    const made = [
      unknown,
      new Decimal(1).plus(value as string),
      Decimal.sum(1, value as string, 2),
      Decimal.max(0, unknown.times(2)),
    ];
    expect(made.map(String)).toEqual(Array(4).fill('NaN'));
    // Even `lte` is false, so a negated comparison doesn't mean the opposite one holds.
    expect([unknown.gt(0), unknown.lte(0), unknown.isZero(), new Decimal(5).gt(unknown)]).toEqual(
      Array(4).fill(false),
    );
    expect(unknown).toBeInstanceOf(Decimal);
  },
);
