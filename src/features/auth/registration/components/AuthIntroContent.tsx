/*
 * Offers registration by email, login, and sign-in with a provider where that is switched on. The
 * two buttons record the click and leave the move to the next panel to the parent's callbacks. The
 * provider buttons start without consents, as this panel has no boxes to tick.
 */
import { AuthHeading } from '#/features/auth/components/AuthHeading';
import { AuthProviderButtons } from '#/features/auth/components/AuthProviderButtons';
import { AuthSeparatorOr } from '#/features/auth/components/AuthSeparatorOr';
import { featureIsOAuthVisible } from '#/features/auth/core/featureIsOAuthVisible';
import {
  authCaptureLandingEmailClicked,
  authCaptureLandingLoginClicked,
} from '#/features/auth/utils/analytics/authCapture';
import {
  ButtonPrimaryWhite,
  ButtonSecondaryWhiteA40,
  ButtonSimple,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';

/** Nothing has been agreed to yet; the next screen asks. */
const NO_CONSENTS = {};

type AuthIntroContentProps = { onLogin: () => void; onRegister: () => void };

/** The ways into the app, for those who haven't chosen one yet. */
export function AuthIntroContent({ onLogin, onRegister }: AuthIntroContentProps) {
  // The separator and the provider buttons come and go together. The check behind them is
  // Google's: region, client id and feature flag must all allow it.
  const features = useAppFeatures();
  return (
    <>
      <AuthHeading
        style={{ marginBottom: SPACE.xl }}
        subTitle="auth.landing.subTitle"
        title="auth.landing.title"
      />
      <ButtonSimple
        Button={ButtonPrimaryWhite}
        onPress={() => {
          // Recorded before the callback, which may take this panel off the screen.
          authCaptureLandingEmailClicked();
          onRegister();
        }}
        size="l"
        testID="LandingRegister"
        text={t('auth.landing.register')}
      />
      <ButtonSimple
        Button={ButtonSecondaryWhiteA40}
        onPress={() => {
          // The same button text serves login elsewhere, but this click is counted as the
          // landing's own.
          authCaptureLandingLoginClicked();
          onLogin();
        }}
        size="l"
        style={{ marginTop: SPACE.m }}
        testID="LandingLogin"
        text={t('global.action.login')}
      />
      {featureIsOAuthVisible(features) && (
        <>
          <AuthSeparatorOr style={{ marginVertical: SPACE.l }} />
          <AuthProviderButtons registerConsent={NO_CONSENTS} />
        </>
      )}
    </>
  );
}
