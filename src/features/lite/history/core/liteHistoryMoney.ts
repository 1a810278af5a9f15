// Money that came, left or changed its balance: the records, and what a row says of one.

import { historyGetTransactions } from '#/features/history/core/api/historyHasDeposit';
import {
  HistoryTransactionDirection,
  HistoryTransactionStatus,
  HistoryTransactionType,
} from '#/features/history/money/core/historyMoneyEnums';
import type { BotType } from '#/shared/api/core/enums/botEnums';
import { historyPageOptions, historyPageOr } from '#/shared/api/core/query/historyPaging';
import type { Page } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import {
  LiteHistoryMoneyDetailsType as Details,
  LiteHistoryMoneyKind as Kind,
  LiteHistoryDirection,
  type LiteHistoryMoneyDetailsType,
  type LiteHistoryMoneyKind,
  LiteHistoryMoneyStatus,
  LiteHistoryRowStatus,
  LiteHistorySign,
} from './liteHistoryEnums';

/**
 * The shape that screens work with, made from a record by liteHistoryMoneyFromResponse. Its kind
 * is one of the app's own, so TEXTS can be read by it, while status may still hold a text that the
 * enum doesn't list.
 */
export type LiteHistoryMoneyItem = {
  /** One record may have moved several currencies: with the ticker it is unique. */
  id: string;
  kind: LiteHistoryMoneyKind;
  status: LiteHistoryMoneyStatus;
  sign: LiteHistorySign;
  direction: LiteHistoryDirection;
  ticker: string;
  amount: string;
  /** Seconds. */
  createdAt: number;
  /** The other user of a quick send. */
  counterparty?: { nickname: string };
  /** How fiat money was paid. */
  method?: { label: string; last4: string | null };
  /** What the pro history calls a record of the kind `Other`. */
  subType?: string;
  /**
   * A null id closes the details of the types in OWN_DETAILS; those in PRO_DETAILS open without
   * one. See liteHistoryMoneyCanOpen.
   */
  details: { type: LiteHistoryMoneyDetailsType; id: string | null; botType?: BotType };
};

/** As it comes: the exchange may know kinds that the app doesn't. */
export type LiteHistoryMoneyRecord = Omit<LiteHistoryMoneyItem, 'kind'> & { kind: string };

/** Moments are seconds, both included. */
type LiteHistoryMoneyParams = {
  ticker?: string;
  direction?: LiteHistoryDirection;
  from?: number;
  to?: number;
  limit?: number;
};

/**
 * Maps each kind's value to itself, so that a lookup by a plain string gives either a typed kind
 * or undefined, with no cast.
 */
const KINDS = new Map<string, LiteHistoryMoneyKind>(
  Object.values(Kind).map((kind) => [kind, kind]),
);

/**
 * Runs on the records of both sources, as the last step of the query. A kind that KINDS lacks
 * becomes Other; such a row takes its title from the direction and has a subtitle just when the
 * record carries a subType.
 */
function liteHistoryMoneyFromResponse(record: LiteHistoryMoneyRecord): LiteHistoryMoneyItem {
  return { ...record, kind: KINDS.get(record.kind) ?? Kind.Other };
}

/** A movement of the main balance, as the pro history lists it. */
type Movement = {
  id: string;
  direction: HistoryTransactionDirection;
  status: string;
  ticker: string;
  amount: string;
  createdAt: number;
  type?: string;
};

/**
 * Four statuses are taken out by name and the rest are gathered as waiting, which STATUSES maps to
 * Pending. A member added to HistoryTransactionStatus therefore reads as Pending until it is named
 * here and given its own entry.
 */
const { Canceled, Partial: PartlyDone, Success, Uncredited, ...waiting } = HistoryTransactionStatus;
const STATUSES = new Map<string, LiteHistoryMoneyStatus>([
  ...Object.values(waiting).map((status) => [status, LiteHistoryMoneyStatus.Pending] as const),
  [Canceled, LiteHistoryMoneyStatus.Cancelled],
  [PartlyDone, LiteHistoryMoneyStatus.Completed],
  [Success, LiteHistoryMoneyStatus.Completed],
  [Uncredited, LiteHistoryMoneyStatus.Uncredited],
]);
/**
 * Movements of these types get a null details id, so a deposit of the type Investment can't be
 * opened. The set admits undefined because a movement's type is optional.
 */
