import type { PasskeyChallenge } from '#/features/auth/core/api/authContract';
import { TwoFaUnsentModal } from '#/features/twoFa/components/TwoFaUnsentModal';
import { type TwoFaPayload, TwoFaPayloadKind } from '#/features/twoFa/core/TwoFaPayload';
import { actionStep } from '#/shared/action/actionStep';
import { httpAsk } from '#/shared/api/core/http/httpAsk';
import { keyboardDismissAndWait, modalPresent } from '#/shared/designSystem';
import { type PasskeyOptions, passkeyAuthenticate } from '../passkey/passkeyAuthenticate';
import { twoFaErrorIsUnsent } from './twoFaErrors';
import { twoFaPerformInModal } from './twoFaPerformInModal';
import type { TwoFaOperation } from './twoFaPerformTypes';

/** Asks for a challenge, which a passkey can answer once. */
function passkeyAuthenticationStart(): Promise<PasskeyChallenge> {
  const url = { path: '/v2/settings/passkeys/authentication/start' };
  return httpAsk({ method: 'POST', url, body: {} }, ['challenge']);
}

/** Fetches a challenge while the keyboard leaves, which would lie over the phone's prompt. */
export async function twoFaPasskeyPromptFetch(): Promise<PasskeyChallenge> {
  const keyboard = keyboardDismissAndWait();
  const challenge = await actionStep(passkeyAuthenticationStart());
  await keyboard;
  return challenge;
}

/** What a passkey has signed counts until the exchange hears of it: nobody has to confirm it again. */
async function proofSend<Result>(
  operation: TwoFaOperation<Result>,
  proof: TwoFaPayload,
): Promise<Result> {
  try {
    return await operation(proof);
  } catch (error) {
    if (!twoFaErrorIsUnsent(error)) throw error;
    return twoFaPerformInModal((attempt) =>
      modalPresent(TwoFaUnsentModal, { onSubmit: () => attempt(() => operation(proof)) }),
    );
  }
}

export async function twoFaPerformWithPasskeyPrompt<Result>(
  operation: TwoFaOperation<Result>,
  challenge: PasskeyChallenge,
  options?: PasskeyOptions,
): Promise<Result> {
  const passkey = await passkeyAuthenticate(challenge, options);
  return proofSend(operation, {
    kind: TwoFaPayloadKind.Passkey,
    passkey,
    rpId: challenge.rpId,
  });
}

/** Asks for a passkey and nothing else. */
export async function twoFaPerformWithPasskey<Result>(
  operation: TwoFaOperation<Result>,
  options?: PasskeyOptions,
): Promise<Result> {
  return twoFaPerformWithPasskeyPrompt(operation, await twoFaPasskeyPromptFetch(), options);
}
