import { authAttributionClear } from '#/features/auth/core/attribution/authAttributionClear';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Leads a new user on to the PIN; no way leads back to the sign-up. */
export function useAuthRegistrationComplete() {
  const navigation = useNavigation();
  return {
    onRegistrationComplete: () => {
      authAttributionClear().catch(captureException);
      navigation.reset({
        index: 0,
        routes: [{ name: 'PinCode', params: { mode: 'create', welcomeFlow: true } }],
      });
    },
  };
}
