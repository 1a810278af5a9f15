/*
 * Holds the rules the limit screens share: the periods, how amounts and options are worded, which
 * card is meant, and what a support request carries. These are plain functions without state, and
 * the limits are passed in on each call.
 */
import type { SupportChatMetadata } from '#/features/support/core/supportChat';
import type { EnvServices } from '#/shared/env/core/EnvServices';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { CryptoCardLimit, CryptoCardLimits } from '../core/api/cryptoCardControls';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardIsPlaceholder } from '../core/cryptoCardRules';
import { cryptoCardTransactionAmountFormat } from '../core/cryptoCardTransactionRules';

/**
 * The values do more than name a period: they index the limits, end translation keys and go out in
 * requests, so changing one affects all of these.
 */
export const CryptoCardLimitPeriod = { Daily: 'daily', Monthly: 'monthly' } as const;
export type CryptoCardLimitPeriod = EnumValue<typeof CryptoCardLimitPeriod>;

/** `amount` is the desired maximum. */
export type CryptoCardLimitRequest = { amount: string; period: CryptoCardLimitPeriod };

export function cryptoCardLimitEntryForPeriod(
  limits: CryptoCardLimits,
  period: CryptoCardLimitPeriod,
): CryptoCardLimit {
  return limits[period];
}

function cryptoCardLimitPeriodTitle(period: CryptoCardLimitPeriod): string {
  return t(`cryptoCard.limitRequest.period.${period}`);
}

export function cryptoCardLimitAmountFormat(
  amount: string | undefined,
  { currency }: CryptoCardLimits,
): string {
  return cryptoCardTransactionAmountFormat({ amount, currency });
}

export function cryptoCardLimitPeriodOptionTitle(
  limits: CryptoCardLimits,
  period: CryptoCardLimitPeriod,
): string {
  return t('cryptoCard.limitRequest.period.option', {
    max: cryptoCardLimitAmountFormat(limits[period].max, limits),
    period: cryptoCardLimitPeriodTitle(period),
  });
}

/** The wished card, else the first; never the one that isn't issued yet. */
export function cryptoCardLimitsCardSelect(
  cards: CryptoCardRecord[] | undefined,
  cardId: string | undefined,
): CryptoCardRecord | undefined {
  // Placeholders are dropped before the search, so asking for one by id yields the first issued
  // card instead. An undefined list stays undefined, and an empty one gives undefined too.
  const issued = cards?.filter((card) => !cryptoCardIsPlaceholder(card));
  return issued?.find(({ id }) => id === cardId) ?? issued?.[0];
}

/**
 * The field ids come from the environment and become the object's keys. `currentMax` is the limit
 * now set, not the ceiling, and is turned into a string, while the desired amount goes out exactly
 * as it was typed.
 */
export function cryptoCardLimitRequestChatMetadata(
  { amount, period }: CryptoCardLimitRequest,
  limits: CryptoCardLimits,
  ids: EnvServices['zendesk']['cardLimitFields'],
): SupportChatMetadata {
  return {
    fields: {
      [ids.currency]: limits.currency,
      [ids.currentMax]: String(limits[period].max),
      [ids.desiredMax]: amount,
      [ids.period]: period,
    },
    tags: ['zephra_card_limit_request'],
  };
}
