/*
 * Answers two POST routes with PNG pictures about a bot competition. Each handler turns its
 * request body into the lines that differ, in the caller's language. Both then hand these to one
 * sender, which adds the dates and the optional texts, awaits the SVG and replies with it drawn as
 * PNG.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { SECOND } from '../../engine/clock';
import { dayWrite, type Phrase } from '../../engine/languages';
import { pngDraw } from '../../pictures/drawing';
import { PRIZES, sharePicture } from '../../pictures/sharePicture';
import type { Call, Routes } from '../../server/routes';

type Lines = Pick<Parameters<typeof sharePicture>[1], 'amount' | 'figure' | 'name' | 'title'>;

/**
 * Anything but a string becomes undefined, so a number or object in the body never reaches the
 * picture as text.
 */
const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
/**
 * Groups in the English way for every language: 1234.567 becomes 1,234.57.
 */
const sumOf = (value: unknown) =>
  Number(value).toLocaleString('en-US', { maximumFractionDigits: 2 });

const BOTS: Phrase = {
  en: 'Grid and DCA bots',
  uk: 'Сіткові та DCA-боти',
  zh: '网格和 DCA 机器人',
};
const COMPETITION: Phrase = { en: 'Bot competition', uk: 'Змагання ботів', zh: '机器人竞赛' };
const PLACE_DCA: Phrase = {
  en: 'My place among DCA bots',
  uk: 'Моє місце серед DCA-ботів',
  zh: '我在 DCA 机器人中的名次',
};
const PLACE_GRID: Phrase = {
  en: 'My place among grid bots',
  uk: 'Моє місце серед сіткових ботів',
  zh: '我在网格机器人中的名次',
};

async function pictureSend({ body, language, reply }: Call, lines: Lines) {
  const [start, end] = [body.startDate, body.endDate].map((time) => Number(time) * SECOND);
  // The end is exclusive: taking a second off makes a period that ends at midnight show the day
  // before as its last.
  const svg = await sharePicture(language, {
    ...lines,
    details: `${dayWrite(language, start!)} – ${dayWrite(language, end! - SECOND)}`,
    nickname: textOf(body.nickname),
    orientation: textOf(body.orientation),
    url: textOf(body.url),
  });
  return reply.type('image/png').send(pngDraw(svg));
}

/** What people share of the competition: its prizes, or their own place. */
export function botCompetitionPictureRoutes({ post }: Routes) {
  post('/v1/canvas/tradingBotCompetition', (call) => {
    const { name, prize, prizeCurrency } = call.body;
    // A missing, empty or zero prize leaves the figure blank and sets no amount, so the currency
    // isn't read.
    const prizes = prize
      ? { figure: sumOf(prize), amount: PRIZES[call.language](String(prizeCurrency)) }
      : { figure: '' };
    return pictureSend(call, { title: BOTS[call.language], name: textOf(name), ...prizes });
  });

  post('/v1/canvas/tradingBotCompetitionPlace', (call) => {
    const { botTypes, place, volume, volumeCurrency } = call.body;
    const traded = `${sumOf(volume)} ${volumeCurrency}`;
    // Any `botTypes` but SpotDca, even a missing one, gets the grid wording.
    return pictureSend(call, {
      title: COMPETITION[call.language],
      name: (botTypes === BotType.SpotDca ? PLACE_DCA : PLACE_GRID)[call.language],
      figure: `#${place}`,
      amount: { en: `${traded} traded`, uk: `Обсяг: ${traded}`, zh: `交易量 ${traded}` }[
        call.language
      ],
    });
  });
}
