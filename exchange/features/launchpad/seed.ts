import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { KXT_LAUNCH, LAUNCH_TOKENS } from '../../engine/launchTokens';
import type { Seeding } from '../../engine/seeding';
import { kxtHoldingSeed } from '../kxt/holding';
import { Launchpad, type ProjectDraft } from './Launchpad';

const VOTING_TIME = 5 * DAY;
const FIRST_RELEASE_DELAY = 6 * HOUR;
const MONTH = 30 * DAY;

/** Days from now until the voting ends, the goal, others' votes, and the releases in percent. */
type Sale = [endsIn: number, goal: number, votes: number, releases: string, interval?: number];

/** In the order of the tokens; the exchange's own comes last. */
const SALES: Sale[] = [
  [2, 100_000, 124_600, '20 40 40'],
  [9, 80_000, 96_000, '25 25 25 25'],
  [16, 250_000, 310_000, '100'],
  [40, 120_000, 150_000, '50 50'],
  [-0.05, 60_000, 171_300, '10 30 60', DAY],
  [-12, 150_000, 402_750, '20 20 20 20 20'],
  [-31, 200_000, 131_400, '30 70'],
  [-48, 300_000, 655_000, '25 25 25 25'],
  [-75, 90_000, 188_200, '100'],
  [-98, 50_000, 243_900, '40 60'],
  [-120, 180_000, 207_500, '20 40 40'],
  [-143, 75_000, 41_250, '100'],
  [-170, 40_000, 118_000, '50 25 25', DAY],
  [-195, 110_000, 356_400, '30 70'],
  [-221, 400_000, 912_000, '20 40 40'],
  [-250, 65_000, 97_800, '100'],
  [-280, 140_000, 289_600, '50 50'],
  [-310, 500_000, 999_800, '100'],
];

const BACKERS = ['Halvern Capital', 'Ostrow Labs', 'Brightmoor', 'Kestwick Fund', 'Norrland Seed'];

function draftOf(index: number, now: number): ProjectDraft {
  const { name, price, slug, summary, ticker } = LAUNCH_TOKENS[index] ?? KXT_LAUNCH;
  const [endsIn, goal, votes, releases, interval = MONTH] = SALES[index]!;
  const votingEndAt = Math.floor((now + endsIn * DAY) / HOUR) * HOUR;
  return {
    slug,
    name,
    summary,
    token: ticker,
    price: new Decimal(price),
    goal: new Decimal(goal),
    minAmount: new Decimal(10),
    decimal: 2,
    publishAt: votingEndAt - VOTING_TIME - 14 * DAY,
    votingStartAt: votingEndAt - VOTING_TIME,
    votingEndAt,
    vesting: releases.split(' ').map((percent, place) => ({
      at: votingEndAt + FIRST_RELEASE_DELAY + place * interval,
      percent,
    })),
    investors: BACKERS.slice(index % 3).map((backer, place) => ({
      name: backer,
      type: place % 3 === 1 ? 'top_investor' : 'investor',
    })),
    crowd: { votes: new Decimal(votes), count: Math.round(votes / 410) },
  };
}

/** The demo account's past votes, by token. */
const DEMO_VOTES: Record<string, string> = { NUVK: '150', KXT: '200' };

export function launchpadSeed({ clock, demo, product }: Exchange, seed: Seeding) {
  seed.needs(kxtHoldingSeed);
  const launchpad = product(Launchpad);
  const now = clock.now();
  SALES.forEach((_sale, index) => {
    const draft = draftOf(index, now);
    const project = seed.ago(Math.max(now - draft.publishAt, 0), () => launchpad.add(draft));
    const amount = DEMO_VOTES[draft.token];
    if (amount) {
      seed.ago(now - draft.votingStartAt - DAY, () => launchpad.vote(project, demo.main, amount));
    }
  });
  launchpad.member(launchpad.projects[0]!, demo.main).additionalAllocationPercent = '10';
}
