const DIGITS = '0123456789';
const BACKWARDS = '9876543210';

/** PINs that strangers try first: one digit four times, and digits in a row. */
export function pinIsRefused(code: string): boolean {
  return new Set(code).size === 1 || DIGITS.includes(code) || BACKWARDS.includes(code);
}
