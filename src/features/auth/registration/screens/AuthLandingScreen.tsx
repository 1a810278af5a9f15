/*
 * Puts the landing screen together from one registration, a captcha for the login and a mode. The
 * route's name gives the first mode, the chip and the intro's buttons change it, and it selects
 * the panel's content, the captcha and the scroll offset. The hooks called before the rendering
 * handle a link's token, the affiliate's offer and the analytics.
 */
import { use, useEffect, useRef, useState } from 'react';
import { type ScrollView, useWindowDimensions } from 'react-native';
import { AuthCookiesBlocked } from '#/features/auth/components/AuthCookiesBlocked';
import { AuthLoginContent } from '#/features/auth/components/AuthLoginContent';
import { AuthPanel } from '#/features/auth/components/AuthPanel';
import { AuthScreen } from '#/features/auth/components/AuthScreen';
import { AuthScreenContent } from '#/features/auth/components/AuthScreenContent';
import {
  authCaptureRegisterLanguageClicked,
  authCaptureRegisterScreenShown,
} from '#/features/auth/utils/analytics/authCapture';
import { DevHeaderButton } from '#/features/dev/components/DevHeaderButton';
import { AuthBackground } from '#/features/welcome/components/AuthBackground';
import { AuthHeader } from '#/features/welcome/components/AuthHeader';
import { AuthLogo } from '#/features/welcome/components/AuthLogo';
import {
  AUTH_HEIGHT_FOR_LOGO,
  AUTH_LOGIN_SCROLL_TO_INPUT_OFFSET,
  AUTH_LOGO_SMALL,
  AUTH_REGISTER_SCROLL_TO_INPUT_OFFSET,
} from '#/features/welcome/utils/authConstants';
import { cookieStoreIsOpen } from '#/platform/cookieStore';
import { useCaptcha } from '#/shared/api/core/captcha/useCaptcha';
import { SPACE, Styles, ThemeProvider } from '#/shared/designSystem';
import {
  TouchPause,
  useTouchPause,
} from '#/shared/designSystem/components/pressable/useTouchPause';
import { HeaderHeightContext } from '#/shared/navigation/core/headerContexts';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { AuthIntroContent } from '../components/AuthIntroContent';
import { AuthLandingChip } from '../components/AuthLandingChip';
import { AuthRegisterContent } from '../components/AuthRegisterContent';
import { useAffiliateOffer } from '../core/useAffiliateOffer';
import { AuthLandingMode, useAuthLandingMode } from '../core/useAuthLandingMode';
import { useRegistration } from '../core/useRegistration';
import { useGuestsOnly } from '../utils/useGuestsOnly';
import { useRegistrationLink } from '../utils/useRegistrationLink';

/** Where guests sign up or sign in. The route's name tells what they came for. */
export function AuthLandingScreen() {
  const route = useRoute<'AuthLanding' | 'Login' | 'Register'>();
  const headerHeight = use(HeaderHeightContext) ?? 0;
  // The hook renders again when the window changes its size, so the logo follows a rotation.
  const isLow = useWindowDimensions().height < AUTH_HEIGHT_FOR_LOGO;
  // Held by the screen and not by the register content, which is unmounted in other modes. Step
  // and filled-in values thus survive a look at the login.
  const registration = useRegistration();
  // Separate from the registration's captcha. Only one of the two components is handed to
  // AuthScreen at a time, and the intro already gets the registration's.
  const loginCaptcha = useCaptcha('login');
  // Going back is bound to both the mode and the registration's step. Opened as 'AuthLanding' and
  // brought to the password, the screen goes back to the e-mail, the country and the intro before
  // it is left; opened as 'Register', it can be left from the country.
  const { mode, setMode } = useAuthLandingMode(route.name, registration);
  const isLogin = mode === AuthLandingMode.Login;
  const isRegister = mode === AuthLandingMode.Register;
  const content = useRef<ScrollView>(null);
  // The function is passed and not called, so React uses it for the first state only and later
  // changes go unnoticed while the screen is mounted. When it gives false, login and registration
  // give way to AuthCookiesBlocked, but the intro still shows.
  const [hasCookies] = useState(cookieStoreIsOpen);

  // The key joins mode and step, such as '2 1' for the e-mail step of a registration, so it
  // changes with either of them.
  useTouchPause(content, `${mode} ${registration.step}`, TouchPause.Standing);
  useGuestsOnly();
  useRegistrationLink(route);
  // The spread supplies the attribution and the referral form. The intro counts as sign-up too, so
  // an offer may appear before the user has chosen to register.
  useAffiliateOffer({ ...registration, isSignUp: !isLogin });
  // Depends on the mode alone: the event is sent each time the registration is entered, and not
  // again for each of its steps.
  useEffect(() => {
    if (isRegister) authCaptureRegisterScreenShown();
  }, [isRegister]);

  return (
    <ThemeProvider value="dark">
      <AuthScreen
        Captcha={isLogin ? loginCaptcha.Component : registration.captcha.Component}
        testID={route.name}
      >
        <AuthBackground />
        <AuthHeader
          onLanguagePress={isLogin ? undefined : authCaptureRegisterLanguageClicked}
          right={<DevHeaderButton />}
        />
        <AuthScreenContent
          ref={content}
          scrollToInputOffset={
            isLogin ? AUTH_LOGIN_SCROLL_TO_INPUT_OFFSET : AUTH_REGISTER_SCROLL_TO_INPUT_OFFSET
          }
        >
          <AuthLogo
            size={isLow ? AUTH_LOGO_SMALL : undefined}
            style={[styles.logo, { paddingTop: headerHeight }]}
          />
          <AuthLandingChip mode={mode} onModeChange={setMode} />
          <AuthPanel style={styles.panel}>
            {mode === AuthLandingMode.Intro && (
              <AuthIntroContent
                onLogin={() => setMode(AuthLandingMode.Login)}
                onRegister={() => setMode(AuthLandingMode.Register)}
              />
            )}
            {isLogin && hasCookies && <AuthLoginContent captcha={loginCaptcha} />}
            {isRegister && hasCookies && <AuthRegisterContent registration={registration} />}
            {mode !== AuthLandingMode.Intro && !hasCookies && <AuthCookiesBlocked />}
          </AuthPanel>
        </AuthScreenContent>
      </AuthScreen>
    </ThemeProvider>
  );
}

/**
 * The logo takes the height that its container has to spare, and keeps at least 160 when there is
 * none.
 */
const styles = Styles.create({
  logo: { flexGrow: 1, justifyContent: 'center', minHeight: 160 },
  panel: { marginTop: SPACE.m },
});
