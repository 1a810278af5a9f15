// A check as a picture, and as a page to print.

import { buffer } from 'node:stream/consumers';
import QRCode from 'qrcode';
import type { Currency } from '../../engine/currencies';
import { pngDrawAside, textEscape } from '../../pictures/drawing';
import type { Check } from './Checks';

/**
 * The coordinates in checkPicture are written for this size: the margin is 24 on both sides, so
 * text aligned to the right ends at 319 = 343 - 24. Changing the width means moving them as well.
 */
const WIDTH = 343;
const HEIGHT = 156;
/**
 * Placed at x 261, the code ends at 261 + 58 = 319, in line with the text above it.
 */
const QR_SIDE = 58;

/**
 * Fixed to UTC, so the printed day doesn't depend on the server's time zone.
 */
const day = (moment: number) =>
  new Date(moment).toLocaleDateString('en-GB', { dateStyle: 'medium', timeZone: 'UTC' });

/**
 * Groups the whole part through BigInt and appends the fraction as text, so no digit is lost to
 * rounding: 1234567.000000001 becomes 1,234,567.000000001.
 */
function amountText({ amount, ticker }: Check): string {
  const [whole = '', part] = amount.toFixed().split('.');
  return `${BigInt(whole).toLocaleString('en-US')}${part ? `.${part}` : ''} ${ticker}`;
}

/**
 * Draws one unit square for each dark module, all in a single path. The modules come row by row,
 * so with a size of 25 index 30 lands at x 5, y 1. The low correction level keeps the modules few
 * and large.
 */
function qrPart(link: string): string {
  const { data, size } = QRCode.create(link, { errorCorrectionLevel: 'L' }).modules;
  const dots = Array.from(data, (isDark, index) =>
    isDark ? `M${index % size} ${Math.floor(index / size)}h1v1h-1z` : '',
  ).join('');
  // Leaves a white border of 5 units on each side, so the modules share 48 units; at size 25 the
  // scale is 1.92.
  return `<g transform="translate(261 78)"><rect width="${QR_SIDE}" height="${QR_SIDE}" rx="6" fill="#fff"/>
    <path transform="translate(5 5) scale(${(QR_SIDE - 10) / size})" shape-rendering="crispEdges" d="${dots}"/></g>`;
}

/** Says nothing that can change, so that it is drawn once. The app puts the status at its top left. */
export function checkPicture(
  check: Check,
  { color, name }: Currency,
  link: string,
): Promise<Buffer> {
  const amount = amountText(check);
  const waves = [0, 9, 18, 27, 36].map(
    (y) => `<path d="M0 ${128 + y}C90 ${70 + y} 200 ${150 + y} 343 ${40 + y}"/>`,
  );
  // The words are escaped, but more goes in as it is, so it may hold nothing except attributes
  // written here.
  const text = (x: number, y: number, size: number, words: string, more = '') =>
    `<text x="${x}" y="${y}" font-size="${size}" ${more}>${textEscape(words)}</text>`;
  // The amount shrinks with its length to fit the width: up to 12 characters it keeps size 22, and
  // at 27 it is down to 270 / 27 = 10.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" font-family="Inter">
    <linearGradient id="tint" x2="1" y2="0.4"><stop stop-color="${color}" stop-opacity="0.1"/>
      <stop offset="1" stop-color="${color}" stop-opacity="0.7"/></linearGradient>
    <rect width="100%" height="100%" fill="#111a33"/><rect width="100%" height="100%" fill="url(#tint)"/>
    <g fill="none" stroke="#fff" stroke-opacity="0.08">${waves.join('')}</g>
    <g fill="#fff" font-weight="600">
      ${text(24, 29, 13, 'Korvex Check')}
      ${text(319, 55, Math.min(22, 270 / amount.length), amount, 'text-anchor="end"')}
      ${text(24, 106, 12, 'Whoever holds this check')}
    </g>
    <g fill="#fff" fill-opacity="0.72">
      ${text(319, 29, 10, name, 'text-anchor="end"')}
      ${text(24, 90, 9, 'Pay to')}
      ${text(24, 135, 9, `Claim by ${day(check.expiresAt)}`)}
    </g>
    ${qrPart(link)}
  </svg>`;
  return pngDrawAside(svg, 3);
}

export async function checkPdf(check: Check, picture: Buffer, link: string): Promise<Buffer> {
  // Loaded on demand, so pdfkit costs nothing until somebody downloads a check.
  const { default: Document } = await import('pdfkit');
  const pdf = new Document({ size: 'A4', margin: 64, info: { Title: 'Korvex check' } });
  const width = pdf.page.width - 128;
  pdf.image(picture, 64, 64, { width });
  // Starts the text below the picture: 64 of margin, the picture's height scaled to the new width,
  // and a gap of 32.
  pdf.y = 96 + (width * HEIGHT) / WIDTH;
  pdf
    .font('Helvetica-Bold')
    .fontSize(18)
    .text(`A check for ${amountText(check)}`)
    .moveDown(0.5);
  pdf.font('Helvetica').fontSize(11);
  pdf.text(
    `Scan the code or open the link by ${day(check.expiresAt)}. You need a wallet, but no account.`,
  );
  // The page tells that a code is needed, never the code; the check holds just its digest.
  if (check.codeDigest) pdf.text('Ask the sender for the security code.');
  pdf.moveDown().text(link, { link });
  // The document has to be ended before it is collected, because buffer resolves at the end of the
  // stream.
  pdf.end();
  return buffer(pdf);
}
