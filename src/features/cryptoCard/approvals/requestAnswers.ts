/*
 * Tells from a request's code which provider it belongs to, then turns that provider and the
 * holder's answer into the status to report.
 */
import {
  CryptoCard3DSStatus,
  CryptoCardAccountProvider,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { CryptoCard3DSRequest } from '../core/api/cryptoCard3DS';

const { Brenholt, Wallester } = CryptoCardAccountProvider;

export function cryptoCard3DSIntoProvider({
  code,
}: CryptoCard3DSRequest): CryptoCardAccountProvider {
  // A test of truthiness: an empty code counts as none, just like a missing one.
  return code ? Brenholt : Wallester;
}

/** A request with a code is decided at the shop; either answer only says so. */
export function cryptoCard3DSStatusApprove(
  provider: CryptoCardAccountProvider,
): CryptoCard3DSStatus {
  return provider === Brenholt ? CryptoCard3DSStatus.ExternalSite : CryptoCard3DSStatus.Approved;
}

export function cryptoCard3DSStatusReject(
  provider: CryptoCardAccountProvider,
): CryptoCard3DSStatus {
  return provider === Brenholt ? CryptoCard3DSStatus.ExternalSite : CryptoCard3DSStatus.Rejected;
}
