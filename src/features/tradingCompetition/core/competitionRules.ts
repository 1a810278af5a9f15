import {
  TradingCompetitionParticipantStatus,
  TradingCompetitionStatus,
  TradingCompetitionType,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { Decimal } from '#/shared/other/decimal';
import type { TradingCompetitionPrizePlace, TradingCompetitionRecord } from './tradingCompetition';

type Markets = Pick<TradingCompetitionRecord, 'market' | 'markets'>;

export function competitionMarkets({ market, markets }: Markets): string[] {
  return markets ?? (market ? [market] : []);
}

export function competitionMarket(competition: Markets | undefined): string | undefined {
  return competition && competitionMarkets(competition)[0];
}

export function getTournamentType(type: number | undefined) {
  if (type === TradingCompetitionType.PnlAndVolume) return 'pnlAndVolume';
  return type === TradingCompetitionType.Pnl ? 'pnl' : 'volume';
}

/** The text without its tags; entities stay as they are. */
export function replaceHtml(text: string | undefined): string {
  return text?.replace(/<[^>]+>/g, '') ?? FORMAT_MISSING;
}

const { Canceled, Ended, Upcoming } = TradingCompetitionStatus;

/**
 * What the user can do next: nothing once barred, once it is over, or while waiting for it. In a state that
 * the app doesn't know the exchange decides.
 */
export function competitionAction({
  status,
  userStatus,
}: Pick<TradingCompetitionRecord, 'status' | 'userStatus'>): 'join' | 'trade' | null {
  if (status === Ended || status === Canceled) return null;
  if (!userStatus) return 'join';
  const isBarred = userStatus === TradingCompetitionParticipantStatus.Banned;
  return isBarred || status === Upcoming ? null : 'trade';
}

export function prizeIsAmount(prize: string): boolean {
  return /^\d+(\.\d+)?$/.test(prize) && /[1-9]/.test(prize);
}

/** All the money among the prizes. */
export function prizeFund(prizes: TradingCompetitionPrizePlace[]): Decimal {
  return Decimal.sum(0, ...prizes.map(({ prize }) => prize).filter(prizeIsAmount));
}

/** The places that win the same, each group from its best place to its last. */
export function prizeGroups(prizes: TradingCompetitionPrizePlace[]) {
  const groups = new Map<string, number[]>();
  for (const { place, prize } of prizes) {
    groups.set(prize, [...(groups.get(prize) ?? []), place ?? 0]);
  }
  return [...groups]
    .sort(([, a], [, b]) => a[0]! - b[0]!)
    .map(([prize, places]) => ({ prize, from: Math.min(...places), to: Math.max(...places) }));
}
