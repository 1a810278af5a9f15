/*
 * Holds the trading competitions, ranks their participants and pays the prizes at the end.
 * datesSet schedules two alarms for a competition: its start, which tells the subscribers, and its
 * end, which settles it. Until it is settled, the ranking is worked out anew from the exchange's
 * executions at each call, and the status comes from the clock alone. Settling stores the ranking
 * in final, which is returned unchanged from then on and blocks any further change of dates.
 */
import type {
  TradingCompetitionPrizePlace,
  TradingCompetitionStanding,
} from '#/features/tradingCompetition/core/tradingCompetition';
import {
  TradingCompetitionStatus as Status,
  TradingCompetitionType as Type,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Phrase } from '../../engine/languages';
import { Notices } from '../../engine/notices';
import { membershipOf } from '../memberships';

/** `rpnl` is in percent of the volume where the competition says so. */
export type Result = { account?: Account; name: string; rpnl: Decimal; volume: Decimal };

export type CompetitionOffer = {
  slug: string;
  name: string;
  about: Phrase;
  type: Type;
  markets: string[];
  /** Milliseconds since 1970. */
  startAt: number;
  endAt: number;
  minVolume: string;
  prizeCurrency: string;
  /**
   * A prize is either an amount of prizeCurrency, such as 500, or the name of a thing, such as
   * Laptop. Only settle tells them apart.
   */
  prizes: TradingCompetitionPrizePlace[];
  rpnlInPercent: boolean;
  forVip: boolean;
  isCanceled: boolean;
  /** Participants without an account here. */
  rivals: Result[];
};

export type Competition = CompetitionOffer & {
  /**
   * The moment of joining, in milliseconds; trades made earlier don't count.
   */
  joinedAt: Map<Account, number>;
  /**
   * Kept apart from joinedAt, so an account can be banned before it has joined.
   */
  banned: Set<Account>;
  /** The places for which the prizes were paid; they never change again. */
  final: Result[] | null;
  /**
   * Each one cancels a scheduled start or end.
   */
  alarms: (() => void)[];
};

export class Competitions {
  readonly list: Competition[] = [];
  /** Who wants to hear when a competition starts. */
  readonly subscribers = new Set<Account>();

  constructor(private readonly exchange: Exchange) {}

  add(offer: CompetitionOffer): void {
    const competition: Competition = {
      ...offer,
      joinedAt: new Map(),
      banned: new Set(),
      final: null,
      alarms: [],
    };
    this.list.push(competition);
    // If the end has passed already, this settles the competition before add returns.
    this.datesSet(competition, offer.startAt, offer.endAt);
  }

  get(slug: unknown): Competition {
    return this.list.find((each) => each.slug === slug) ?? fail(404, 'Competition not found');
  }

  /**
   * Also serves a new competition, whose alarms are still empty. A cancelled one gets its dates
   * but no alarms, so it is never announced or settled.
   */
  datesSet(competition: Competition, startAt: number, endAt: number): void {
    if (competition.final) fail(409, 'Its prizes are paid');
    const { clock, scheduler } = this.exchange;
    // The old alarms have to go first, or the former end would still settle the competition at the
    // wrong time.
    for (const cancel of competition.alarms) cancel();
    Object.assign(competition, { alarms: [], endAt, startAt });
    if (competition.isCanceled) return;
    // A start that is now or in the past is not announced.
    if (startAt > clock.now()) {
      competition.alarms.push(scheduler.at(startAt, () => this.announce(competition)));
    }
    if (endAt > clock.now()) {
      competition.alarms.push(scheduler.at(endAt, () => this.settle(competition)));
    } else this.settle(competition);
  }

  /**
   * The start belongs to the competition and the end doesn't: at exactly endAt it has ended. A
   * cancellation outweighs the dates.
   */
  status({ endAt, isCanceled, startAt }: Competition): Status {
    const now = this.exchange.clock.now();
    if (isCanceled) return Status.Canceled;
    if (now < startAt) return Status.Upcoming;
    return now < endAt ? Status.Active : Status.Ended;
  }

  /**
   * Joining is possible before the start too. Each refusal is thrown, so joinedAt changes only
   * when all the checks have passed.
   */
  join(competition: Competition, account: Account): void {
    const status = this.status(competition);
    if (status === Status.Ended || status === Status.Canceled)
      fail(409, 'This competition is over');
    if (competition.banned.has(account)) fail(403, 'You can’t take part in this competition');
    if (competition.joinedAt.has(account)) fail(409, 'You have joined already');
    if (competition.forVip && !membershipOf(account, this.exchange)) {
      fail(403, 'This competition is for VIP customers');
    }
    competition.joinedAt.set(account, this.exchange.clock.now());
  }

