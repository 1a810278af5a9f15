/*
 * Picks the chip that fits the landing's current mode. From the intro it leaves the sign-in
 * screens for the tabs; from login and registration it leads to the other of the two. The mode
 * belongs to the parent, so a switch is only asked for through `onModeChange`.
 */
import {
  authCaptureRegisterAlreadyHasAccountClicked,
  authCaptureRegisterExploreClicked,
} from '#/features/auth/utils/analytics/authCapture';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AuthLandingMode } from '../core/useAuthLandingMode';
import { AuthChip } from './AuthChip';

type AuthLandingChipProps = {
  mode: AuthLandingMode;
  onModeChange: (mode: AuthLandingMode) => void;
};

/** The way out for those who came to the wrong panel. */
export function AuthLandingChip({ mode, onModeChange }: AuthLandingChipProps) {
  const navigation = useNavigation();
  // Nothing follows the switch, so a new mode needs its own case here.
  switch (mode) {
    case AuthLandingMode.Intro:
      return (
        <AuthChip
          buttonText={t('auth.landing.explore')}
          onPress={() => {
            authCaptureRegisterExploreClicked();
            // Goes back to the tabs instead of opening them on top of the sign-in screens.
            navigation.popTo('Tabs');
          }}
          testID="LandingExplore"
          text={t('auth.landing.exploreText')}
        />
      );
    case AuthLandingMode.Login:
      return (
        <AuthChip
          buttonText={t('auth.landing.toRegister')}
          onPress={() => onModeChange(AuthLandingMode.Register)}
          testID="LandingToRegister"
          text={t('auth.landing.toRegisterText')}
        />
      );
    case AuthLandingMode.Register:
      return (
        <AuthChip
          buttonText={t('global.action.login')}
          onPress={() => {
            authCaptureRegisterAlreadyHasAccountClicked();
            onModeChange(AuthLandingMode.Login);
          }}
          testID="LandingToLogin"
          text={t('auth.landing.toLoginText')}
        />
      );
  }
}
