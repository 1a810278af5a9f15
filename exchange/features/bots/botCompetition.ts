/*
 * Ranks accounts by what their bots of one kind have traded within a competition's dates, and
 * serves the standings, the prizes and the joining. Entries and dates are the only state kept;
 * volumes, ranks and winners are worked out from the bots' trades at each request. A trade's money
 * is converted to USDC, summed, and weighted by tiers before it is compared with generated rivals.
 * The dates must be set before anything is asked, which the seed does; the controls move them
 * later or remove a participant.
 */
import type {
  BotCompetitionConfig,
  BotCompetitionInfo,
  BotCompetitionLeaderboardRow,
  BotCompetitionPersonalBlock,
} from '#/features/botCompetition/core/botCompetitionApi';
import { BotsCompetitionParticipantStatus, BotType } from '#/shared/api/core/enums/botEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { noise, seedOf } from '../../engine/market/noise';
import { pageMake } from '../../server/page';
import type { Routes } from '../../server/routes';
import { Bots } from './Bots';
import { choiceRead, ZERO } from './terms';

const PATH = '/v2/activities/bot-competition';
const MIN_VOLUME = '1000';
/**
 * Applies when datesSet gets no results date of its own.
 */
const RESULTS_AFTER = 5 * DAY;
const CENT = '0.01';

/**
 * Each band must begin where the one before it ends, or volume would be counted twice or not at
 * all. A null end means no upper limit. Clients receive this same table.
 */
const TIERS = [
  { from: '0', to: '100000', weight: 1 },
  { from: '100000', to: '500000', weight: 0.5 },
  { from: '500000', to: null, weight: 0.25 },
];

/** For each of the two rankings. */
const PRIZES = [
  { from: 1, to: 1, prize: '3000' },
  { from: 2, to: 2, prize: '2000' },
  { from: 3, to: 3, prize: '1200' },
  { from: 4, to: 4, prize: '800' },
  { from: 5, to: 10, prize: '300' },
  { from: 11, to: 25, prize: '80' },
];

const RIVALS = 25;
const NAME_STARTS = 'Quiet Lunar Iron Swift Amber Polar Neon Lucky Misty Solar'.split(' ');
const NAME_ENDS = 'Fox Whale Otter Falcon Panda Lynx Heron'.split(' ');

/**
 * A rival has no account, which is how a viewer is told apart in a ranking. The volume is the
 * weighted one.
 */
type Entrant = { account?: Account; nickname: string; volume: Decimal };
type Entry = { botType: BotType; status: BotsCompetitionParticipantStatus };

/** Each band of a volume counts with its tier's weight. */
function effective(volume: Decimal): Decimal {
  // A volume of 250,000 gives 100,000 from the first band and half of 150,000 from the second, so
  // 175,000. The outer max keeps a band that isn't reached from counting as negative.
  const bands = TIERS.map(({ from, to, weight }) =>
    Decimal.max(0, Decimal.min(volume, to ?? volume).minus(from)).times(weight),
  );
  return Decimal.sum(...bands).toDecimalPlaces(2);
}

/** Who has joined with which kind of bot, ranked by what their bots of that kind have traded. */
class BotCompetition {
  /**
   * A removed participant keeps the entry with a changed status, and so can't join again.
   */
  readonly entries = new Map<Account, Entry>();
  /** Milliseconds since 1970. */
  dates = { start: 0, end: 0, results: 0 };

  constructor(private readonly exchange: Exchange) {}

  datesSet(start: number, end: number, results = end + RESULTS_AFTER): void {
    this.dates = { start, end, results };
    // The places of one ranking add up to 10,000: 7,000 for the first four, six times 300 and
    // fifteen times 80. This is then multiplied by the number of bot kinds.
    const pool = Decimal.sum(
      ...PRIZES.map(({ from, prize, to }) => new Decimal(prize).times(to - from + 1)),
    );
    const config: BotCompetitionConfig = {
      prizePool: pool.times(Object.values(BotType).length).toFixed(),
      prizeCurrency: 'USDC',
      prizes: PRIZES,
      resultsDate: secondsOf(results),
    };
    // Published again at each change of dates, so that the results date clients see stays in step.
    this.exchange.remoteConfig.set('botCompetition', JSON.stringify(config));
  }

