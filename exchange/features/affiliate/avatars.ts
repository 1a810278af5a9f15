/*
 * Draws the small set of avatars as SVG on request, without image files. A table holds two colours
 * and a white shape for each name; its keys serve both as the list to choose from and as the file
 * names that the route accepts.
 */
import { fail } from '../../engine/fail';
import type { Routes } from '../../server/routes';

/**
 * The two colours run from the top left corner to the bottom right one.
 */
type Picture = [from: string, to: string, shapes: string];

/**
 * Shapes are drawn on a square of 80 by 80. Renaming a key changes its address and makes the old
 * name an invalid choice.
 */
const PICTURES: Record<string, Picture> = {
  sunrise: [
    '#fb923c',
    '#e11d48',
    '<path d="M22 48a18 18 0 0 1 36 0zM18 53h44v4H18zM28 61h24v4H28z"/>',
  ],
  peak: ['#38bdf8', '#4338ca', '<path d="M14 58l18-32 11 19 7-10 16 23z"/>'],
  bolt: ['#facc15', '#ea580c', '<path d="M45 14L24 44h13l-3 22 22-31H43z"/>'],
  leaf: ['#a3e635', '#047857', '<path d="M22 58c-3-24 10-36 36-36 0 26-12 39-36 36z"/>'],
  moon: ['#818cf8', '#312e81', '<path d="M38 19a21 21 0 1 0 23 26 17 17 0 0 1-23-26z"/>'],
  gem: ['#2dd4bf', '#0e7490', '<path d="M28 22h24l11 14-23 27-23-27z"/>'],
  spark: ['#e879f9', '#7c3aed', '<path d="M40 15q3 22 25 25-22 3-25 25-3-22-25-25 22-3 25-25z"/>'],
  drop: [
    '#94a3b8',
    '#1e293b',
    '<path d="M40 15c10 13 17 22 17 31a17 17 0 0 1-34 0c0-9 7-18 17-31z"/>',
  ],
};

export const AVATARS = Object.keys(PICTURES);

/** The pictures among which affiliates choose their own. */
export function avatarsRoutes({ get }: Routes) {
  get('/static/img/avatars/:file', ({ params, reply }) => {
    // Searches the list instead of indexing the table with the request's text, so inherited
    // property names match nothing.
    const name = AVATARS.find((each) => `${each}.svg` === params.file);
    const [from, to, shapes] = PICTURES[name ?? fail(404, 'No such picture')]!;
    // Browsers may keep a picture for a day, so a redrawn one can appear late.
    return reply
      .type('image/svg+xml')
      .header('cache-control', 'public, max-age=86400')
      .send(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 80 80" width="80" height="80">
  <linearGradient id="g" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>
  <rect width="80" height="80" fill="url(#g)"/><g fill="#fff">${shapes}</g></svg>`);
  });
}
