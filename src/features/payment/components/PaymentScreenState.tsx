import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultInfo,
  ScreenStateFailed,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

type Load = { isError: boolean; refetch: () => unknown };

/** A payment screen whose data isn't there: a guest's, a loading or a failed one. */
export function PaymentScreenState({ failedTitle, loads }: { failedTitle: string; loads: Load[] }) {
  const isLoggedIn = useIsLoggedIn();
  const failed = loads.filter(({ isError }) => isError);
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (failed.length === 0) return <ScreenStateLoading />;
  const retry = () => Promise.all(failed.map(({ refetch }) => refetch()));
  return <ScreenStateFailed onRetry={retry} title={failedTitle} />;
}

/** The method isn't open to this user, this device or this currency. */
export function PaymentMethodUnavailable() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="PaymentMethodUnavailable"
      text={t('payment.unavailable.text')}
      title={t('payment.unavailable.title')}
    >
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => navigation.goBack()}
        text={t('global.screenState.notFound.goBack')}
      />
    </ScreenStateResult>
  );
}
