import type { Lookup, Stops } from '../Stop';

const active = {
  params: { slug: 'lumiq' },
  later: ({ control }: Lookup) =>
    control('launchpad-votes', { slug: 'lumiq', votes: String(Date.now() % 1_000_000) }),
};

export const stops: Stops = {
  LaunchpadDetails: [
    // The tour turns the clock under the countdown.
    { ...active, expected: /^(\s*[-+] \d\d?)+$/ },
    { label: 'upcoming', params: { slug: 'orvane' } },
    { label: 'failed', params: { slug: 'nuvik' } },
    { label: 'done', params: { slug: 'korvex-token' } },
  ],
  Voting: active,
  VotingHolding: active,
  VotingSuccess: { params: { amount: '400', distributionPrice: '0.25', token: 'LUMQ' } },
};
