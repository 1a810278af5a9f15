/*
 * Chooses what stands in for an affiliate screen that can't show its content. The gate decides
 * whether the children may render at all, and the absent state covers a query that has no record
 * to show yet.
 */
import type { ReactNode } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { errorIsAbsence } from '../core/api/affiliateRequest';

type Loading = { error: Error | null; refetch: () => unknown };

/** Shows its screen while the programme is offered and, unless it is for guests too, signed in. */
export function AffiliateGate({ children, isPublic }: { children: ReactNode; isPublic?: boolean }) {
  const isLoggedIn = useIsLoggedIn();
  const { affiliate } = useAppFeatures();
  // Checked before the sign-in, so that a guest isn't asked to log in to a programme that isn't on
  // offer.
  if (!featureIsEnabled(affiliate)) {
    return <ScreenStateNotAvailable feature="affiliate" />;
  }
  return isLoggedIn || isPublic ? children : <ScreenStateNotAuthorized />;
}

/** Stands for a screen whose record isn't there. */
export function AffiliateScreenAbsent({ query: { error, refetch } }: { query: Loading }) {
  // No error is taken to mean still loading, so render this only while the query has no data.
  if (!error) return <ScreenStateLoading />;
  // A record that doesn't exist gets no retry, since asking again wouldn't bring it; other errors
  // offer one.
  return errorIsAbsence(error) ? (
    <ScreenStateNotFound title={t('affiliate.notFound')} />
  ) : (
    <ScreenStateFailed onRetry={refetch} title={t('affiliate.failed.screen')} />
  );
}
