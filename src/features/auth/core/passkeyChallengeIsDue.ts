import type { LoginResult, PasskeyChallenge } from '#/features/auth/core/api/authContract';

/** Whether there is anything to sign: an empty record asks for nothing. */
export function passkeyChallengeIsDue(
  challenge: LoginResult['passkeys'],
): challenge is PasskeyChallenge {
  return !!challenge && Object.keys(challenge).length > 0;
}