  join(account: Account, botType: BotType): void {
    // Joining before the start is allowed; from the exact moment of the end it is refused.
    if (this.exchange.clock.now() >= this.dates.end) fail(422, 'The competition has ended');
    if (this.entries.has(account)) fail(409, 'You have already joined this competition');
    this.entries.set(account, { botType, status: BotsCompetitionParticipantStatus.Active });
  }

  /** Those who have the minimum volume, the first one first. */
  ranking(botType: BotType): Entrant[] {
    const users = [...this.entries]
      .filter(([, entry]) => entry.botType === botType && entry.status === 'active')
      .map(([account]) => this.entrantOf(account, botType));
    // The sort keeps the order of equals, so a rival stands ahead of a user with the same volume.
    return [...this.rivals(botType), ...users]
      .filter(({ volume }) => volume.gte(MIN_VOLUME))
      .sort((a, b) => b.volume.comparedTo(a.volume));
  }

  info(viewer: Account | null): BotCompetitionInfo {
    const { end, results, start } = this.dates;
    // Null until the results date, and also when nobody reaches the minimum. The winner isn't
    // stored: removing the first participant later moves the next one up.
    const winner = (botType: BotType) =>
      this.exchange.clock.now() >= results ? (rowsOf(this.ranking(botType))[0] ?? null) : null;
    return {
      startDate: secondsOf(start),
      endDate: secondsOf(end),
      minVolume: MIN_VOLUME,
      volumeTiers: TIERS,
      gridWinner: winner(BotType.SpotGrid),
      dcaWinner: winner(BotType.SpotDca),
      personalBlock: this.personalBlock(viewer),
    };
  }

  private personalBlock(viewer: Account | null): BotCompetitionPersonalBlock {
    const entry = viewer && this.entries.get(viewer);
    const none = { nickname: null, rank: null, effectiveVolume: null, volumeToNextRank: null };
    // A guest or an account that hasn't joined gets nulls throughout; for a removed one the
    // entry's kind and status overwrite the nulls.
    if (entry?.status !== 'active') return { ...none, botType: null, status: null, ...entry };
    const ranking = this.ranking(entry.botType);
    // Gives -1 below the minimum volume; the viewer then has no rank, and the volume is worked out
    // separately.
    const index = ranking.findIndex(({ account }) => account === viewer);
    const { nickname, volume } = ranking[index] ?? this.entrantOf(viewer!, entry.botType);
    // Passing the one above takes a cent more than they have: with 4,200 against 5,000 the
    // distance is 800.01. Below the minimum the goal is the minimum itself, and the first place
    // has no goal, hence null.
    const wanted = index < 0 ? new Decimal(MIN_VOLUME) : ranking[index - 1]?.volume.plus(CENT);
    return {
      ...entry,
      nickname,
      rank: index < 0 ? null : index + 1,
      effectiveVolume: volume.toFixed(),
      volumeToNextRank: wanted?.minus(volume).toFixed() ?? null,
    };
  }

  /** Each order counts in USDC at the rate of its time; play money counts for nothing. */
  private entrantOf(account: Account, botType: BotType): Entrant {
    const { markets, prices, product } = this.exchange;
    const { end, start } = this.dates;
    let volume = ZERO;
    for (const { desk, type, venue } of product(Bots).of(account)) {
      const { money } = venue.market;
      if (type !== botType || markets.rate(money) === '0') continue;
      for (const { changedAt, filledMoney } of desk.trades.map(({ order }) => order)) {
        // The start is included and the end is not. An order counts whole, by the time of its last
        // change.
        if (changedAt < start || changedAt >= end) continue;
        // Prices are looked up by seconds while orders keep milliseconds. If the money stands at
        // 0.999 and USDC at 1.001, then 1,000 traded counts as about 998.
        const rate =
          prices.priceAt(money, changedAt / 1000) / prices.priceAt('USDC', changedAt / 1000);
        volume = volume.plus(filledMoney.times(rate));
      }
    }
    return {
      account,
      nickname: account.nickname || `Trader ${account.id}`,
      volume: effective(volume),
    };
  }

