/*
 * Builds the one wallet kit that the feature shares, for two chains. It is made when the module is
 * first imported, so the environment values are read then and not again.
 */
import { walletKitMake } from '#/platform/wallet';
import { envRegion } from '#/shared/env/utils/envRegion';
import { envServer } from '#/shared/env/utils/envServer';
import { envBundleId, envTestWalletUrl } from '#/shared/env/utils/envServices';

const CHAIN_ETHEREUM = 1;
const CHAIN_OSTRALIS = 1875;

const walletConnectMetadata = {
  name: 'Korvex',
  description: 'Buy, trade and hold crypto',
  icons: [`${envRegion().cdnUrl}/static/img/header/logo.svg`],
  url: envServer().frontend,
  redirect: { native: envBundleId(), universal: envServer().frontend },
};

export const appKit = walletKitMake({
  chainIds: [CHAIN_ETHEREUM, CHAIN_OSTRALIS],
  metadata: walletConnectMetadata,
  storageId: 'web3.appkit',
  testWalletUrl: envTestWalletUrl(),
});
