import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { modalPresent } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { InfoModal } from '#/shared/other/components/modal/InfoModal';

/** The two ways in which funds cross the border of the exchange. */
export type AssetOperation = 'deposit' | 'withdraw';

/** While the user isn't known, nothing is restricted. */
export function assetIsRestricted(
  user: ApiUser | null | undefined,
  operation: AssetOperation,
  ticker: string,
): boolean {
  return user?.restrictedAssets?.[operation]?.includes(ticker) ?? false;
}

export function restrictedAssetModalPresent(operation: AssetOperation, ticker: string): void {
  void modalPresent(InfoModal, {
    title: t(`restrictedAsset.${operation}.title`, { ticker }),
    description: t(`restrictedAsset.${operation}.description`),
  });
}
