/** The user's last word on the evaluation of their cash balance. */
export type AccountCashBalanceConsent = {
  accepted: boolean;
  /** Of the document that they read. */
  version: number;
};

/** What the content service says of a document. */
export type ContentVersion = { version?: number | string | null };

/** Nothing where the service names no version that is a number. */
export function contentVersionNumber({ version }: ContentVersion): number | undefined {
  const number = String(version ?? '').trim() === '' ? Number.NaN : Number(version);
  return Number.isFinite(number) ? number : undefined;
}

/** Whether the user has yet to decide on the current document. Declining is a decision too. */
export function accountCashBalanceDecisionIsDue(
  consent: AccountCashBalanceConsent | null,
  content: ContentVersion,
): boolean {
  if (!consent) return true;
  const version = contentVersionNumber(content);
  return version != null && version > consent.version;
}
