// The competition of bots as the exchange tells it. Times are Unix seconds, volumes decimal texts.
import {
  getBotsCompetitionInfo,
  getBotsCompetitionLeaderboard,
  postBotsCompetitionJoin,
} from '#/features/botCompetition/core/botsCompetitionContracts';
import { httpContractExecute } from '#/shared/api/core/contract/httpContract';
import type { BotsCompetitionParticipantStatus, BotType } from '#/shared/api/core/enums/botEnums';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { PAGED, type Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { QUERY_MINUTE } from '#/shared/api/core/query/queryDefaults';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { always } from '#/shared/other/core/always';

const BOT_COMPETITION_LEADERBOARD_LIMIT = 10;

/** A band of traded volume; the last one is open-ended. A `weight` of 1 counts all of it. */
export type BotCompetitionVolumeTier = { from: string; to: string | null; weight: number };

export type BotCompetitionLeaderboardRow = {
  rank: number;
  nickname: string;
  effectiveVolume: string;
};

/** The user's standing; all null for one who hasn't joined. */
export type BotCompetitionPersonalBlock = {
  status: BotsCompetitionParticipantStatus | null;
  botType: BotType | null;
  rank: number | null;
  nickname: string | null;
  effectiveVolume: string | null;
  /** What is missing for the next rank, or for a rank at all. */
  volumeToNextRank: string | null;
};

export type BotCompetitionInfo = {
  startDate: number;
  /** The first second after it. */
  endDate: number;
  minVolume: string;
  /** At least three, the lowest first. */
  volumeTiers: BotCompetitionVolumeTier[];
  /** Null until the results are published. */
  gridWinner: BotCompetitionLeaderboardRow | null;
  dcaWinner: BotCompetitionLeaderboardRow | null;
  personalBlock: BotCompetitionPersonalBlock;
};

/** What each of the places `from` to `to` wins. */
export type BotCompetitionPrize = { from: number; to: number; prize: string };

/** The remote value "botCompetition". */
export type BotCompetitionConfig = {
  prizePool?: string;
  prizeCurrency?: string;
  prizes?: BotCompetitionPrize[];
  resultsDate?: number;
};

export function botCompetitionInfoQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(botCompetitionInfoQuery),
    queryFn: (context) =>
      httpContractExecute<BotCompetitionInfo>(getBotsCompetitionInfo(), context),
    enabled: always,
    refetchInterval: 5 * QUERY_MINUTE,
    staleTime: 0,
  });
}

export function botCompetitionLeaderboardQuery(botType: BotType) {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(botCompetitionLeaderboardQuery, { botType }),
    queryFn: (context) =>
      httpContractExecute<Page<BotCompetitionLeaderboardRow>>(
        getBotsCompetitionLeaderboard({
          botType,
          limit: BOT_COMPETITION_LEADERBOARD_LIMIT,
          offset: context.pageParam,
        }),
        context,
        { isPage: true },
      ),
    ...PAGED,
    enabled: always,
    staleTime: 0,
  });
}

export function botCompetitionJoinMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(botCompetitionJoinMutation),
    mutationFn: (body: { botType: BotType }) => httpContractExecute(postBotsCompetitionJoin(body)),
    changes: [botCompetitionInfoQuery],
    changesAwaited: true,
  });
}
