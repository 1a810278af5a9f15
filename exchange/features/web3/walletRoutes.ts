/*
 * Links a wallet address to an account and unlinks it again. The client fetches a challenge for an
 * address and a purpose, signs it and posts the proof; the proven address then waits in memory
 * until the second factor confirms it and it moves into the linked wallets. The check registered
 * for this confirmation type accepts only the address that waits for that account.
 */
import { Web3ChallengeType } from '#/features/web3/core/Web3ChallengeType';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { ConfirmedActions } from '../../server/confirmedActions';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { addressChecksum, Wallets } from './Wallets';

const PATH = '/v2/settings/web3/auth';
const CONFIRMATION_TYPE = 'link-wallet';

export function walletRoutes(routes: Routes, exchange: Exchange) {
  const { get, patch, post } = routes;
  const wallets = exchange.product(Wallets);
  /** Signed for, and waiting for the second factor. */
  const offered = new Map<Account, string>();

  get('/v2/web3/auth/challenge', async ({ account, query: { address = '', type } }) => {
    const purpose =
      [Web3ChallengeType.Setup, Web3ChallengeType.Vessim].find((each) => each === type) ??
      failField('type', 'Unknown purpose');
    // A missing address has become an empty string by now and fails here too, so only "0x" with
    // exactly 40 hex digits goes on to the checksum.
    if (!/^0x[\da-fA-F]{40}$/.test(address)) failField('address', 'This is not an address');
    const challenge = wallets.challengeMake(account, await addressChecksum(address), purpose);
    return { data: { challenge } };
  });

  post(PATH, async ({ account, body }) => {
    if (wallets.linked.has(account)) fail(409, 'Unlink your current wallet first');
    const { address, spend } = await wallets.proofRead(account, Web3ChallengeType.Setup, body);
    spend();
    // One address waits per account: signing with another wallet replaces the earlier one.
    offered.set(account, address);
    return { data: { type: CONFIRMATION_TYPE } };
  });

  exchange.product(ConfirmedActions).checkWith(CONFIRMATION_TYPE, (account, address) => {
    if (offered.get(account) !== address) fail(404, 'Sign with this wallet first');
    wallets.freeRequire(account, address);
  });

  patch('/v2/settings/web3/auth/:address', async (call) => {
    const { account, params } = call;
    const { address } = params;
    const purpose = { type: CONFIRMATION_TYPE, typeId: address };
    await twoFaConfirm(call, exchange, 'factorAndEmail', purpose);
    // Other requests can run while the confirmation is awaited, so the address is checked again
    // right before it is linked.
    wallets.freeRequire(account, address);
    offered.delete(account);
    wallets.linked.set(account, address);
  });

  routes.delete(PATH, async (call) => {
    if (!wallets.linked.has(call.account)) fail(404, 'No wallet is linked');
    await twoFaConfirm(call, exchange, 'factor');
    wallets.linked.delete(call.account);
  });
}
