type GooglePayProvisioningTokenStatus =
  'Active' | 'NeedsIdentityVerification' | 'Pending' | 'Suspended' | 'Untokenized';

type Token =
  { found: false } | { found: true; status: GooglePayProvisioningTokenStatus; id: string };

/** The phone's wallet. */
export const GooglePayProvisioningModule = {
  /** The wallet's token of the card that ends in these digits. A browser can't ask the wallet. */
  async tokenStatusGet(_lastDigits: string): Promise<Token> {
    return { found: false };
  },
};