  /** Strangers, whose volumes grow evenly from the start to the end. */
  private rivals(botType: BotType): Entrant[] {
    const { end, start } = this.dates;
    // Held between 0 and 1, so volumes are zero before the start and stand still after the end.
    // Ten days into thirty gives a third.
    const passed = Math.min(1, Math.max(0, (this.exchange.clock.now() - start) / (end - start)));
    const seed = seedOf(botType);
    // Gives the second ranking other names. Ten starts and seven ends repeat together after 70
    // numbers, so the 50 in use are all different.
    const shift = botType === BotType.SpotGrid ? 0 : RIVALS;
    return Array.from({ length: RIVALS }, (_, index) => {
      const number = index + shift;
      // Grows by a quarter from one rival to the next: before noise and weights, from 4,000 for
      // the first to about 847,000 for the last. The seed keeps these figures the same from one
      // request to the next.
      const whole = 4000 * 1.25 ** (index + noise(seed, index));
      return {
        nickname: NAME_STARTS[number % NAME_STARTS.length]! + NAME_ENDS[number % NAME_ENDS.length],
        volume: effective(new Decimal(whole * passed)),
      };
    });
  }
}

/**
 * Ranks are positions, so the list must come sorted; equal volumes still get different ranks.
 */
function rowsOf(ranking: Entrant[]): BotCompetitionLeaderboardRow[] {
  return ranking.map(({ nickname, volume }, index) => ({
    rank: index + 1,
    nickname,
    effectiveVolume: volume.toFixed(),
  }));
}

/** A competition is under way; nobody of the seeded accounts has joined it. */
export function botCompetitionSeed({ clock, product }: Exchange): void {
  // Rounded down to the start of the day in UTC.
  const today = Math.floor(clock.now() / DAY) * DAY;
  product(BotCompetition).datesSet(today - 10 * DAY, today + 20 * DAY);
}

export function botCompetitionRoutes({ get, post }: Routes, { product }: Exchange) {
  const competition = product(BotCompetition);
  const typeRead = (value: unknown) => choiceRead(value, 'botType', Object.values(BotType));

  get(`${PATH}/info`, ({ viewer }) => ({ data: competition.info(viewer) }));

  get(`${PATH}/leaderboard`, (call) =>
    pageMake(call, rowsOf(competition.ranking(typeRead(call.query.botType)))),
  );

  post(`${PATH}/join`, ({ account, body }) => competition.join(account, typeRead(body.botType)));
}

export function botCompetitionControls({ clock, product }: Exchange) {
  const competition = product(BotCompetition);
  return {
    /** Moves the start and the end, in milliseconds from now; the past is negative. */
    'bot-competition-dates': ({ endsIn, startsIn }: { startsIn: number; endsIn: number }) =>
      competition.datesSet(clock.now() + startsIn, clock.now() + endsIn),
    /** Publishes the winners now, and ends the competition if it still runs. */
    'bot-competition-winners': () => {
      const { end, start } = competition.dates;
      // An end that has already passed stays where it is, so trades made after it don't begin to
      // count.
      competition.datesSet(start, Math.min(end, clock.now()), clock.now());
    },
    /** Takes a participant out of the competition. */
    'bot-competition-remove': (_: object, { account }: Whose) => {
      const entry = competition.entries.get(account) ?? fail(404, 'No participant');
      entry.status = BotsCompetitionParticipantStatus.Removed;
    },
  };
}

/**
 * Merges these controls into the shared interface, so that callers get their names and argument
 * types checked.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof botCompetitionControls> {}
}
