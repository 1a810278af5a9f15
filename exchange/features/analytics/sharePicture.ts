/*
 * Draws the PNG with which a user shares a result from analytics. The query picks the title and
 * the subject and brings the figures, which are written in the visitor's language into an SVG and
 * then turned into pixels. No account is read for it.
 */
import { SECOND } from '../../engine/clock';
import { dayWrite, type Language, type Phrase } from '../../engine/languages';
import { pngDraw } from '../../pictures/drawing';
import { profitWrite, sharePicture } from '../../pictures/sharePicture';
import type { Routes } from '../../server/routes';

const CHANGE: Phrase = { en: 'Change in value', uk: 'Зміна вартості', zh: '价值变化' };
const RESULT: Phrase = { en: 'Profit and loss', uk: 'Прибуток і збиток', zh: '盈亏' };
const COLLATERAL: Phrase = { en: 'Margin and futures', uk: 'Маржа і ф’ючерси', zh: '杠杆和合约' };
const PORTFOLIO: Phrase = { en: 'My portfolio', uk: 'Мій портфель', zh: '我的投资组合' };

/**
 * A missing value becomes the text "undefined" and fails here, so callers may pass query values
 * unchecked.
 */
const isNumber = (text: unknown) => /^-?\d{1,12}(\.\d+)?$/.test(String(text));

function periodText(language: Language, start: unknown, end: unknown): string | undefined {
  // The set merges equal dates, so a period within one day shows its date once. Without a valid
  // start there is no text, whatever the end is.
  const dates = [start, end]
    .filter(isNumber)
    .map((time) => dayWrite(language, Number(time) * SECOND));
  return isNumber(start) ? [...new Set(dates)].join(' – ') : undefined;
}

export function analyticsPictureRoutes({ get }: Routes) {
  get('/v1/canvas/analytics/share.png', async ({ language, query, reply }) => {
    const { amount, amountTicker, orientation, percent, tab, ticker, type } = query;
    const subject = (tab === 'collateral' ? COLLATERAL : PORTFOLIO)[language];
    const svg = await sharePicture(language, {
      orientation,
      title: (type === 'equityTrend' ? CHANGE : RESULT)[language],
      name: String(ticker ?? subject),
      percent: isNumber(percent) ? percent : undefined,
      amount: profitWrite(amount, amountTicker),
      details: periodText(language, query.startDate, query.endDate),
    });
    return reply.type('image/png').send(pngDraw(svg));
  });
}
