/**
 * Turns numbers into the texts of prices, amounts and countdowns. Rounding goes through one
 * helper, so prices and amounts treat the minus sign alike.
 */
const thousands = /\B(?=(?:\d{3})+$)/g;

/** What is computed comes out a hair below zero now and then: "0.00", never "-0.00". */
function fixed(value: number, decimals: number): string {
  const text = value.toFixed(decimals);
  return Number(text) === 0 ? text.replace('-', '') : text;
}

/** "95,123.50": the way the app writes prices. */
export function numberFormat(value: number, decimals: number): string {
  const [whole = '', rest] = fixed(value, decimals).split('.');
  const grouped = whole.replace(thousands, ',');
  return rest ? `${grouped}.${rest}` : grouped;
}

/** "50" for "50.00", and "1.5K" for "1.50K" */
export function zerosDrop(text: string): string {
  // Zeros of a whole number count, so "100" stays as it is.
  return text.replace(/\.?0+(?=\D*$)/, (zeros) => (text.includes('.') ? '' : zeros));
}

const SUFFIXES = ['', 'K', 'M', 'B', 'T'];

/** "12.34K" */
export function amountFormat(value: number): string {
  // 12340 has a logarithm of about 4.09, which gives group 1 and "12.34K". Zero and fractions stay
  // in group 0, and what is beyond trillions stays with "T".
  const group = Math.min(
    SUFFIXES.length - 1,
    Math.max(0, Math.floor(Math.log10(Math.abs(value) || 1) / 3)),
  );
  return fixed(value / 1000 ** group, 2) + SUFFIXES[group];
}

/** "04:59", "01:04:59", "2d 04h" */
export function countdownFormat(milliseconds: number): string {
  // Rounds up, so 4001 milliseconds show as "00:05" and zero appears only when the time is over.
  const total = Math.max(0, Math.ceil(milliseconds / 1000));
  const two = (value: number) => String(value).padStart(2, '0');
  const days = Math.floor(total / 86_400);
  const hours = Math.floor(total / 3600) % 24;
  const rest = `${two(Math.floor(total / 60) % 60)}:${two(total % 60)}`;
  if (days) return `${days}d ${two(hours)}h`;
  return hours ? `${two(hours)}:${rest}` : rest;
}
