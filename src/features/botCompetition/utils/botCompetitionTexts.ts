/*
 * Turns competition data and bot types into display texts and a blog path. Amounts and dates go
 * through the shared formatters, and wording comes from translation keys that are either built
 * from the bot type or chosen by comparing it with SpotGrid.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateRangeFormat } from '#/shared/time/dateRange';
import type { BotCompetitionConfig, BotCompetitionInfo } from '../core/botCompetitionApi';
import { BOT_COMPETITION_VOLUME_TICKER } from '../core/botCompetitionRules';

/**
 * The end is exclusive, so one second comes off it: a start of 0 and an end of 86400 give 0 to
 * 86399, which is a single day in UTC rather than two.
 */
export function botCompetitionFormatDuration({ endDate, startDate }: BotCompetitionInfo): string {
  return dateRangeFormat({ from: dateFromSeconds(startDate), to: dateFromSeconds(endDate - 1) });
}

export function botCompetitionFormatVolume(volume: string): string {
  return `${formatNumber(volume, { exact: true, prec: 2 })} ${BOT_COMPETITION_VOLUME_TICKER}`;
}

/** Nothing while the remote configuration names none. */
export function botCompetitionFormatPrizePool(config?: BotCompetitionConfig | null) {
  // A null config becomes an empty object, and a falsy prizePool is returned as it is, without
  // reaching formatMoney.
  const { prizeCurrency: currency, prizePool } = config ?? {};
  return prizePool && formatMoney(prizePool, currency);
}

export function botCompetitionOrdinal(place: number): string {
  return t('botCompetition.prizePool.place', { count: place, ordinal: true });
}

export function botCompetitionBotTypeTitle(botType: BotType): string {
  return t(`bots.modal.create.${botType}.title`);
}

export function botCompetitionBotTypeText(botType: BotType): string {
  return t(`bots.modal.create.${botType}.text`);
}

/**
 * Any type other than SpotGrid gets the DCA text, so a new type would get it silently.
 */
export function botCompetitionJoinedText(botType: BotType): string {
  return botType === BotType.SpotGrid
    ? t('botCompetition.joinedBanner.textSpotGrid')
    : t('botCompetition.joinedBanner.textSpotDca');
}

export function botCompetitionBlogPath(botType: BotType): string {
  return botType === BotType.SpotGrid
    ? '/grid-bots-tournament-2027/'
    : '/trading-bots-tournament-2027/';
}
