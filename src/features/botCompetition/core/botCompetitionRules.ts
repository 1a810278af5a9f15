// What the competition's screens show, by its phase and the user's standing.
import { BotsCompetitionParticipantStatus, BotType } from '#/shared/api/core/enums/botEnums';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import type {
  BotCompetitionInfo,
  BotCompetitionLeaderboardRow,
  BotCompetitionPersonalBlock,
  BotCompetitionPrize,
} from './botCompetitionApi';

/**
 * The leaderboard shows its tabs in this order.
 */
export const BOT_COMPETITION_BOT_TYPES = [BotType.SpotGrid, BotType.SpotDca] as const;
export const BOT_COMPETITION_VOLUME_TICKER = 'USDC';
/**
 * Shared by the prizes and the leaderboard's rows, so both stop giving medals at the same place.
 */
export const BOT_COMPETITION_MEDAL_COUNT = 3;
export const BOT_COMPETITION_OVERVIEW_PATH = '/m/bots_tournament';
export const BOT_COMPETITION_SHARE_PATH = '/bots-competition';

/**
 * Declared in the order of time. The values also serve as plain strings in the tests.
 */
export const BotCompetitionPhase = {
  NotStarted: 'notStarted',
  Live: 'live',
  Ended: 'ended',
  Results: 'results',
} as const;
export type BotCompetitionPhase = EnumValue<typeof BotCompetitionPhase>;

export const BotCompetitionAction = { Participate: 'participate', Trade: 'trade' } as const;
export type BotCompetitionAction = EnumValue<typeof BotCompetitionAction>;

export const BotCompetitionBanner = {
  Ended: 'ended',
  Joined: 'joined',
  Results: 'results',
} as const;
export type BotCompetitionBanner = EnumValue<typeof BotCompetitionBanner>;

type BotCompetitionCountdownTarget = { isStart: boolean; timestamp: number };

/** `ratio` is from 0 to 1. */
export type BotCompetitionProgressValue = { current: string; target: string; ratio: number };

type Status = BotCompetitionPersonalBlock['status'];
type Winners = Pick<BotCompetitionInfo, 'dcaWinner' | 'gridWinner'>;

/**
 * The start is checked first because before it both flags are true. After the end, one winner of
 * either kind is enough for results.
 */
export function botCompetitionPhase(
  { dcaWinner, gridWinner }: Winners,
  { isBeforeEnd, isBeforeStart }: { isBeforeEnd: boolean; isBeforeStart: boolean },
): BotCompetitionPhase {
  if (isBeforeStart) return BotCompetitionPhase.NotStarted;
  if (isBeforeEnd) return BotCompetitionPhase.Live;
  return gridWinner || dcaWinner ? BotCompetitionPhase.Results : BotCompetitionPhase.Ended;
}

export function botCompetitionIsOpen(phase: BotCompetitionPhase): boolean {
  return phase === BotCompetitionPhase.NotStarted || phase === BotCompetitionPhase.Live;
}

export function botCompetitionIsStarted(phase: BotCompetitionPhase): boolean {
  return phase !== BotCompetitionPhase.NotStarted;
}

/**
 * Both a removed user and one who never joined (null) are not participants.
 */
export function botCompetitionIsParticipant(status: Status): boolean {
  return status === BotsCompetitionParticipantStatus.Active;
}

/** Null leaves only sharing. */
export function botCompetitionAction(phase: BotCompetitionPhase, status: Status) {
  // Comes before the phase is looked at, so a removed user gets no action even while joining is
  // open.
  if (status === BotsCompetitionParticipantStatus.Removed) return null;
  // One who has joined early has nothing to do until the start, hence null.
  if (botCompetitionIsParticipant(status)) {
    return botCompetitionIsStarted(phase) ? BotCompetitionAction.Trade : null;
  }
  return botCompetitionIsOpen(phase)
    ? BotCompetitionAction.Participate
    : BotCompetitionAction.Trade;
}

/**
 * Once it is over, the banner is the same for everyone; being a participant matters only before
 * the start.
 */
export function botCompetitionBanner(phase: BotCompetitionPhase, isParticipant: boolean) {
  if (phase === BotCompetitionPhase.Ended) return BotCompetitionBanner.Ended;
  if (phase === BotCompetitionPhase.Results) return BotCompetitionBanner.Results;
  return isParticipant && !botCompetitionIsStarted(phase) ? BotCompetitionBanner.Joined : null;
}

export function botCompetitionCountdown(
  phase: BotCompetitionPhase,
  { endDate, startDate }: Pick<BotCompetitionInfo, 'endDate' | 'startDate'>,
): BotCompetitionCountdownTarget | null {
  // Past this line the phase is either not started or live, so a single flag picks between the two
  // dates.
  if (!botCompetitionIsOpen(phase)) return null;
  const isStart = !botCompetitionIsStarted(phase);
  return { isStart, timestamp: isStart ? startDate : endDate };
}

/**
 * The target is what the user has plus what is missing: 50 with 150 to go makes 200 and a ratio of
 * 0.25.
 */
export function botCompetitionVolumeProgress(
  block: Pick<BotCompetitionPersonalBlock, 'effectiveVolume' | 'volumeToNextRank'>,
): BotCompetitionProgressValue | null {
  const { effectiveVolume: current, volumeToNextRank } = block;
  if (current == null || volumeToNextRank == null) return null;
  const target = new Decimal(current).plus(volumeToNextRank);
  // Keeps the division below from meeting a zero, as when both volumes are 0.
  if (target.lte(0)) return null;
  const ratio = new Decimal(current).div(target).toNumber();
  // A negative remainder would push the ratio above 1: 50 with -10 to go gives 50 / 40 = 1.25, cut
  // to 1. toFixed without digits writes the target out in full, with no exponent.
  return { current, target: target.toFixed(), ratio: Math.min(1, Math.max(0, ratio)) };
}

/**
 * The grid is the fallback for a missing block, for anyone not active and for an active user
 * without a bot type.
 */
export function botCompetitionDefaultBotType(block?: BotCompetitionPersonalBlock): BotType {
  return (block && botCompetitionIsParticipant(block.status) && block.botType) || BotType.SpotGrid;
}

/**
 * A row needs all three values, so a participant not yet ranked has none.
 */
export function botCompetitionOwnRow(
  block: BotCompetitionPersonalBlock | undefined,
  botType: BotType,
): BotCompetitionLeaderboardRow | null {
  if (!block || !botCompetitionIsParticipant(block.status) || block.botType !== botType)
    return null;
  const { effectiveVolume, nickname, rank } = block;
  if (rank == null || nickname == null || effectiveVolume == null) return null;
  return { effectiveVolume, nickname, rank };
}

export function botCompetitionRowIsOwn(
  row: BotCompetitionLeaderboardRow,
  own: BotCompetitionLeaderboardRow | null,
): boolean {
  // Without an own row the left side compares a number with undefined and fails, so `own.nickname`
  // is never read on null.
  return row.rank === own?.rank && row.nickname === own.nickname;
}

export function botCompetitionWinner(info: Winners, botType: BotType) {
  return botType === BotType.SpotGrid ? info.gridWinner : info.dcaWinner;
}

/**
 * A prize for places 1 to 1 has a medal; one for 1 to 3 is shared by a range and has none, nor
 * does 4 to 4.
 */
export function botCompetitionPrizeHasMedal({ from, to }: BotCompetitionPrize): boolean {
  return from === to && from <= BOT_COMPETITION_MEDAL_COUNT;
}
