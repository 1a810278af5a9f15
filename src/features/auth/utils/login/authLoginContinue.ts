import {
  type ParamListBase,
  StackActions,
  type StackNavigationState,
} from '@react-navigation/native';
import type { LoginResult, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { passkeyChallengeIsDue } from '#/features/auth/core/passkeyChallengeIsDue';
import { authSessionOpened } from '#/features/auth/utils/navigation/authSessionOpened';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';

/** The second factors that the account takes; at least one. */
export type TwoFactorAuthParams = { hasTotp: boolean; challenge?: PasskeyChallenge };

function openTwoFactorAuth(
  navigation: Pick<StackNavigation, 'dispatch'>,
  params: TwoFactorAuthParams,
): void {
  navigation.dispatch((state: StackNavigationState<ParamListBase>) => {
    // A confirmed device needs no way back to its confirmation.
    const isAfterDevice = state.routes[state.index]?.name === 'DeviceVerifyAuth';
    return (isAfterDevice ? StackActions.replace : StackActions.push)('TwoFactorAuth', params);
  });
}

/** Leads to what the exchange still asks for, or to the end of the sign-in. */
export async function authLoginContinue(
  { device_verify, two_fa, passkeys }: LoginResult,
  navigation: Pick<StackNavigation, 'dispatch' | 'isFocused' | 'navigate'>,
): Promise<void> {
  const challenge = passkeyChallengeIsDue(passkeys) ? passkeys : undefined;
  const isStepDue = device_verify || two_fa || challenge;
  // Whoever has left the sign-in meanwhile isn't taken back to it.
  if (isStepDue && !navigation.isFocused()) return;
  if (device_verify) {
    navigation.navigate('DeviceVerifyAuth');
  } else if (two_fa || challenge) {
    openTwoFactorAuth(navigation, { hasTotp: !!two_fa, challenge } satisfies TwoFactorAuthParams);
  } else {
    await authSessionOpened(navigation);
  }
}
