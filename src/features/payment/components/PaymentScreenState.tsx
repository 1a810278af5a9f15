import type { ComponentProps } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  ButtonSecondary,
  ButtonSimple,
  ResultInfo,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** A payment screen whose data isn't there: a guest's, a loading or a failed one. */
export function PaymentScreenState(props: ComponentProps<typeof ScreenStateAbsent>) {
  return useIsLoggedIn() ? <ScreenStateAbsent {...props} /> : <ScreenStateNotAuthorized />;
}

/** The method isn't open to this user, this device or this currency. */
export function PaymentMethodUnavailable() {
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
