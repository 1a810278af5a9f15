/*
 * Decides where a press on deposit leads: to the choice of a currency, to a modal about a
 * restricted asset, or to the deposit screen of the ticker. The click is captured only on the last
 * of these ways, just before the navigation, so the other two presses aren't counted. The whole
 * decision runs inside useLoggedInCallback.
 */
import {
  assetIsRestricted,
  restrictedAssetModalPresent,
} from '#/features/balance/components/restricted/restrictedAsset';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { kycAccountStatus } from '#/features/kyc/core/kycTier';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { depositCaptureClicked } from './analytics/depositCapture';

/** The way into a deposit; without a ticker the user chooses the currency first. */
export function useDepositNavigation() {
  const navigation = useNavigation();
  const user = useUser().data;
  const kycStatus = useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus }).data;

  const handlePress = useLoggedInCallback((ticker?: string) => {
    if (!ticker) {
      navigation.navigate('DepositSelect');
    } else if (assetIsRestricted(user, 'deposit', ticker)) {
      restrictedAssetModalPresent('deposit', ticker);
    } else {
      // The user may still be undefined here; both flags are then undefined, and the capture sends
      // them as null.
      const { isPasskeyEnabled, isTwoFactorEnabled } = user ?? {};
      depositCaptureClicked({ isPasskeyEnabled, isTwoFactorEnabled, kycStatus, ticker });
      navigation.navigate('Deposit', { ticker });
    }
  });
  return { handlePress };
}
