import { Network, validate } from 'bitcoin-address-validation';

/** Whether rewards can be sent there: a Bitcoin address of the main network, with a right checksum. */
export function miningPoolAddressIsValid(address: string): boolean {
  return validate(address, Network.mainnet);
}