const WITHOUT_DETAILS = new Set<string | undefined>([
  HistoryTransactionType.Code,
  HistoryTransactionType.Investment,
  HistoryTransactionType.Launchpad,
]);

type Way = Pick<LiteHistoryMoneyRecord, 'direction' | 'sign'> & { opened: Details };
/**
 * What a movement's direction says about a row: which way the money went, its sign, and which
 * details open unless the movement is a transfer.
 */
const WAYS: Record<HistoryTransactionDirection, Way> = {
  [HistoryTransactionDirection.Deposit]: {
    direction: LiteHistoryDirection.Received,
    opened: Details.Deposit,
    sign: LiteHistorySign.Plus,
  },
  [HistoryTransactionDirection.Withdraw]: {
    direction: LiteHistoryDirection.Sent,
    opened: Details.Withdraw,
    sign: LiteHistorySign.Minus,
  },
};

/** A direction or status that nobody knows stays what it is: money isn't said to have come or to be waiting. */
export function liteHistoryMoneyFromMovement(movement: Movement): LiteHistoryMoneyRecord {
  // What remains in money is ticker, amount and createdAt, which both shapes share and which pass
  // unchanged. The four fields taken out are mapped or renamed below.
  const { direction, id, status, type, ...money } = movement;
  // Without the empty object, destructuring would throw on a direction that WAYS lacks. With it,
  // direction, sign and opened are undefined: the title is then the bare asset, and the row opens
  // only if it is a transfer.
  const { opened, ...way } = WAYS[direction] ?? {};
  return {
    ...money,
    ...way,
    id,
    kind: Kind.Other,
    subType: type,
    status: STATUSES.get(status) ?? (status as LiteHistoryMoneyStatus),
    details: {
      type: type === HistoryTransactionType.Transfer ? Details.Transfer : opened,
      id: WITHOUT_DETAILS.has(type) ? null : id,
    },
  };
}

/** The list of all movements may know nothing of these filters. */
function isAskedFor(
  { createdAt, direction, ticker }: LiteHistoryMoneyRecord,
  asked: LiteHistoryMoneyParams,
): boolean {
  // A filter that isn't set lets a record through. With from 100 and to 200, records at 100 and
  // 200 stay and one at 201 goes. The time test is negated so that a record without a usable
  // createdAt is kept: both comparisons are false for it.
  return (
    (!asked.direction || asked.direction === direction) &&
    (!asked.ticker || asked.ticker === ticker) &&
    !(createdAt < (asked.from ?? 0) || createdAt > (asked.to ?? Number.POSITIVE_INFINITY))
  );
}

/** The newest first. */
export function liteHistoryMoneyQuery(params: LiteHistoryMoneyParams = {}) {
  // Both sources are asked with the same params. This one yields records in the lite shape, the
  // one below movements that still need converting.
  const own = historyPageOptions<LiteHistoryMoneyRecord>(
    (searchParams) => ({ method: 'GET', url: { path: '/v2/history/lite/money', searchParams } }),
    params,
    [],
    { details: {} },
  );
  const all = historyPageOptions<Movement>(historyGetTransactions, params);
  // The movement is converted before it is filtered, because the params speak of
  // LiteHistoryDirection and a raw movement carries a HistoryTransactionDirection. One outside the
  // filters yields undefined.
  const read = historyPageOr(own.queryFn, all.queryFn, (movement) => {
    const record = liteHistoryMoneyFromMovement(movement);
    return isAskedFor(record, params) ? record : undefined;
  });
  // The paging options come from own, but queryFn has to stand after the spread: otherwise own's
  // would replace it, and neither the movements nor the mapping of kinds would be reached.
  return queryConfigInfiniteMake<Page<LiteHistoryMoneyItem>>({
    queryKey: queryKeyMake(liteHistoryMoneyQuery, params),
    ...own,
    // The keys name the same pair as liteHistoryMoneyKey, as the id alone may repeat when one
    // record moved several currencies.
    queryFn: async (context) => {
      const page = await read(context);
      return { ...page, data: page.data.map(liteHistoryMoneyFromResponse), keys: ['id', 'ticker'] };
    },
  });
}

