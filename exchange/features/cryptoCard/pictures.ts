/*
 * Draws card designs and promo pictures as SVG text and serves them over HTTP. PICTURES maps each
 * path to a function, so a picture is drawn when it is asked for and not at start. The plain
 * routes and the resizing route both end in `pictureSend`, which looks the path up and draws.
 * Fronts, backs and promos share `artwork` and differ in the overlay laid on top.
 */
import type { FastifyReply } from 'fastify';
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';
import { PROMOS, type Promo, SKINS, type Skin } from './offer';

/** A design's ground, glows and gusts of wind, on a card's 308 by 194. */
function artwork({ colors: [from, to, glow, secondGlow], theme }: Skin, overlay = ''): string {
  const ink = theme === 'dark' ? '#fff' : '#12131a';
  const gusts = Array.from({ length: 16 }, (_, line) => {
    const curve = `M-10 ${176 + line * 2.5}C${90 + line * 3} ${196 - line} ${150 + line * 5} ${60 + line * 6} 320 ${34 + line * 8.5}`;
    return `<path d="${curve}" opacity="${(0.2 - line * 0.011).toFixed(3)}"/>`;
  });
  const light = (id: string, color: string, place: string) =>
    `<radialGradient id="${id}" ${place}><stop stop-color="${color}" stop-opacity=".85"/><stop offset=".5" stop-color="${color}" stop-opacity=".25"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;
  // The gradient ids a, b and c are the same in every picture, which works while each is loaded as
  // an image of its own; inlined in one page they would clash.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="616" height="388" viewBox="0 0 308 194" preserveAspectRatio="xMidYMid slice">
<linearGradient id="a" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
${light('b', glow, 'cx="1" cy=".1" r=".9"')}${light('c', secondGlow, 'cx=".55" cy="1.2" r=".75"')}
${['a', 'b', 'c'].map((id) => `<rect width="308" height="194" fill="url(#${id})"/>`).join('')}
<g fill="none" stroke="${ink}" stroke-width=".6">${gusts.join('')}</g>${overlay}
</svg>`;
}

const STRIPE = '<rect y="14" width="308" height="34" fill="#000" opacity=".45"/>';

function promoPicture({ behavior, percent, skin: skinId }: Promo): string {
  const skin = SKINS.get(skinId)!;
  // A 15 percent discount reads −15%, a 7 percent cashback +7%.
  const figure = `${behavior === 'default' ? '−' : '+'}${percent}%`;
  const ink = skin.theme === 'dark' ? '#fff' : '#12131a';
  return artwork(
    skin,
    `<text x="154" y="116" text-anchor="middle" font-family="Inter, Roboto, system-ui, sans-serif" font-size="54" font-weight="700" letter-spacing="-2" fill="${ink}">${figure}</text>`,
  );
}

/** Every picture of the card service, by its path on the content delivery network. */
const PICTURES = new Map<string, () => string>([
  ...[...SKINS].flatMap(([id, skin]): [string, () => string][] => [
    [`/card/skins/${id}/front.svg`, () => artwork(skin)],
    [`/card/skins/${id}/back.svg`, () => artwork(skin, STRIPE)],
  ]),
  ...PROMOS.map((promo): [string, () => string] => [
    `/card/promos/${promo.id}.svg`,
    () => promoPicture(promo),
  ]),
]);

function pictureSend(reply: FastifyReply, path: string): FastifyReply {
  const draw = PICTURES.get(path) ?? fail(404, 'Not found');
  // Browsers and proxies may keep a picture for 86400 seconds, one day, so changed colours can
  // take that long to show.
  return reply.type('image/svg+xml').header('cache-control', 'public, max-age=86400').send(draw());
}

export function cardPictureRoutes({ get }: Routes) {
  for (const path of PICTURES.keys()) get(path, ({ reply }) => pictureSend(reply, path));

  // The image service resizes pictures. These are drawings, which fit every size as they are.
  get('/_ipx/:modifiers/*', ({ reply, request }) => {
    const { '*': address } = request.params as { '*': string };
    // Cuts scheme, host and `/cdn` off a full address, leaving a key of PICTURES such as
    // `/card/skins/lime/front.svg`. Other addresses are looked up unchanged.
    return pictureSend(reply, address.replace(/^https?:\/\/[^/]+\/cdn/, ''));
  });
}
