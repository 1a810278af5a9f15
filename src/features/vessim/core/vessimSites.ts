import { envRegion } from '#/shared/env/utils/envRegion';

const VESSIM_CONTRACT = '0x0000000000000000000000000000000000002000';
const REWARDS_CONTRACT = '0x0000000000000000000000000000000000001001';

export const VESSIM_CREATE_TERMS_PATH = '/terms/kx-vessim';

const explorerPage = (address: string) =>
  `${envRegion().sites.ostralisExplorer}/address/${address}`;

export const vessimNetworkLink = () => `${envRegion().sites.ostralis}/vessim`;
export const vessimSmartContractLink = () => explorerPage(VESSIM_CONTRACT);

/** The explorer's page on which a wallet claims the rewards, with the call filled in. */
export function vessimStatisticsClaimUrl(argument: string): string {
  const call = `method=claim&args=${encodeURIComponent(argument)}`;
  return `${explorerPage(REWARDS_CONTRACT)}?tab=write_contract&${call}#claim`;
}
