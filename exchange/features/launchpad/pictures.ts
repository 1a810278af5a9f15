import { fail } from '../../engine/fail';
import { textEscape } from '../../pictures/drawing';
import type { Call, Routes } from '../../server/routes';

const AVATAR_COLORS = ['#3f6fb5', '#2f8f6f', '#a8612b', '#7655b0', '#55606e'];

/** Plain pictograms stand in for the networks' logos; the speech bubble serves all others. */
const SOCIAL_SHAPES = new Map([
  ['telegram', 'M27 6 4 15l6.5 2.5L22 10l-9 9v6l3.5-3.5L23 26z'],
  ['twitter', 'M5 13h5l15-6v18l-11-4.4 1 5.4h-4l-1-7H5z'],
]);
const BUBBLE = 'M9 7h14a4 4 0 0 1 4 4v7a4 4 0 0 1-4 4h-8l-6 5v-5a4 4 0 0 1-4-4v-7a4 4 0 0 1 4-4z';

function drawingSend(reply: Call['reply'], drawing: string) {
  return reply
    .type('image/svg+xml')
    .header('cache-control', 'public, max-age=86400')
    .send(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">${drawing}</svg>`);
}

export function launchpadPictureRoutes({ get }: Routes) {
  get('/static/img/investors/:name', ({ params: { name }, reply }) =>
    drawingSend(
      reply,
      `<circle cx="16" cy="16" r="16" fill="${AVATAR_COLORS[name.length % AVATAR_COLORS.length]}"/>
<text x="16" y="22" text-anchor="middle" font-size="17" font-family="Inter, sans-serif"
font-weight="700" fill="#fff">${textEscape(name.slice(0, 1))}</text>`,
    ),
  );

  get('/mobile/socials/:file', ({ params, reply }) => {
    const name =
      /^\d+-social-([a-zA-Z]+)\.svg$/.exec(params.file)?.[1] ?? fail(404, 'No such icon');
    return drawingSend(reply, `<path fill="#fff" d="${SOCIAL_SHAPES.get(name) ?? BUBBLE}"/>`);
  });
}