  /** Those who have reached the minimum volume, the best first. */
  ranking(competition: Competition): Result[] {
    // Without this, a ban after the settlement would shift places whose prizes are paid.
    if (competition.final) return competition.final;
    const status = this.status(competition);
    if (status === Status.Upcoming || status === Status.Canceled) return [];
    const { banned, joinedAt, minVolume, rivals, type } = competition;
    const results = [...joinedAt.keys()]
      .filter((account) => !banned.has(account))
      .map((account) => this.result(competition, account));
    // The rivals come first and the sorts are stable, so on equal figures a rival stays ahead of
    // an account.
    const placed = [...rivals, ...results].filter(({ volume }) => volume.gte(minVolume));
    const byVolume = placed.sort((a, b) => b.volume.cmp(a.volume));
    if (type === Type.Volume) return byVolume;
    // A copy is sorted, because byVolume must keep its order for the sum of places below. Equal
    // profits stay in order of volume.
    const byProfit = [...byVolume].sort((a, b) => b.rpnl.cmp(a.rpnl));
    if (type === Type.Pnl) return byProfit;
    // Places count from 0 here. First by volume and third by profit gives 0 + 2, second in both
    // gives 1 + 1; on such a tie the better profit wins, as the sort starts from byProfit.
    const placesSum = (result: Result) => byVolume.indexOf(result) + byProfit.indexOf(result);
    return [...byProfit].sort((a, b) => placesSum(a) - placesSum(b));
  }

  /**
   * Null for those who haven't joined, are banned or whose competition is cancelled. One below the
   * minimum volume isn't in the ranking, so their figures are worked out separately and shown
   * without a place.
   */
  standing(competition: Competition, account: Account): TradingCompetitionStanding | null {
    const { banned, isCanceled, joinedAt } = competition;
    if (!joinedAt.has(account) || banned.has(account) || isCanceled) return null;
    const ranking = this.ranking(competition);
    const index = ranking.findIndex((result) => result.account === account);
    return standingOf(ranking[index] ?? this.result(competition, account), index);
  }

  /**
   * The account must have joined: without its time, since would be NaN and trades from before the
   * start would count as well.
   */
  private result(competition: Competition, account: Account): Result {
    const { collateral, executions } = this.exchange.trading;
    const { endAt, joinedAt, markets, rpnlInPercent, startAt } = competition;
    const since = Math.max(startAt, joinedAt.get(account)!);
    let volume = new Decimal(0);
    let profit = new Decimal(0);
    for (const { amount, at, order, price, profit: made } of executions) {
      if (order.account !== account || !markets.includes(order.market.name)) continue;
      // A trade at exactly endAt is too late, in line with status.
      if (at < since || at >= endAt) continue;
      volume = volume.plus(collateral.money(order.market, price, amount));
      profit = profit.plus(made ?? 0);
    }
    // A profit of 30 on a volume of 1500 becomes 2 percent. Without volume there is nothing to
    // divide by.
    const rpnl = rpnlInPercent && volume.gt(0) ? profit.div(volume).times(100) : profit;
    return { account, name: account.nickname, rpnl, volume };
  }

  /**
   * Goes to the subscribers at the time of the start, whether they have joined or not.
   */
  private announce({ name, slug }: Competition): void {
    for (const account of this.subscribers) {
      this.exchange.product(Notices).send(account, {
        kind: 'competition',
        title: { en: `${name} has started`, uk: `${name}: старт`, zh: `${name} 已开始` },
        text: {
          en: 'Join it and trade its markets to win a prize.',
          uk: 'Приєднуйтеся й торгуйте на його ринках, щоб виграти приз.',
          zh: '立即参加并在指定市场交易，赢取奖品。',
        },
        route: `korvex://trading-competition/details/${slug}`,
      });
    }
  }

  private settle(competition: Competition): void {
    const { deposits, product } = this.exchange;
    const { name, prizeCurrency: ticker, prizes, slug } = competition;
    // Must come before the payments: it fixes who gets them, and a competition with final set
    // can't be given a new end that would pay again.
    competition.final = this.ranking(competition);
    for (const { place, prize } of prizes) {
      // No account means that a rival holds the place or that nobody does. The prize then goes to
      // no one; it doesn't move down to the next.
      const account = competition.final[place - 1]?.account;
      if (!account) continue;
      // The name of a thing turns into NaN, which is not above 0, so it is announced but not
      // credited.
      const isMoney = Number(prize) > 0;
      if (isMoney) {
        const details = { competition: slug };
        deposits.credit({ account, ticker, amount: prize, type: 'competitionPrize', details });
      }
      const won = isMoney ? `${prize} ${ticker}` : prize;
      product(Notices).send(account, {
        kind: 'competition',
        title: {
          en: `You took place ${place} in ${name}`,
          uk: `${name}: ви посіли ${place} місце`,
          zh: `您在 ${name} 中获得第 ${place} 名`,
        },
        text: { en: `Your prize: ${won}.`, uk: `Ваш приз: ${won}.`, zh: `您的奖品：${won}。` },
        route: `korvex://trading-competition/details/${slug}`,
      });
    }
  }
}

/** `index` is -1 for one who has no place. */
export function standingOf({ name, rpnl, volume }: Result, index: number) {
  // Cuts towards zero, so 2.349 shows as 2.34 and -1.239 as -1.23. Whole numbers get no decimals:
  // 1500 stays 1500.
  const cut = (value: Decimal) => value.toDecimalPlaces(2, Decimal.ROUND_DOWN).toFixed();
  return { place: index < 0 ? null : index + 1, name, rpnl: cut(rpnl), volume: cut(volume) };
}
