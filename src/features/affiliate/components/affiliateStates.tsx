import type { ReactNode } from 'react';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateNotFound,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

type Loading = { error: Error | null; refetch: () => unknown };

/** Shows its screen while the programme is offered and, unless it is for guests too, signed in. */
export function AffiliateGate({ children, isPublic }: { children: ReactNode; isPublic?: boolean }) {
  const isLoggedIn = useIsLoggedIn();
  const { affiliate } = useAppFeatures();
  if (!featureIsEnabled(affiliate)) {
    return <ScreenStateNotAvailable feature="affiliate" />;
  }
  return isLoggedIn || isPublic ? children : <ScreenStateNotAuthorized />;
}

/** The exchange has no such record for this user. */
export function errorIsAbsence(error: Error | null): boolean {
  return (
    error instanceof HttpError && 'status' in error.data && [403, 404].includes(error.data.status)
  );
}

/** Stands for a screen whose record isn't there. */
export function AffiliateScreenAbsent({ query: { error, refetch } }: { query: Loading }) {
  const { t } = useTranslation();
  if (!error) return <ScreenStateLoading />;
  return errorIsAbsence(error) ? (
    <ScreenStateNotFound title={t('affiliate.notFound')} />
  ) : (
    <ScreenStateFailed onRetry={refetch} title={t('affiliate.failed.screen')} />
  );
}
