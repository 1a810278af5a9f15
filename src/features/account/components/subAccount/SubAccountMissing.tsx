import {
  ButtonPrimary,
  ButtonRetry,
  ResultError,
  Screen,
  ScreenStateLoading,
  ScreenStateNotFound,
  ScreenStateResult,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';

type SubAccountMissingProps = { isError: boolean; isLoading: boolean; refetch: () => unknown };

/** Stands for a screen whose sub-account isn't known. */
export function SubAccountMissing({ isError, isLoading, refetch }: SubAccountMissingProps) {
  const { t } = useTranslation();
  if (isLoading) return <ScreenStateLoading />;
  if (!isError) return <ScreenStateNotFound Screen={Screen} title={t('screen.subacc.notFound')} />;
  return (
    <ScreenStateResult
      Result={ResultError}
      Screen={Screen}
      text={t('global.checkConnection')}
      title={t('screen.subacc.list.failed')}
    >
      <ButtonRetry Button={ButtonPrimary} onPress={refetch} />
    </ScreenStateResult>
  );
}
