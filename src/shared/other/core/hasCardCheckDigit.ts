/** Luhn's rule, which catches nearly every slip of the finger. Anything but digits fails. */
export function hasCardCheckDigit(digits: string): boolean {
  const sum = [...digits].reverse().reduce((total, digit, index) => {
    const weighted = Number(digit) * (index % 2 ? 2 : 1);
    return total + (weighted > 9 ? weighted - 9 : weighted);
  }, 0);
  return /^\d+$/.test(digits) && sum % 10 === 0;
}
