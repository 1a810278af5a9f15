/*
 * Shows the button for signing in with Google, or nothing when the app's features hide it.
 * Consents that a guest has already given are handed to useOAuthButtons. Its onProviderSubmit is
 * called during render with the provider, and what it returns handles the press.
 */
import { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import { featureIsGoogleOAuthVisible } from '#/features/auth/core/featureIsOAuthVisible';
import type { RegisterConsents } from '#/features/auth/core/RegisterConsentParams';
import { useOAuthButtons } from '#/features/auth/utils/provider/useOAuthButtons';
import { ButtonSecondaryWhiteA40, ButtonSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { SvgGoogle } from './SvgGoogle';

/** The other companies whose accounts open an account here. */
export function AuthProviderButtons({ registerConsent }: { registerConsent?: RegisterConsents }) {
  const features = useAppFeatures();
  const { onProviderSubmit } = useOAuthButtons(registerConsent);
  // Stands after the hooks, because React needs the same hooks in each render even if the features
  // change between two of them.
  if (!featureIsGoogleOAuthVisible(features)) return null;
  return (
    <ButtonSimple
      autoLoading
      Button={ButtonSecondaryWhiteA40}
      IconLeft={SvgGoogle}
      onPress={onProviderSubmit(AuthProvider.Google)}
      size="l"
      testID="AuthProviderGoogle"
      text={t('oAuthContainer.google')}
    />
  );
}
