import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  LoadFailed,
  ResultInfo,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

type Load = { isError: boolean; refetch: () => unknown };

/** A payment screen whose data isn't there: a guest's, a loading or a failed one. */
export function PaymentScreenState({ failedTitle, loads }: { failedTitle: string; loads: Load[] }) {
  const { name } = useRoute();
  const isLoggedIn = useIsLoggedIn();
  const failed = loads.filter(({ isError }) => isError);
  if (!isLoggedIn) return <ScreenStateNotAuthorized Screen={Screen} />;
  if (failed.length === 0) return <ScreenStateLoading />;
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ justifyContent: 'center' }}>
        <LoadFailed
          onRetry={() => Promise.all(failed.map(({ refetch }) => refetch()))}
          title={failedTitle}
        />
      </Screen.Content>
    </Screen>
  );
}

/** The method isn't open to this user, this device or this currency. */
export function PaymentMethodUnavailable() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultInfo}
      Screen={Screen}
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
