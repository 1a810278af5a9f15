// Competitions as the exchange tells them. Times are Unix seconds, amounts decimal texts.
import type {
  TradingCompetitionParticipantStatus,
  TradingCompetitionStatus,
  TradingCompetitionType,
} from '#/shared/api/core/enums/tradingCompetitionEnums';

export type TradingCompetitionStanding = {
  /** None below the minimum volume. */
  place: number | null;
  name: string;
  /** In the market's quote currency, or in percent where the competition says so. */
  rpnl: string;
  volume: string;
};

/** `prize` is an amount of the prize currency, or names a thing. */
export type TradingCompetitionPrizePlace = { place: number; prize: string };

export type TradingCompetitionRecord = {
  slug: string;
  name: string;
  status: TradingCompetitionStatus;
  type: TradingCompetitionType;
  logo: string;
  /** Where it is the only one. */
  market?: string;
  markets?: string[];
  startAt?: number;
  endAt?: number;
  minVolume: string;
  prizeCurrency: string;
  prizes?: TradingCompetitionPrizePlace[];
  rpnlInPercent: boolean;
  forVip: boolean;
  /** Null until the user has joined. */
  userStatus: TradingCompetitionParticipantStatus | null;
  userStanding?: TradingCompetitionStanding | null;
  /** HTML. */
  terms?: string;
  disclaimer?: string;
  about?: string;
};