/**
 * Id 7 in BTC gives "7/BTC". A missing id is returned as it is, rather than as "undefined/BTC",
 * which would be the same for all such rows of a ticker.
 */
export const liteHistoryMoneyKey = ({ id, ticker }: LiteHistoryMoneyItem) =>
  id && `${id}/${ticker}`;

/**
 * The sign decides; the direction is asked only when the sign is None. Title and subtitle both
 * rely on this, so that they agree on which way the money went.
 */
function liteHistoryIsOutgoing(sign: LiteHistorySign, direction: LiteHistoryDirection): boolean {
  if (sign === LiteHistorySign.None) return direction === LiteHistoryDirection.Sent;
  return sign === LiteHistorySign.Minus;
}

/** The keys of a row's two texts; without the first it is named after its direction. */
const TEXTS: Record<LiteHistoryMoneyKind, [title: string | null, subtitle?: string]> = {
  [Kind.AffiliateReward]: [
    'liteHistory.feed.title.receivedRewards',
    'affiliate.program.headerTitle',
  ],
  [Kind.BuyCrypto]: ['liteHistory.money.title.bought', 'history.deposit.type.value.crypto_buy'],
  [Kind.CodeActivated]: [null, 'history.type.code'],
  [Kind.CodeCreated]: [null, 'history.type.code'],
  [Kind.CryptoDeposit]: [
    'liteHistory.feed.title.received',
    'liteHistory.money.subtitle.fromCryptoAddress',
  ],
  [Kind.CryptoWithdraw]: [
    'liteHistory.feed.title.sent',
    'liteHistory.money.subtitle.toCryptoAddress',
  ],
  [Kind.FiatDeposit]: ['liteHistory.feed.title.received'],
  [Kind.FiatWithdraw]: ['liteHistory.feed.title.sent'],
  [Kind.FromBot]: ['liteHistory.money.title.fromBot', 'liteHistory.money.subtitle.tradingBot'],
  [Kind.FromCognara]: ['liteHistory.money.title.fromCognara'],
  [Kind.FromCollateral]: ['liteHistory.money.title.fromCollateral', 'history.type.transfer'],
  [Kind.FromKxtBoost]: ['liteHistory.money.title.fromKxtBoost', 'history.type.transfer'],
  [Kind.FromSpot]: ['liteHistory.money.title.fromSpot', 'history.type.transfer'],
  [Kind.FromSubAccount]: ['liteHistory.money.title.fromSubAccount', 'history.type.transfer'],
  [Kind.MiningPoolReward]: ['liteHistory.feed.title.receivedRewards', 'home.product.miningPool'],
  [Kind.Other]: [null],
  [Kind.P2pDeposit]: ['liteHistory.money.title.bought', 'history.type.p2p'],
  [Kind.P2pWithdraw]: ['liteHistory.money.title.sold', 'history.type.p2p'],
  [Kind.QuicksendIn]: [null, 'liteHistory.money.subtitle.quicksend'],
  [Kind.QuicksendOut]: [null, 'liteHistory.money.subtitle.quicksend'],
  [Kind.ReferralReward]: ['liteHistory.feed.title.receivedRewards', 'screen.referral.title'],
  [Kind.ToBot]: ['liteHistory.money.title.toBot', 'liteHistory.money.subtitle.tradingBot'],
  [Kind.ToCognara]: ['liteHistory.money.title.toCognara'],
  [Kind.ToCollateral]: ['liteHistory.money.title.toCollateral', 'history.type.transfer'],
  [Kind.ToKxtBoost]: ['liteHistory.money.title.toKxtBoost', 'history.type.transfer'],
  [Kind.ToSpot]: ['liteHistory.money.title.toSpot', 'history.type.transfer'],
  [Kind.ToSubAccount]: ['liteHistory.money.title.toSubAccount', 'history.type.transfer'],
};

