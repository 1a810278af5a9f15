/*
 * Holds the numeric values of trading competitions, and words for the states of a participant. All
 * numbers start at 1, so none of them is falsy.
 */
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * The numbers don't follow the course of a competition: `Upcoming` is 3 but `Ended` is 2, so don't
 * sort or compare by size.
 */
export const TradingCompetitionStatus = {
  Active: 1,
  Ended: 2,
  Upcoming: 3,
  Canceled: 4,
} as const;
export type TradingCompetitionStatus = EnumValue<typeof TradingCompetitionStatus>;

export const TradingCompetitionType = {
  Volume: 1,
  PnlAndVolume: 2,
  Pnl: 3,
} as const;
export type TradingCompetitionType = EnumValue<typeof TradingCompetitionType>;

export const TradingCompetitionPrizeType = {
  PrizeFund: 1,
  NonFinancial: 2,
} as const;
export type TradingCompetitionPrizeType = EnumValue<typeof TradingCompetitionPrizeType>;

export const TradingCompetitionParticipantStatus = {
  Active: 1,
  Banned: 2,
} as const;
export type TradingCompetitionParticipantStatus = EnumValue<
  typeof TradingCompetitionParticipantStatus
>;

/**
 * Has the same keys as `TradingCompetitionParticipantStatus`, but with words: `Banned` is 2 there
 * and 'Banned' here.
 */
export const TradingCompetitionParticipantStatusName = {
  Active: 'Active',
  Banned: 'Banned',
} as const;
export type TradingCompetitionParticipantStatusName = EnumValue<
  typeof TradingCompetitionParticipantStatusName
>;
