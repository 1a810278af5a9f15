import {
  ButtonPrimary,
  ButtonSimple,
  ResultError,
  Screen,
  ScreenStateResult,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** The scanned code can't sign anybody in any more. */
export function QrCodeInvalid() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <ScreenStateResult
      Result={ResultError}
      Screen={Screen}
      text={t('scanner.error.qrExpiredOrInvalid')}
      title={t('features.qrLogin.disabled.title')}
    >
      <ButtonSimple
        Button={ButtonPrimary}
        onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
        testID="GoToMain"
        text={t('activeSessions.notAuthorized.button.goToMain')}
      />
    </ScreenStateResult>
  );
}
