import type {
  VipMembership,
  VipMembershipInfo,
  VipMembershipSettings,
} from '#/features/vipProgram/core/api/vipMembership';
import type { Account } from '../engine/accounts';
import { DAY } from '../engine/clock';
import { Decimal } from '../engine/decimal';
import type { Exchange } from '../engine/Exchange';
import type { Routes } from '../server/routes';
import { Portfolios } from './analytics/Portfolios';

/** Volumes count for this long. */
const WINDOW = 30 * DAY;

const LEVELS = [
  { balance: '30000', spot: '100000', futures: '1000000' },
  { balance: '250000', spot: '1000000', futures: '10000000' },
  { balance: '1000000', spot: '5000000', futures: '50000000' },
].map(
  ({ balance, futures, spot }, index): VipMembership => ({
    tier: index + 1,
    balanceTarget: balance,
    cryptoLendingTarget: null,
    futures: { minVolumeTarget: futures },
    spot: { minVolumeTarget: spot },
  }),
);

function standingOf(account: Account, exchange: Exchange): VipMembershipInfo {
  const { clock, ledger, markets, product } = exchange;
  const portfolios = product(Portfolios);
  const now = clock.now() + 1;
  const { futures, margin, spot } = portfolios.volumes(account, now - WINDOW, now);
  const spotVolume = Decimal.sum(spot.maker, spot.taker, margin.maker, margin.taker);
  const futuresVolume = Decimal.sum(futures.maker, futures.taker);
  const lent = ledger
    .wallet(account, 'earn')
    .map(([ticker, { available, frozen }]) => available.plus(frozen).times(markets.rate(ticker)));
  return {
    balance: portfolios.standings(account, 'total', [now])[0]!.worth.toFixed(),
    cryptoLendingTotal: Decimal.sum(0, ...lent).toFixed(),
    futures: { volume: futuresVolume.toFixed() },
    spot: { volume: spotVolume.toFixed() },
    volume: spotVolume.plus(futuresVolume).toFixed(),
  };
}

/** Any one target of a level reaches it. */
export function membershipOf(account: Account, exchange: Exchange): VipMembership | undefined {
  const { balance, futures, spot } = standingOf(account, exchange);
  return LEVELS.findLast(
    (level) =>
      new Decimal(balance).gte(level.balanceTarget) ||
      new Decimal(spot.volume).gte(level.spot.minVolumeTarget) ||
      new Decimal(futures.volume).gte(level.futures.minVolumeTarget),
  );
}

/** The VIP programme. */
export function membershipsRoutes({ get }: Routes, exchange: Exchange) {
  get('/v2/memberships/info', ({ account }) => ({ data: standingOf(account, exchange) }));

  get('/v2/memberships/settings', ({ account }): { data: VipMembershipSettings } => ({
    data: { activeMembership: membershipOf(account, exchange) },
  }));
}
