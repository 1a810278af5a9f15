import { apiOutcomeIsUnknown } from '#/shared/api/core/error/apiError';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { totpToggleMutation } from '../core/api/totp';
import type { TwoFaPayload } from '../core/TwoFaPayload';

async function totpIsOn(): Promise<boolean | undefined> {
  return (await queryFetch(apiSettingsQuery())).user?.isTwoFactorEnabled;
}

type Proof = {
  /** Of the new key, when codes are turned on. */
  totp?: string;
  twoFa: TwoFaPayload | null;
};

/**
 * Turns the codes of the authenticator app on or off. The request only flips them, so it is sent after
 * reading them, and what became of a lost answer is read, too. False when there was nothing to turn:
 * another phone, or an earlier try, has done it.
 */
export async function totpTurn(isOn: boolean, proof: Proof): Promise<boolean> {
  const wasOn = await totpIsOn();
  if (wasOn === isOn) return false;
  try {
    await mutationExecute(totpToggleMutation(), proof);
  } catch (error) {
    if (!apiOutcomeIsUnknown(error)) throw error;
    if ((await totpIsOn().catch(() => undefined)) !== isOn) throw error;
  }
  return true;
}
