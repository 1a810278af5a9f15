/** @jest-environment node */
// Compiled now, so that the first test's time isn't spent on it.
import 'ox/Secp256k1';
import { MINUTE, SECOND } from '../../engine/clock';
import { testExchangeStart } from '../../testExchange';
import { TestWallet } from './testWallet';
import { Vessims } from './Vessims';
import { addressChecksum } from './Wallets';

const VESSIM = '/v2/kx-vessim';
const LINK = '/v2/settings/web3/auth';
const STATS = '/internal/vessim-stats';

async function start() {
  const tools = await testExchangeStart('totp@korvex.test');
  const { control, exchange, me } = tools;
  const wallet = exchange.product(TestWallet);
  const [first, second] = (await wallet.addresses()) as [string, string];
  // The challenge names the first address whoever signs, so passing the second one as signer gives
  // a signature that doesn't fit its challenge.
  const proofMake = async (type: string, { signer = first, user = me } = {}) => {
    const answer = await user.get(`/v2/web3/auth/challenge?address=${first}&type=${type}`);
    const { challenge } = answer.data;
    // The wallet takes the message as hex of its UTF-8 bytes: "hi" would go in as 0x6869.
    const signature = await wallet.sign(signer, `0x${Buffer.from(challenge).toString('hex')}`);
    return { challenge, signature };
  };
  // Long enough for the authenticator app to show another code, too.
  const recorded = () => control('clock', { advance: 30 * SECOND });
  return { ...tools, address: await addressChecksum(first), proofMake, recorded, second };
}

test('a challenge serves once, for five minutes, one account, one address and one purpose', async () => {
  const { control, me, proofMake, second, signIn } = await start();
  const other = await signIn('ann@korvex.test', {});
  const late = await proofMake('setup');
  // The late challenge is exactly five minutes old from here on, and that already counts as
  // expired. The good one is made afterwards, so that it is still fresh below.
  await control('clock', { advance: 5 * MINUTE });
  const good = await proofMake('setup');
  // Each entry breaks one rule: the signer, the account, the purpose, and last the signature
  // itself.
  for (const proof of [
    await proofMake('setup', { signer: second }),
    await proofMake('setup', { user: other }),
    await proofMake('assign_vessim_address'),
    { ...good, signature: '0x12' },
  ]) {
    expect((await me.post(LINK, proof)).status).toBe(422);
  }
  expect((await me.post(LINK, late)).status).toBe(422);
  // The loop has already sent this challenge with a broken signature, so success here also shows
  // that a failed try doesn't use a challenge up. The repeat below fails because this success
  // does.
  expect((await me.post(LINK, good)).status).toBe(200);
  expect((await me.post(LINK, good)).status).toBe(422);
});

test('a Vessim takes one change at a time, and a wrong code costs no new signature', async () => {
  const { address, me, proofMake, recorded, signIn } = await start();
  const vessim = async () => (await me.get(VESSIM)).data.vessim;
  await me.post(VESSIM, { hideHold: false });
  // The new Vessim stays null until the clock moves on, and a second request in that time is
  // refused with 409.
  expect(await vessim()).toBeNull();
  expect((await me.post(VESSIM, { hideHold: false })).status).toBe(409);
  await recorded();
  const { address: primary } = await vessim();

  const proof = await proofMake('assign_vessim_address');
  expect((await me.post(`${VESSIM}/address`, { ...proof, totp: '0' })).status).toBe(422);
  // The same proof goes out again with proper codes, so the refusal above must not have spent it.
  await me.post(`${VESSIM}/address`, { ...proof, ...(await me.codes()) });
  const user = await signIn('ann@korvex.test', {});
  // The address is still being added to the first account's Vessim here, yet another account can't
  // link it any more, even with a valid signature of its own.
  expect((await user.post(LINK, await proofMake('setup', { user }))).status).toBe(409);
  await recorded();

  expect((await me.post(`${VESSIM}/primary`, { address })).status).toBe(422);
  await me.post(`${VESSIM}/primary`, { address, ...(await me.codes()) });
  await recorded();
  // The two addresses change places: the former primary one moves into the list of the others.
  expect(await vessim()).toMatchObject({ address, addresses: [primary] });
});

test('a hidden hold is told to nobody but its owner', async () => {
  const { control, guest, me } = await testExchangeStart();
  const isListed = async () =>
    Object.values<{ vessimId?: number }>(await guest.get(`${STATS}/leaderboard`)).some(
      ({ vessimId }) => vessimId === 42,
    );
  expect(await isListed()).toBe(true);
  await me.post(`${VESSIM}/hide-hold`, { hideHold: true });
  // The leaderboard is asked again only after three seconds on the test clock, when the change has
  // to show.
  await control('clock', { advance: 3 * SECOND });
  expect(await isListed()).toBe(false);
  expect((await guest.get(`${STATS}/vessim/42`)).status).toBe(404);
  expect(await me.get(`${STATS}/vessim/42`)).toMatchObject({ holdLevel: 1 });
});

test('a full Vessim takes no sixth address until one is removed', async () => {
  const { address, exchange, me, proofMake, recorded } = await start();
  const { addresses } = exchange.product(Vessims).create(me.account, '0xA', false);
  // Pushing into the array that create returned fills the stored Vessim directly. With 0xA as the
  // primary address and four others it holds five.
  addresses.push('0xB', '0xC', '0xD', '0xE');
  const proof = await proofMake('assign_vessim_address');
  const add = async () => me.post(`${VESSIM}/address`, { ...proof, ...(await me.codes()) });
  const remove = async (each: string) =>
    me.delete(`${VESSIM}/address`, { address: each, ...(await me.codes()) });
  expect((await add()).status).toBe(409);
  // The primary address isn't among the removable ones, so asking for it gives 404 and leaves the
  // Vessim full.
  expect((await remove('0xA')).status).toBe(404);
  await remove('0xC');
  await recorded();
  // The proof from before the 409 is used again here, so being refused for lack of room doesn't
  // spend it.
  await add();
  await recorded();
  expect((await me.get(VESSIM)).data.vessim.addresses).toEqual(['0xB', '0xD', '0xE', address]);
});
