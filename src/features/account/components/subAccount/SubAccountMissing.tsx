/*
 * Picks what to show in place of a sub-account: the loading state first, then not found if there
 * was no error, and otherwise the failure with a retry.
 */
import { ScreenStateFailed, ScreenStateLoading, ScreenStateNotFound } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

type SubAccountMissingProps = { isError: boolean; isLoading: boolean; refetch: () => unknown };

/** Stands for a screen whose sub-account isn't known. */
export function SubAccountMissing({ isError, isLoading, refetch }: SubAccountMissingProps) {
  if (isLoading) return <ScreenStateLoading />;
  if (!isError) return <ScreenStateNotFound title={t('screen.subacc.notFound')} />;
  return <ScreenStateFailed onRetry={refetch} title={t('screen.subacc.list.failed')} />;
}
