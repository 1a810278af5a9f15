import { useEffect, useRef } from 'react';
import type { PasskeyAssertion, PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { twoFaErrorIsUnsent } from '#/features/twoFa/utils/perform/twoFaErrors';
import { TwoFaModule } from '#/platform/TwoFaModule';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { isApiError } from '#/shared/api/core/error/apiError';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { useNavigationIsTransitioned } from '#/shared/navigation/core/useNavigationIsTransitioned';
import { usePasskeyAuthenticate } from './usePasskeyAuthenticate';

type LoginPasskey = {
  /** The first, if the sign-in was answered with one. */
  challenge: PasskeyChallenge | undefined;
  /** Whether the account has a passkey. */
  isDue: boolean;
  onPasskey: (passkey: PasskeyAssertion) => Promise<void>;
  /** When the exchange gives no new challenge. */
  onRefused: (error: unknown) => Promise<void>;
};

/**
 * Asks for the passkey of a sign-in: by itself as soon as the screen stands, and again whenever the
 * user wants to (`passkeyAsk`), until `passkeyDrop` says that a code takes its place.
 */
export function useLoginPasskey({ challenge, isDue, onPasskey, onRefused }: LoginPasskey): {
  passkeyAsk: () => Promise<void>;
  passkeyDrop: () => void;
} {
  const { handleLoginPasskeyAuthenticate, handlePasskeyAuthenticate } = usePasskeyAuthenticate();
  const isTransitioned = useNavigationIsTransitioned();
  /** It counts once, but not before the exchange has heard its answer. */
  const unanswered = useRef(challenge);
  const isAsked = useRef(false);

  const passkeyAsk = async () => {
    isAsked.current = true;
    const answer = unanswered.current
      ? handleLoginPasskeyAuthenticate(unanswered.current)
      : handlePasskeyAuthenticate();
    const passkey = await answer.catch(async ({ cause }: Error) => {
      // The user has been told of everything but a lost connection.
      if (isApiError(cause)) await onRefused(cause);
      else if (cause instanceof HttpError) actionErrorReport(cause);
      return null;
    });
    if (!passkey) return;
    try {
      await onPasskey(passkey);
    } catch (error) {
      if (!twoFaErrorIsUnsent(error)) unanswered.current = undefined;
      actionErrorReport(error);
    }
  };

  const passkeyDrop = () => {
    isAsked.current = true;
    TwoFaModule.promptClose();
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: it asks by itself only once.
  useEffect(() => {
    const ask = () => {
      if (isTransitioned.get() && isDue && !isAsked.current) void passkeyAsk();
    };
    ask();
    return isTransitioned.listen(ask);
  }, [isTransitioned]);

  useEffect(() => TwoFaModule.promptClose, []);

  return { passkeyAsk, passkeyDrop };
}
