import { Decimal } from './decimal';

it('cuts after 50 digits, towards zero', () => {
  expect(new Decimal(2).div(3).toString()).toBe(`0.${'6'.repeat(50)}`);
});

it('prints plainly from 10⁻⁵⁰ to 10⁵⁰ and keeps larger numbers finite', () => {
  expect(new Decimal('1e-50').toString()).toBe(`0.${'0'.repeat(49)}1`);
  expect(new Decimal('1e50').toString()).toBe(`1${'0'.repeat(50)}`);
  expect(new Decimal('1e50').mul(10).toString()).toBe('1e+51');
});
