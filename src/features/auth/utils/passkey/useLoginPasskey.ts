import { useEffect, useRef } from 'react';
import type { PasskeyAssertion, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { useNavigationIsTransitioned } from '#/shared/navigation/core/useNavigationIsTransitioned';
import { usePasskeyAuthenticate } from './usePasskeyAuthenticate';

/**
 * Asks for the passkey of a sign-in: by itself as soon as the screen stands, and again whenever the
 * user wants to (`passkeyAsk`), until `passkeyDrop` says that a code takes its place.
 */
export function useLoginPasskey(
  challenge: PasskeyChallenge | undefined,
  onPasskey: (passkey: PasskeyAssertion) => Promise<void>,
): { passkeyAsk: () => Promise<void>; passkeyDrop: () => void } {
  const { handleLoginPasskeyAuthenticate, handlePasskeyAuthenticate } = usePasskeyAuthenticate();
  const isTransitioned = useNavigationIsTransitioned();
  const isChallengeUsed = useRef(false);

  const passkeyAsk = async () => {
    // A challenge counts once, also when the user closed the prompt.
    const isFirst = challenge && !isChallengeUsed.current;
    isChallengeUsed.current = true;
    const answer = isFirst
      ? handleLoginPasskeyAuthenticate(challenge)
      : handlePasskeyAuthenticate();
    const passkey = await answer.catch(({ cause }: Error) => {
      // The user has been told of everything but a lost connection.
      if (cause instanceof HttpError && !isApiError(cause)) actionErrorReport(cause);
      return null;
    });
    if (passkey) await onPasskey(passkey).catch(actionErrorReport);
  };

  const passkeyDrop = () => {
    isChallengeUsed.current = true;
    TwoFaModule.promptClose();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: it asks by itself only once.
  useEffect(() => {
    const ask = () => {
      if (isTransitioned.get() && challenge && !isChallengeUsed.current) void passkeyAsk();
    };
    ask();
    return isTransitioned.listen(ask);
  }, [isTransitioned]);

  useEffect(() => TwoFaModule.promptClose, []);

  return { passkeyAsk, passkeyDrop };
}
