import { DatabaseSilence } from '#/platform/database';
import { siteStorage } from '#/platform/siteStorage';
import { PIN_COUNT_KEY, PIN_KEY } from '#/shared/other/core/constants/appConstants';
import { keychain } from '#/shared/other/utils/storage/keychain';
import { storage } from '#/shared/other/utils/storage/storage';
import { type AuthPinRecord, AuthPinState } from './AuthPinRecord';

/**
 * Says outside the secure storage that there is a PIN, and since when. A browser may throw the secure
 * storage away when the phone is full, and keep the session: without this mark the app would open
 * unlocked. Other windows of the app learn from it that the PIN has changed.
 */
export const AUTH_PIN_MARK_KEY = 'authPin.isSet';

/** A count that the phone hasn't taken yet. It counts all the same, or a full phone would give free attempts. */
let countUnsaved: number | undefined;

/** Sixteen bytes, as `encrypt` writes them. */
const PIN_FORM = /^\d{1,3}(,\d{1,3}){15}$/;

/**
 * An entry that this phone didn't encrypt reads as an empty text. Other failures may pass, and lock
 * the app until then; but where no PIN was ever set, a browser that keeps nothing locks nobody out.
 */
async function secretRead(key: string): Promise<string | undefined> {
  try {
    const entry = await keychain.get(key);
    return entry ? entry.password : undefined;
  } catch (error) {
    if (error instanceof Error && error.name === 'OperationError') return '';
    // A full phone may not have taken the mark of a PIN that it merely doesn't give out now.
    const isMarkLost = error instanceof DatabaseSilence && siteStorage.isRefused();
    if (!storage.getString(AUTH_PIN_MARK_KEY) && !isMarkLost) return undefined;
    throw error;
  }
}

export async function authPinRead(): Promise<AuthPinRecord> {
  const pin = await secretRead(PIN_KEY);
  if (pin === undefined && !storage.getString(AUTH_PIN_MARK_KEY))
    return { state: AuthPinState.Absent };
  return pin && PIN_FORM.test(pin)
    ? { state: AuthPinState.Present, pin }
    : { state: AuthPinState.Tampered };
}

export async function authPinWrite(pin: string | undefined): Promise<AuthPinRecord> {
  if (pin === undefined) {
    try {
      await keychain.delete(PIN_KEY);
    } finally {
      // What can't be deleted may not be readable either, and would lock out whoever signs in next.
      storage.remove(AUTH_PIN_MARK_KEY);
    }
    return { state: AuthPinState.Absent };
  }
  await keychain.set(PIN_KEY, pin);
  storage.set(AUTH_PIN_MARK_KEY, Date.now());
  return { state: AuthPinState.Present, pin };
}

/** A damaged count gives no new attempts: they count as used up. */
export async function authPinCountRead(): Promise<number | null> {
  if (countUnsaved !== undefined) return countUnsaved;
  const text = await secretRead(PIN_COUNT_KEY);
  if (text === undefined) return null;
  return /^\d$/.test(text) ? Number(text) : Number.POSITIVE_INFINITY;
}

export async function authPinCountWrite(count: number | undefined): Promise<void> {
  countUnsaved = count;
  if (count === undefined) await keychain.delete(PIN_COUNT_KEY);
  else await keychain.set(PIN_COUNT_KEY, String(count));
  countUnsaved = undefined;
}
