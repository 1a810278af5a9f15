/*
 * Turns a bot and the user's choices into the body of a picture request, then hands that body to
 * `canvasFetch`. The building is kept apart from the sending, so it can be tested without a
 * request.
 */
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { Decimal } from '#/shared/other/decimal';
import type { BotListItem } from './bot';

type PicturedBot = Pick<
  BotListItem,
  'createdAt' | 'market' | 'stoppedAt' | 'totalProfit' | 'totalProfitPercent' | 'type'
>;

/** `url` is the user's referral link. */
type BotImageOptions = {
  nickname?: string | null;
  orientation: string;
  /**
   * Governs the amount alone; the percent is sent either way.
   */
  showPnl: boolean;
  url: string;
};

/** What the picture of a bot's result is drawn from. */
export function botImageBody(bot: PicturedBot, options: BotImageOptions) {
  // Times go as texts, with an empty one for a bot that hasn't stopped. A ratio of "0.07" becomes
  // "7", and a missing one "0".
  return {
    botType: bot.type,
    endDate: String(bot.stoppedAt ?? ''),
    market: bot.market,
    nickname: options.nickname,
    orientation: options.orientation,
    percent: new Decimal(bot.totalProfitPercent ?? 0).times(100).toFixed(),
    pnl: options.showPnl ? bot.totalProfit : undefined,
    startDate: String(bot.createdAt),
    url: options.url,
  };
}

export function fetchBotImage(bot: PicturedBot, options: BotImageOptions) {
  return canvasFetch('tradingBot', botImageBody(bot, options));
}