/**
 * Tries, in order, the nickname of a quick send, the bare asset, the kind's own title and the
 * direction. A quick send without a nickname has no title of its own in TEXTS and so is named
 * after its direction.
 */
export function liteHistoryMoneyTitle(
  { counterparty, direction, kind, sign }: LiteHistoryMoneyItem,
  asset: string,
): string | undefined {
  const texts = TEXTS[kind];
  if (!texts) return undefined;
  const nickname = counterparty?.nickname;
  if (nickname && kind === Kind.QuicksendIn) {
    return t('liteHistory.money.title.receivedFrom', { nickname });
  }
  if (nickname && kind === Kind.QuicksendOut) {
    return t('liteHistory.money.title.sentTo', { nickname });
  }
  // With no title key, sign or direction, "sent" or "received" would be a guess, so the asset
  // stands alone, or the missing mark if it is empty.
  if (!texts[0] && !sign && !direction) return asset || FORMAT_MISSING;
  const byDirection = liteHistoryIsOutgoing(sign, direction)
    ? 'liteHistory.feed.title.sent'
    : 'liteHistory.feed.title.received';
  return t(texts[0] ?? byDirection, { asset });
}

/**
 * Fiat rows tell the payment method, Other rows translate their subType, and the remaining kinds
 * take the second key of TEXTS, if there is one.
 */
export function liteHistoryMoneySubtitle({
  direction,
  kind,
  method,
  sign,
  subType,
}: LiteHistoryMoneyItem): string | undefined {
  if (kind === Kind.FiatDeposit || kind === Kind.FiatWithdraw) {
    // Without a method there is no subtitle; with a last4 of null the label stands alone.
    // Otherwise label and last4 both go into the text.
    if (!method || method.last4 === null) return method?.label;
    return t('liteHistory.money.subtitle.methodCard', method);
  }
  if (kind === Kind.Other) {
    if (!subType) return undefined;
    // The subType comes from outside and may have no translation. The empty default then makes the
    // text empty, and the last line of this branch turns that into no subtitle instead of showing
    // a raw key.
    const values = { defaultValue: '' };
    const text = liteHistoryIsOutgoing(sign, direction)
      ? t(`history.withdraw.${subType}.title`, values)
      : t(`history.deposit.type.value.${subType}`, values);
    return text || undefined;
  }
  const key = TEXTS[kind]?.[1];
  return key && t(key);
}

/**
 * Completed is the normal case and gets no mark. The others are matched by value between two
 * enums, so a status whose value LiteHistoryRowStatus doesn't repeat, such as one passed through
 * by liteHistoryMoneyFromMovement, shows as Unknown.
 */
export function liteHistoryMoneyRowStatus(
  status: LiteHistoryMoneyStatus,
): LiteHistoryRowStatus | undefined {
  if (status === LiteHistoryMoneyStatus.Completed) return undefined;
  const known = Object.values(LiteHistoryRowStatus).find((marked) => marked === status);
  return known ?? LiteHistoryRowStatus.Unknown;
}

/**
 * These open even when details.id is null, unlike those in OWN_DETAILS.
 */
const PRO_DETAILS = new Set<string>([Details.Bot, Details.Cognara, Details.KxtBoost]);
const OWN_DETAILS = new Set<string>([
  Details.Deposit,
  Details.MiningPoolReward,
  Details.Transfer,
  Details.Withdraw,
]);

/**
 * A type in neither set, undefined included, can't be opened, so a new details type stays closed
 * until it is added to one of them.
 */
export function liteHistoryMoneyCanOpen({ details }: LiteHistoryMoneyItem): boolean {
  return PRO_DETAILS.has(details.type) || (OWN_DETAILS.has(details.type) && details.id !== null);
}
