/*
 * Describes the strategies on offer and reads them from the assistant's API: a sorted, paged list
 * of templates, a single template, and the backtest estimate of a card. A card comes either from a
 * chat session or from a template, and the estimate has to be told which. The list and the
 * template yield cards, whose id and leverage then serve to ask for an estimate.
 */
import { fillPath } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound, isApiError } from '#/shared/api/core/error/apiError';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { SortDirection } from '#/shared/other/core/sortDirection';
import { DURATION_INFINITY, DURATION_MINUTE } from '#/shared/time/duration';
import { COGNARA_CURVE_BASE } from '../cognaraConstants';
import type { CognaraTemplateSort } from './cognaraEnums';
import { cognaraGet, cognaraOffsetPaging } from './cognaraRequest';

/** A strategy on offer. Its figures are for leverage 1. */
export type CognaraCard = {
  id: string;
  name?: string;
  isGroup?: boolean;
  /** A template's card never expires. */
  expiresAt?: number | null;
  leverage: number;
  recommendedCapital?: string | null;
  minCapital?: string | null;
  bestOption: boolean;
  tickers: string[];
  estimatedRoiPct?: string;
  estimatedMaxDrawdownPct?: string;
  winRatePct?: string;
  riskContext?: { maxAdverseMovePct?: string };
};

/**
 * The template has an id of its own beside the card's: `templateId` says where the card was
 * offered, `card.id` which strategy it is.
 */
export type CognaraTemplate = { templateId: string; card: CognaraCard };

export type CognaraCurvePoint = { date: number; value: string };

/** A backtest with a capital of `COGNARA_CURVE_BASE`. */
export type CognaraEstimate = {
  pnlPct: string;
  runningTimeDays: number;
  curve: CognaraCurvePoint[];
  liquidationRisk: boolean;
  /** Positive. */
  maxDrawdownPct: string;
  winRatePct: string;
};

/** Where a card was offered. */
export type CognaraLaunchTarget =
  { sessionId: string; templateId?: undefined } | { templateId: string; sessionId?: undefined };

/**
 * A direction that isn't a key here gives undefined, and then `sortOrder` has no value.
 */
const SORT_ORDERS: Record<number, string> = {
  [SortDirection.GreatestFirst]: 'desc',
  [SortDirection.GreatestLast]: 'asc',
};

/**
 * The parameters are part of the key, so each combination of sort and direction keeps its own
 * pages.
 */
export function cognaraTemplatesQuery(params: { sortBy: CognaraTemplateSort; direction?: number }) {
  const { direction = 0, sortBy } = params;
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(cognaraTemplatesQuery, params),
    ...cognaraOffsetPaging<CognaraTemplate>('/templates', {
      sortBy,
      sortOrder: SORT_ORDERS[direction],
    }),
    staleTime: 15 * DURATION_MINUTE,
  });
}

/**
 * Once read, a template doesn't go stale while a screen uses it. With `gcTime` at zero it leaves
 * the cache when its last user goes, so the next visit reads it afresh.
 */
export function cognaraTemplateQuery(params: { id: string }) {
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraTemplateQuery, params),
    queryFn: (context) => cognaraGet<CognaraTemplate>(context, fillPath('/templates/:id', params)),
    staleTime: DURATION_INFINITY,
    gcTime: 0,
  });
}

/** Null for a card that has expired or has no past. The budget is applied on the phone. */
export function cognaraEstimateQuery(
  params: { cardId: string; leverage: number } & CognaraLaunchTarget,
) {
  const { cardId, leverage, sessionId, templateId } = params;
  return queryConfigMake({
    queryKey: queryKeyMake(cognaraEstimateQuery, params),
    // The capital is always `COGNARA_CURVE_BASE`, so another budget needs no new request, whereas
    // another leverage changes the key and does. Just one of `templateId` and `sessionId` is sent.
    queryFn: (context) =>
      cognaraGet<CognaraEstimate>(context, fillPath('/strategies/:cardId/estimate', { cardId }), {
        allocatedCapital: COGNARA_CURVE_BASE,
        leverage,
        ...(templateId === undefined ? { sessionId } : { templateId }),
      }).catch((error) => {
        // A 422 becomes null, that is, data rather than an error, so the query counts as
        // successful and a screen can tell "no estimate" from a failed load. Other errors are left
        // to `apiNullIfNotFound`.
        if (isApiError(error) && error.data.status === 422) return null;
        return apiNullIfNotFound(error);
      }),
    staleTime: 10 * DURATION_MINUTE,
  });
}
