/*
 * Decides whether a strategy's result can be shared, and builds the link and the data for its
 * picture. `cognaraShareImageBody` runs the availability check first, and relies on it for the
 * market, the percentage and the dates.
 */
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { CognaraStrategyState } from './api/cognaraEnums';
import type { CognaraStrategy } from './api/cognaraStrategies';
import { cognaraStrategyIsLive } from './cognaraStrategy';

type ShareOptions = {
  pnl: { amount: string | null; pct: string | null };
  nickname?: string | null;
  orientation: string;
  isPnlShown: boolean;
  url: string;
};

export function cognaraShareIsAvailable(strategy: CognaraStrategy, pct: string | null): boolean {
  const { activatedAt, markets, state, stoppedAt } = strategy;
  // A strategy that isn't live needs its stop time, or the end date would become the text "null".
  return (
    activatedAt != null &&
    (cognaraStrategyIsLive(strategy) || stoppedAt != null) &&
    Boolean(markets[0]) &&
    convertDecimal(pct) !== undefined &&
    state !== CognaraStrategyState.Activating &&
    state !== CognaraStrategyState.Failed
  );
}

export function cognaraShareLink(origin: string, referralCode?: string): string {
  const search = referralCode ? `?referral=${encodeURIComponent(referralCode)}` : '';
  return `${origin}/cognara/templates${search}`;
}

/** What the picture is drawn from; nothing for a strategy that can't be shared. */
export function cognaraShareImageBody(
  strategy: CognaraStrategy,
  { isPnlShown, nickname, orientation, pnl, url }: ShareOptions,
) {
  if (!cognaraShareIsAvailable(strategy, pnl.pct)) return undefined;
  const [market] = strategy.markets;
  const name = strategy.name?.trim() ?? '';
  // A name without a letter or digit, such as one of emoji alone, gives way to the market. The end
  // date is "0" while the strategy is live.
  return {
    name: /[\p{L}\p{N}]/u.test(name) ? name : market,
    market,
    leverage: String(strategy.leverage),
    percent: pnl.pct,
    ...(isPnlShown && convertDecimal(pnl.amount) && { pnl: pnl.amount }),
    startDate: String(strategy.activatedAt),
    endDate: String(cognaraStrategyIsLive(strategy) ? 0 : strategy.stoppedAt),
    ...(nickname && { nickname }),
    orientation,
    url,
  };
}
