import { fail } from '../../engine/fail';
import { textEscape } from '../../pictures/drawing';
import type { Call, Routes } from '../../server/routes';

const AVATAR_COLORS = ['#3f6fb5', '#2f8f6f', '#a8612b', '#7655b0', '#55606e'];

/** White letters, on a disc where a colour is given. */
function lettersSend(reply: Call['reply'], letters: string, color = 'none') {
  return reply
    .type('image/svg+xml')
    .header('cache-control', 'public, max-age=86400')
    .send(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 32 32">
<circle cx="16" cy="16" r="16" fill="${color}"/><text x="16" y="22" text-anchor="middle" font-size="17"
font-family="Inter, sans-serif" font-weight="700" fill="#fff">${textEscape(letters)}</text></svg>`);
}

export function launchpadPictureRoutes({ get }: Routes) {
  get('/static/img/investors/:name', ({ params: { name }, reply }) =>
    lettersSend(reply, name.slice(0, 1), AVATAR_COLORS[name.length % AVATAR_COLORS.length]),
  );

  get('/mobile/socials/:file', ({ params, reply }) => {
    const name = /^\d+-social-(\w\w)\w*\.svg$/.exec(params.file)?.[1] ?? fail(404, 'No such icon');
    return lettersSend(reply, name[0]!.toUpperCase() + name[1]);
  });
}
