import { authAttributionQuery } from '#/features/auth/core/attribution/authAttributionQuery';
import {
  type AuthAttributionResolved,
  authAttributionResolvedQuery,
} from '#/features/auth/core/attribution/authAttributionResolvedQuery';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** Who invited the user, as soon as the exchange has confirmed the code that they came with. */
export function useAuthAttributionResolved(): AuthAttributionResolved | undefined {
  const { data: attribution } = useQuery(authAttributionQuery());
  return useQuery(
    attribution
      ? authAttributionResolvedQuery(attribution)
      : queryConfigSkip(authAttributionResolvedQuery),
  ).data;
}
