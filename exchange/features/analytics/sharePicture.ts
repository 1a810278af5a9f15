import { SECOND } from '../../engine/clock';
import { pngDraw } from '../../pictures/drawing';
import { sharePicture } from '../../pictures/sharePicture';
import type { Routes } from '../../server/routes';

const days = new Intl.DateTimeFormat('en-GB', { dateStyle: 'medium', timeZone: 'UTC' });
const money = new Intl.NumberFormat('en-US', {
  maximumFractionDigits: 2,
  minimumFractionDigits: 2,
  roundingMode: 'trunc',
  signDisplay: 'exceptZero',
} as Intl.NumberFormatOptions);

const isNumber = (text: unknown) => /^-?\d{1,12}(\.\d+)?$/.test(String(text));

function periodText(start: unknown, end: unknown): string | undefined {
  const dates = [start, end].filter(isNumber).map((time) => days.format(Number(time) * SECOND));
  return isNumber(start) ? [...new Set(dates)].join(' – ') : undefined;
}

export function analyticsPictureRoutes({ get }: Routes) {
  get('/v1/canvas/analytics/share.png', async ({ query, reply }) => {
    const { amount, amountTicker = '', orientation, percent, tab, ticker, type } = query;
    const subject = tab === 'collateral' ? 'Margin and futures' : 'My portfolio';
    const svg = await sharePicture({
      orientation,
      title: type === 'equityTrend' ? 'Change in value' : 'Profit and loss',
      name: String(ticker ?? subject),
      percent: isNumber(percent) ? percent : undefined,
      amount: isNumber(amount) ? `${money.format(Number(amount))} ${amountTicker}` : undefined,
      details: periodText(query.startDate, query.endDate),
    });
    return reply.type('image/png').send(pngDraw(svg));
  });
}
