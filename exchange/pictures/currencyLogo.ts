/*
 * Picks a currency's round logo and returns it as SVG text. A ticker with a flag gets that flag
 * cut to a circle, others get their icon from the icon package, and a plain disc is drawn when the
 * package has none.
 */
import type { Currency } from '../engine/currencies';
import { packageFile, textEscape } from './drawing';

const FLAGS: Record<string, string> = {
  USD: 'us',
  EUR: 'eu',
  GBP: 'gb',
  UAH: 'ua',
  TRY: 'tr',
  AUD: 'au',
  GEL: 'ge',
  PLN: 'pl',
};

/** The exchange's own mark: a "K" of three strokes. */
const KORVEX = `<path d="M11 8v16M21.5 8 12.5 16.2 21.5 24" fill="none" stroke="#fff"
  stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>`;

const SVG = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">';

/**
 * The flag gets a fixed size of 32 so that it fills the view box under the circle. If its file
 * can't be read, the group stays empty.
 */
function flagRound(code: string): string {
  const flag = packageFile(`flag-icons/flags/1x1/${code}.svg`) ?? '';
  const nested = flag.replace('<svg ', '<svg width="32" height="32" ');
  return `${SVG}<clipPath id="round"><circle cx="16" cy="16" r="16"/></clipPath>
<g clip-path="url(#round)">${nested}</g></svg>`;
}

function disc({ color, ticker }: Currency): string {
  // Up to three letters are shown whole at size 10, as in "BTC"; a longer ticker keeps only its
  // first, at size 17.
  const letters = textEscape(ticker.slice(0, ticker.length > 3 ? 1 : 3));
  const size = letters.length > 1 ? 10 : 17;
  // The baseline sits 0.36 of the size below the centre, which puts capitals about in the middle:
  // at size 10, y is 19.6.
  const mark = `<text x="16" y="${16 + size * 0.36}" text-anchor="middle" font-size="${size}"
  font-family="Inter, sans-serif" font-weight="600" fill="#fff">${letters}</text>`;
  return `${SVG}<circle cx="16" cy="16" r="16" fill="${color}"/>${ticker === 'KXT' ? KORVEX : mark}</svg>`;
}

/** A round logo: the coin's known mark, the flag of a fiat currency's country, or its letters. */
export function currencyLogo(currency: Currency): string {
  const flag = FLAGS[currency.ticker];
  const known = currency.tradeTicker === 'USDTB' ? 'usdt' : currency.ticker.toLowerCase();
  return flag
    ? flagRound(flag)
    : (packageFile(`cryptocurrency-icons/svg/color/${known}.svg`) ?? disc(currency));
}
