let seen: string | null = null;

/** The user has answered this affiliate's offer; the next screen of the sign-up needn't repeat it. */
export function affiliateOfferMarkSeen(code: string | null): void {
  seen = code;
}

/** Whether the offer was marked. The mark holds once. */
export function affiliateOfferTakeSeen(code: string): boolean {
  const wasSeen = seen === code;
  seen = null;
  return wasSeen;
}
