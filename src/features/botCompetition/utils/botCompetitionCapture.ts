/*
 * Reports competition clicks, join confirmations and share clicks to analytics. Each function
 * takes the current phase, turns it into a competitionState text through one shared table, and
 * sends that with the details of its own event.
 */
import type { BotType } from '#/shared/api/core/enums/botEnums';
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { type BotCompetitionAction, BotCompetitionPhase } from '../core/botCompetitionRules';

/**
 * These values are sent as sourceType, so changing one changes the reported data.
 */
export const BotCompetitionCaptureShareSource = {
  TournamentButton: 'tournament_button',
  VolumeIcon: 'volume_icon',
} as const;
export type BotCompetitionCaptureShareSource = EnumValue<typeof BotCompetitionCaptureShareSource>;

type InPhase = { phase: BotCompetitionPhase };

/**
 * Results reports 'ended' too, so events can't tell it from Ended. The Record type turns a phase
 * without a text into a compile error.
 */
const STATES: Record<BotCompetitionPhase, string> = {
  [BotCompetitionPhase.NotStarted]: 'not_started',
  [BotCompetitionPhase.Live]: 'live',
  [BotCompetitionPhase.Ended]: 'ended',
  [BotCompetitionPhase.Results]: 'ended',
};

export function botCompetitionCaptureClick({
  action,
  phase,
}: InPhase & { action: BotCompetitionAction }) {
  captureEvent('mobile_trade_bots_competition_click', { action, competitionState: STATES[phase] });
}

/**
 * Taking phase out of the rest sends botType and error unchanged, without the raw phase.
 */
export function botCompetitionCaptureJoinConfirm({
  phase,
  ...outcome
}: InPhase & { botType: BotType; error: CaptureErrorRecord }) {
  captureEvent('mobile_trade_bots_competition_join_confirm', {
    ...outcome,
    competitionState: STATES[phase],
  });
}

export function botCompetitionCaptureShareClick({
  phase,
  source,
}: InPhase & { source: BotCompetitionCaptureShareSource }) {
  captureEvent('mobile_trade_bots_competition_share_click', {
    competitionState: STATES[phase],
    sourceType: source,
  });
}
