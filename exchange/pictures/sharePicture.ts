import QRCode from 'qrcode';
import type { Language, Phrase } from '../engine/languages';
import { textEscape } from './drawing';

const WIDTH = 1080;
const MARGIN = 96;
const HEIGHTS = { square: 1080, vertical: 1920 };

const JOIN: Phrase = {
  en: 'Join me on Korvex',
  uk: 'Приєднуйтеся до мене на Korvex',
  zh: '和我一起加入 Korvex',
};

/** What stands beneath the figure of a competition's fund. */
export const PRIZES: Record<Language, (ticker: string) => string> = {
  en: (ticker) => `${ticker} in prizes`,
  uk: (ticker) => `${ticker} призових`,
  zh: (ticker) => `${ticker} 奖金`,
};

/** What a share picture can say; each kind sends some of it. */
type ShareFields = {
  orientation?: string;
  title: string;
  name?: string;
  percent?: string;
  /** Stands in the place of the percent. */
  figure?: string;
  amount?: string;
  /** A quiet line below the result. */
  details?: string;
  nickname?: string;
  url?: string;
};

/** Its width at a size of 1: letters are about half as wide as high, Chinese ones as wide. */
const widthOf = (text: string) =>
  text.length * 0.55 + (text.match(/\p{Script=Han}/gu)?.length ?? 0) * 0.45;

/** A line that is too long for the picture is written smaller. */
function line(text: string, y: number, size: number, fill: string, weight = 600): string {
  const fitting = Math.min(size, (WIDTH - 2 * MARGIN) / widthOf(text));
  return `<text x="${MARGIN}" y="${y}" font-family="Inter" font-weight="${weight}"
  font-size="${fitting}" fill="${fill}">${textEscape(text)}</text>`;
}

function percentFormat(text: string): string {
  const value = Number(text);
  return Number.isFinite(value) ? `${value > 0 ? '+' : ''}${value.toFixed(2)}%` : text;
}

async function qrPart(url: string, y: number): Promise<string> {
  const { modules } = QRCode.create(url, { errorCorrectionLevel: 'M' });
  const unit = 184 / modules.size;
  const dots = Array.from(modules.data, (isDark, index) =>
    isDark
      ? `M${(index % modules.size) * unit} ${Math.floor(index / modules.size) * unit}h${unit}v${unit}h-${unit}z`
      : '',
  ).join('');
  return `<g transform="translate(768 ${y})"><rect width="216" height="216" rx="20" fill="#fff"/>
  <path transform="translate(16 16)" shape-rendering="crispEdges" d="${dots}"/></g>`;
}

/** A profit as the app shows it: cut, since rounding would claim more than was made. */
export function profitWrite(amount: unknown, ticker = 'USDT'): string | undefined {
  if (!/^-?\d{1,30}(\.\d+)?(e-\d+)?$/.test(String(amount))) return undefined;
  const decimals = ticker === 'BTC' || ticker === 'ETH' ? 8 : 2;
  const format = new Intl.NumberFormat('en-US', {
    maximumFractionDigits: decimals,
    minimumFractionDigits: decimals,
    roundingMode: 'trunc',
    signDisplay: 'exceptZero',
  } as Intl.NumberFormatOptions);
  return `${format.format(String(amount) as `${number}`)} ${ticker}`;
}

/** The picture that people send to friends: what they did, how it went, and their link. */
export async function sharePicture(language: Language, fields: ShareFields): Promise<string> {
  const height = fields.orientation === 'vertical' ? HEIGHTS.vertical : HEIGHTS.square;
  const middle = height / 2;
  const isLoss = (fields.percent ?? '').startsWith('-');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${height}">
  <defs><linearGradient id="sky" x1="0" y1="0" x2="0.6" y2="1">
    <stop offset="0" stop-color="#1b2a4e"/><stop offset="1" stop-color="#0b0f1c"/>
  </linearGradient></defs>
  <rect width="100%" height="100%" fill="url(#sky)"/>
  <circle cx="980" cy="${middle - 260}" r="420" fill="#2f6bff" opacity="0.14"/>
  ${line('Korvex', 156, 52, '#fff')}
  ${line(fields.title, middle - 190, 40, '#9fb0d6', 400)}
  ${line(fields.name ?? '', middle - 110, 60, '#fff')}
  ${line(fields.figure ?? percentFormat(fields.percent ?? ''), middle + 60, 150, isLoss ? '#ff5c6c' : '#2ed18b')}
  ${line(fields.amount ?? '', middle + 140, 48, '#fff', 400)}
  ${line(fields.details ?? '', middle + 220, 36, '#9fb0d6', 400)}
  ${line(fields.nickname ?? '', height - 150, 40, '#fff')}
  ${line(fields.url ? JOIN[language] : '', height - 96, 32, '#9fb0d6', 400)}
  ${fields.url ? await qrPart(fields.url, height - 312) : ''}
</svg>`;
}
