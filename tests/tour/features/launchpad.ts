/*
 * Gives the launchpad screens one project for each label, while the three entries built on one
 * shared object also change that project's votes behind the open screen.
 */
import { COUNTDOWN, type Lookup, type Stops } from '../Stop';

const active = {
  params: { slug: 'lumiq' },
  // Keeps the last six digits of the milliseconds, so two close calls send different counts:
  // 1700000123456 gives "123456".
  later: ({ control }: Lookup) =>
    control('launchpad-votes', { slug: 'lumiq', votes: String(Date.now() % 1_000_000) }),
};

export const stops: Stops = {
  LaunchpadDetails: [
    { ...active, expected: COUNTDOWN },
    { label: 'upcoming', params: { slug: 'orvane' }, expected: COUNTDOWN },
    { label: 'failed', params: { slug: 'nuvik' } },
    { label: 'done', params: { slug: 'korvex-token' } },
  ],
  Voting: active,
  VotingHolding: active,
  VotingSuccess: { params: { amount: '400', distributionPrice: '0.25', token: 'LUMQ' } },
};
