import type { AffiliateOffer } from '#/features/auth/core/api/authContract';

const OFFERS: Record<string, AffiliateOffer> = {
  cryptoanna: { name: 'Crypto Anna', feeDiscount: '20', discountDays: 30 },
  blockweekly: { name: 'Block Weekly', feeDiscount: '10', discountDays: 90 },
};

/** Referral codes that belong to affiliates. */
const OF_AFFILIATES: Record<string, string> = { ANNA2026: 'cryptoanna' };
const OF_USERS = new Set(['ALEX24', 'MARTA7']);

/** The code with which an ordinary account invites. */
export function referralCodeMake(accountId: number): string {
  return `KV${String(accountId).padStart(6, '0')}`;
}

/** What an affiliate's code offers; nothing when nobody has it. */
export function affiliateOffer(code: unknown): AffiliateOffer | undefined {
  return Object.hasOwn(OFFERS, String(code)) ? OFFERS[String(code)] : undefined;
}

/** Who invites with a referral code: an affiliate or, with `null`, another user. */
export function referralOffer(code: unknown): AffiliateOffer | null | undefined {
  const name = String(code);
  if (Object.hasOwn(OF_AFFILIATES, name)) return affiliateOffer(OF_AFFILIATES[name]);
  return OF_USERS.has(name) || /^KV\d{6,}$/.test(name) ? null : undefined;
}
