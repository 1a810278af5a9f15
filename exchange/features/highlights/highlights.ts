import type {
  HighlightsRecord,
  HighlightsTreeRecord,
} from '#/features/highlights/core/api/highlights';
import type { Whose } from '../../controlClient';
import type { Exchange } from '../../engine/Exchange';
import { pngDrawAside } from '../../pictures/drawing';
import type { Routes } from '../../server/routes';
import { type HighlightsScript, Resolutions } from './Resolutions';
import { yearPicture } from './yearPicture';

/** The story of a user's year, what they want of the next one, and the picture that they share. */
export function highlightsRoutes({ get, post, put }: Routes, { product }: Exchange) {
  const resolutions = product(Resolutions);

  get('/v2/activities/highlights-2026', ({ account }): { data: HighlightsRecord } => ({
    data: resolutions.record(account),
  }));

  get('/v2/activities/highlights-2026/tree', ({ account }): { data: HighlightsTreeRecord } => ({
    data: resolutions.tree(account),
  }));

  put(
    '/v2/activities/highlights-2026/goals',
    ({ account, body }): { data: HighlightsTreeRecord } => {
      resolutions.choose(account, body.goals, body.ownGoal);
      return { data: resolutions.tree(account) };
    },
  );

  post('/v1/canvas/highlights2026', async ({ body, language, reply }) =>
    reply.type('image/png').send(await pngDrawAside(yearPicture(language, body))),
  );
}

export function highlightsControls({ product }: Exchange) {
  return {
    /** Sets an account's slides and the states of its steps; without either, its records decide. */
    'highlights-set': (script: HighlightsScript, { account }: Whose) => {
      product(Resolutions).scripts.set(account, script);
    },
  };
}

declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof highlightsControls> {}
}
