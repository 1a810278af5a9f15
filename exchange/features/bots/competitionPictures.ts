import { BotType } from '#/shared/api/core/enums/botEnums';
import { pngDraw } from '../../pictures/drawing';
import { sharePicture } from '../../pictures/sharePicture';
import type { Call, Routes } from '../../server/routes';

type Lines = Pick<Parameters<typeof sharePicture>[0], 'amount' | 'figure' | 'name' | 'title'>;

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined);
const sumOf = (value: unknown) =>
  Number(value).toLocaleString('en-US', { maximumFractionDigits: 2 });

function dayOf(seconds: number): string {
  const options = { day: 'numeric', month: 'short', year: 'numeric', timeZone: 'UTC' } as const;
  return new Date(seconds * 1000).toLocaleDateString('en-GB', options);
}

async function pictureSend({ body, reply }: Call, lines: Lines) {
  const svg = await sharePicture({
    ...lines,
    details: `${dayOf(Number(body.startDate))} – ${dayOf(Number(body.endDate) - 1)}`,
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
    const prizes = prize
      ? { figure: sumOf(prize), amount: `${prizeCurrency} in prizes` }
      : { figure: '' };
    return pictureSend(call, { title: 'Grid and DCA bots', name: textOf(name), ...prizes });
  });

  post('/v1/canvas/tradingBotCompetitionPlace', (call) => {
    const { botTypes, place, volume, volumeCurrency } = call.body;
    return pictureSend(call, {
      title: 'Bot competition',
      name: botTypes === BotType.SpotDca ? 'My place among DCA bots' : 'My place among grid bots',
      figure: `#${place}`,
      amount: `${sumOf(volume)} ${volumeCurrency} traded`,
    });
  });
}
