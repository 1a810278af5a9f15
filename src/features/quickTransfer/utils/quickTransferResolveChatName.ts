import { dateToSeconds } from '#/shared/time/date';
import { dateNow } from '#/shared/time/dateNow';
import type { QuickTransferChatRecord, QuickTransferShakeUser } from '../core/quickTransferRecords';

const TEN_DAYS_SECONDS = 864_000;

/** A name that was taken back may be left as an empty one. */
export function quickTransferResolveChatName(chat: QuickTransferChatRecord): string {
  return chat.chatName || chat.nickname;
}

export function quickTransferShakeUserChatName(user: QuickTransferShakeUser): string {
  return user.chatName || user.userName;
}

export function addOpacityToHex(hex: string, opacity: number): string {
  const digits = hex.replace(/^#/, '');
  const alpha = Math.round(opacity * 255)
    .toString(16)
    .toUpperCase()
    .padStart(2, '0');
  return `#${digits.length === 3 ? digits.replace(/./g, '$&$&') : digits}${alpha}`;
}

/** Despite its name, true for RECENT times: ten days ago or later. */
export function isTimestampOlderThanTenDays(seconds: number | null | undefined): boolean {
  return seconds ? dateToSeconds(dateNow()) - seconds <= TEN_DAYS_SECONDS : false;
}

// Not used yet: for lists that order payment providers by currency.
/** The labels of each currency, which is what stands before the first "_" of a provider's name. */
export function paymentProvidersByCurrency(
  providers: readonly { name: string; label: string }[],
): [currency: string, labels: string[]][] {
  const labels = new Map<string, Set<string>>();
  for (const { label, name } of providers) {
    const [currency] = name.split('_');
    if (currency) labels.set(currency, (labels.get(currency) ?? new Set<string>()).add(label));
  }
  return [...labels].map(([currency, each]) => [currency, [...each]]);
}

/** The one nickname of the form "name#1234" in a pasted text; null for none or several. */
export function quickTransferExtractNickname(text: string, separator?: string): string | null {
  if (!separator) throw new Error('quickTransferExtractNickname: empty nickname separator');
  const literal = separator.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
  const found = text.trim().match(new RegExp(`\\b\\w{3,30}${literal}\\d{4}\\b`, 'g'));
  return found?.length === 1 ? found[0] : null;
}
