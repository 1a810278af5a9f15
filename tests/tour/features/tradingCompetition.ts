/*
 * Opens the competition screens in several states. Two of them take the whole competition as a
 * param, so it's read over the API first, while the details screen needs only the slug.
 */
import { COUNTDOWN, type Stops } from '../Stop';

const path = (slug: string) => `/v2/competitions/projects/${slug}`;

export const stops: Stops = {
  TradingCompetitionDetails: [
    {
      params: { slug: 'vip-cup' },
      expected: COUNTDOWN,
      // Bans the user from the competition while its details are open.
      later: ({ control }) => control('competition-ban', { slug: 'vip-cup' }),
    },
    { label: 'upcoming', params: { slug: 'solana-showdown' }, expected: COUNTDOWN },
    { label: 'cancelled', params: { slug: 'litecoin-dash' } },
  ],
  TradingCompetitionLeaderboard: {
    // Read as the user, so the screen gets what the app would get.
    params: async ({ me }) => ({
      competition: (await me.get(path('vip-cup'))).data,
      ticker: 'USDT',
    }),
  },
  TradingCompetitionTerms: {
    params: async ({ me }) => ({ competition: (await me.get(path('vip-cup'))).data }),
  },
};
