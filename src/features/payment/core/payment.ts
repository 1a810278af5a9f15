import { urlParse } from '#/shared/navigation/links/urlParse';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { GooglePayBillingAddress } from './googlePay';

/** What a dismissed payment sheet fails with. */
export const PlatformPayDepositError = { CancelledByUser: 'cancelledByUser' } as const;
export type PlatformPayDepositError = EnumValue<typeof PlatformPayDepositError>;

export type PlatformPayBeneficiary = {
  deviceSessionId?: string;
  googlePay?: {
    billing?: GooglePayBillingAddress;
    message: string;
    signature: string;
    version: string;
  };
};

/** What a payment request says about who pays. */
export type PaymentBeneficiary = PlatformPayBeneficiary & { cardToken?: string };

/**
 * With `needRedirect`, the user finishes the payment on the bank's page at `action`. An answer without it
 * doesn't tell whether there is such a page.
 */
export type PaymentRedirect = { needRedirect?: boolean; action?: string | null };

/**
 * Whether the bank has handed the user back. A bank's own address often carries the site's, and a
 * bank's page may lie on the site itself.
 */
export function bankPageIsLeft(url: string, action: string, site: string): boolean {
  const arrived = urlParse(url);
  const first = urlParse(action);
  if (!arrived || !first) return false;
  const isFirstPage = arrived.origin === first.origin && arrived.pathname === first.pathname;
  return arrived.origin === new URL(site).origin && !isFirstPage;
}
