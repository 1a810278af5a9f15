import {
  type ParamListBase,
  StackActions,
  type StackNavigationState,
} from '@react-navigation/native';
import type { LoginResult, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { passkeyChallengeIsDue } from '#/features/auth/core/passkeyChallengeIsDue';
import { authSessionOpened } from '#/features/auth/utils/navigation/authSessionOpened';
import { apiAnswerIsLost, apiErrorIsGuest } from '#/shared/api/core/error/apiError';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { apiSessionInvalidate } from '#/shared/api/core/session/apiSessionChange';
import type { StackNavigation } from '#/shared/navigation/core/StackScreenOptions';
import { authSessionRecover } from './authSessionRecover';

/** What a sign-in asked for beside the device. */
export type DeviceVerifyAuthParams = Pick<LoginResult, 'passkeys' | 'two_fa'>;

/** What the account takes: a code, a passkey, or both. The passkey's challenge may still have to be asked for. */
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

/** An earlier code had no answer, or was refused as if the exchange knew nothing of the sign-in. */
let isDoubtful = false;

/** Leads to what the exchange still asks for, or to the end of the sign-in. An empty answer asks for nothing. */
export async function authLoginContinue(
  result: LoginResult | null | undefined,
  navigation: Pick<StackNavigation, 'dispatch' | 'isFocused' | 'navigate'>,
): Promise<void> {
  isDoubtful = false;
  const { device_verify, two_fa, passkeys } = result ?? {};
  const challenge = passkeyChallengeIsDue(passkeys) ? passkeys : undefined;
  // An empty record asks for a passkey, too, unless the session is open.
  const isStepDue =
    device_verify || two_fa || challenge || (passkeys && !(await apiSessionInvalidate()));
  // Whoever has left the sign-in meanwhile isn't taken back to it.
  if (isStepDue && !navigation.isFocused()) return;
  if (device_verify) {
    navigation.navigate('DeviceVerifyAuth', { passkeys, two_fa });
  } else if (isStepDue) {
    openTwoFactorAuth(navigation, { hasTotp: !!two_fa, challenge } satisfies TwoFactorAuthParams);
  } else {
    await authSessionOpened(navigation);
  }
}

/** What is due once the device is confirmed: the exchange needn't say again what it `asked` for before. */
export function authDueAfterDevice(
  answer: LoginResult,
  asked: DeviceVerifyAuthParams,
): DeviceVerifyAuthParams {
  if (isLoggedIn()) return {};
  const { passkeys, two_fa } = answer;
  return {
    passkeys: passkeyChallengeIsDue(passkeys) ? passkeys : asked.passkeys,
    two_fa: two_fa || asked.two_fa,
  };
}

/**
 * The same after a step that counts once, such as a code. When the exchange knows nothing of the sign-in
 * any more, as after a code whose answer was lost, it begins anew with the password. Some refuse a wrong
 * code in the same way: the first time the user may try again.
 */
export async function authLoginStepContinue(
  step: Promise<LoginResult | null>,
  navigation: Pick<StackNavigation, 'dispatch' | 'goBack' | 'isFocused' | 'navigate'>,
): Promise<void> {
  try {
    await authLoginContinue(await step.catch(authSessionRecover), navigation);
  } catch (error) {
    const isForgotten = apiErrorIsGuest(error) && isDoubtful;
    if (isForgotten && navigation.isFocused()) navigation.goBack();
    isDoubtful = !isForgotten && (apiErrorIsGuest(error) || apiAnswerIsLost(error));
    throw error;
  }
}
