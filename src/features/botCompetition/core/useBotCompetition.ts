/*
 * Reads the competition's remote settings and derives its current phase from the dates in the
 * loaded info.
 */
import { useFirebaseConfigByName } from '#/shared/other/remoteConfig/useFirebaseConfigByName';
import { dateFromSeconds } from '#/shared/time/date';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import type { BotCompetitionConfig, BotCompetitionInfo } from './botCompetitionApi';
import { type BotCompetitionPhase, botCompetitionPhase } from './botCompetitionRules';

export function useBotCompetitionConfig() {
  return useFirebaseConfigByName<BotCompetitionConfig>('botCompetition');
}

/** It turns on the exchange's clock, without a request. */
export function useBotCompetitionPhase(info?: BotCompetitionInfo): BotCompetitionPhase | undefined {
  // Both hooks run even without info, as React needs the same hooks on every render; the last line
  // then returns undefined.
  const isBeforeStart = useDurationUntil(info && dateFromSeconds(info.startDate)) > 0;
  const isBeforeEnd = useDurationUntil(info && dateFromSeconds(info.endDate)) > 0;
  return info && botCompetitionPhase(info, { isBeforeEnd, isBeforeStart });
}
