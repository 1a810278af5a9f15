/*
 * Turns web links about bots into paths inside the app; a handler returns undefined for a path
 * that isn't its own. The prefix of the details handler also matches trade links, so the trade
 * handler has to be asked first.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { linkingExternalParamIntoPath } from '#/shared/navigation/links/linkingExternalParamIntoPath';
import type { LinkingWebHandler } from '#/shared/navigation/links/linkingHandlers';
import {
  linkingRoute,
  linkingSegment,
  linkingSegmentValue,
  linkingUnderscore,
} from '#/shared/navigation/links/linkingPath';

/**
 * Missing parts get defaults: `/trading-bot/trade` alone opens the form for a spot grid on BTC
 * against the stable currency.
 */
export const linkingTradingBotTradeHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/trading-bot/trade')) return undefined;
  const type = linkingUnderscore(linkingSegmentValue(pathname, 3)) ?? BotType.SpotGrid;
  const market = linkingUnderscore(linkingSegmentValue(pathname, 4)) ?? `BTC_${CURRENCY_STABLE}`;
  return linkingRoute('trading-bot/create', { market, type });
};

/** The list of bots is a tab of the trade screen. */
export const linkingTradingBotHandler: LinkingWebHandler = (pathname) => {
  if (!pathname.startsWith('/trading-bot')) return undefined;
  const type = linkingUnderscore(linkingSegmentValue(pathname, 2));
  const id = linkingSegment(pathname, 3);
  // Details need both the type and the id; a link with only one of them leads to the list.
  return type && id ? linkingRoute(`trading-bot/details/${id}`, { type }) : 'trade?mode=bots';
};

export const linkingExternalBotDetailsHandler = linkingExternalParamIntoPath(
  'trading-bot/details',
  'id',
);
