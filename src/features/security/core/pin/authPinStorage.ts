import { PIN_COUNT_KEY, PIN_KEY } from '#/shared/other/core/constants/appConstants';
import { keychain } from '#/shared/other/utils/storage/keychain';
import { storage } from '#/shared/other/utils/storage/storage';
import { type AuthPinRecord, AuthPinState } from './AuthPinRecord';

/**
 * Says outside the secure storage that there is a PIN. A browser may throw the secure storage away
 * when the phone is full, and keep the session: without this mark the app would open unlocked.
 */
const MARK_KEY = 'authPin.isSet';

/** Sixteen bytes, as `encrypt` writes them. */
const PIN_FORM = /^\d{1,3}(,\d{1,3}){15}$/;

/** An entry that this phone didn't encrypt reads as an empty text. Other failures may pass. */
async function secretRead(key: string): Promise<string | undefined> {
  try {
    const entry = await keychain.get(key);
    return entry ? entry.password : undefined;
  } catch (error) {
    if (error instanceof Error && error.name === 'OperationError') return '';
    throw error;
  }
}

export async function authPinRead(): Promise<AuthPinRecord> {
  const pin = await secretRead(PIN_KEY);
  if (pin === undefined && !storage.getString(MARK_KEY)) return { state: AuthPinState.Absent };
  return pin && PIN_FORM.test(pin)
    ? { state: AuthPinState.Present, pin }
    : { state: AuthPinState.Tampered };
}

export async function authPinWrite(pin: string | undefined): Promise<AuthPinRecord> {
  if (pin === undefined) {
    await keychain.delete(PIN_KEY);
    storage.remove(MARK_KEY);
    return { state: AuthPinState.Absent };
  }
  await keychain.set(PIN_KEY, pin);
  storage.set(MARK_KEY, 'true');
  return { state: AuthPinState.Present, pin };
}

/** A damaged count gives no new attempts: they count as used up. */
export async function authPinCountRead(): Promise<number | null> {
  const text = await secretRead(PIN_COUNT_KEY);
  if (text === undefined) return null;
  return /^\d$/.test(text) ? Number(text) : Number.POSITIVE_INFINITY;
}

export async function authPinCountWrite(count: number | undefined): Promise<void> {
  if (count === undefined) await keychain.delete(PIN_COUNT_KEY);
  else await keychain.set(PIN_COUNT_KEY, String(count));
}
