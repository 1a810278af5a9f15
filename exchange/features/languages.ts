/*
 * Lists the offered languages, stores the one a session's owner picks, and serves translation
 * files with a check for unchanged content.
 */
import type { Exchange } from '../engine/Exchange';
import { fail } from '../engine/fail';
import { LANGUAGES, languageFind } from '../engine/languages';
import type { Routes } from '../server/routes';

export function languagesRoutes({ get, post }: Routes, { texts }: Exchange) {
  get('/v2/languages', () => LANGUAGES);

  get('/v2/languages/communication', ({ account }) => account && LANGUAGES);

  post('/v2/lang/:code', ({ params, session }) => {
    const language = languageFind(params.code) ?? fail(422, 'This language is not offered');
    session.owner.language = language.iso;
  });

  get('/locales/:project/:file', ({ params, request, reply }) => {
    // The project 'mobile-eu' gives the region 'eu', and the file 'en.json' the locale 'en'.
    const region = /^mobile-(\w+)$/.exec(params.project)?.[1] ?? '';
    const locale = /^(\w+)\.json$/.exec(params.file)?.[1] ?? '';
    const found = texts.find(region, locale) ?? fail(404, 'No translations');
    const modified = found.modified.toUTCString();
    // Set before the branch, so a 304 carries them too. The value no-cache lets a client keep the
    // texts but makes it ask each time; only the identical date string gets the empty 304.
    reply.header('last-modified', modified).header('cache-control', 'no-cache');
    return request.headers['if-modified-since'] === modified
      ? reply.status(304).send()
      : found.texts;
  });
}
