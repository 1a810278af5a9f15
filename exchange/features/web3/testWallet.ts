/*
 * Plays a browser wallet: a page that the app opens in a window of its own and talks to by window
 * messages. The page says when it is ready, lets the user pick an account or sign, and posts the
 * answer to its opener. Signing happens on the server, where `TestWallet` holds the keys; the page
 * knows just the addresses.
 */
import { randomBytes } from 'node:crypto';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { devPageSend } from '../../server/devPageSend';
import type { Routes } from '../../server/routes';
import { messageDigest } from './Wallets';

const PATH = '/provider/web3/wallet';

/** A wallet of two accounts whose keys last as long as the exchange runs. */
export class TestWallet {
  /**
   * `as const` keeps the `0x…` template type, so the keys fit the library's hex parameters without
   * a cast.
   */
  private readonly keys = [0, 1].map(() => `0x${randomBytes(32).toString('hex')}` as const);

  /** In lower case, as many wallets report them. */
  async addresses(): Promise<string[]> {
    const { fromPublicKey } = await import('ox/Address');
    const { getPublicKey } = await import('ox/Secp256k1');
    // Keeps the order of `keys`, as `sign` finds a key by its address's position.
    return this.keys.map((privateKey) => fromPublicKey(getPublicKey({ privateKey })).toLowerCase());
  }

  async sign(address: string, message: string): Promise<string> {
    const { sign } = await import('ox/Secp256k1');
    const { toHex } = await import('ox/Signature');
    // Lower-casing lets an address with a checksum match too. An unknown one gives -1, no key, and
    // so 404.
    const index = (await this.addresses()).indexOf(address.toLowerCase());
    const privateKey = this.keys[index] ?? fail(404, 'The wallet has no such account');
    // Asks for whole bytes and at least one: '0x6869' passes, '0x' and '0x686' don't.
    if (!/^0x([\da-f]{2})+$/i.test(message)) fail(422, 'A message comes hex-encoded');
    // Uses the same digest as the check in `Wallets`, without which the signer recovered there
    // would be a different address.
    return toHex(sign({ payload: await messageDigest(message as `0x${string}`), privateKey }));
  }
}

function walletPage(addresses: string[]): string {
  const buttons = addresses.map(
    (address, index) =>
      `<button data-address="${address}">Account ${index + 1}<br><span class="quiet">${address}</span></button>`,
  );
  // The script drops messages that don't come from the opener on the same origin. It shows the hex
  // message as text by turning '0x6869' into '%68%69' and decoding that to 'hi'. The `$&` in it is
  // the matched pair, not a placeholder of this template; `${PATH}` is one. Refusing answers with
  // 4001, the wallets' usual code for it.
  return `<div style="overflow-wrap: anywhere">
<section id="accounts" hidden><p>Choose the account to connect.</p>${buttons.join('')}</section>
<section id="signing" hidden><p id="message" style="white-space: pre-wrap"></p><button id="sign">Sign</button></section>
<button id="refuse">Refuse</button>
</div>
<script>
  const byId = (id) => document.getElementById(id);
  const answer = (fields) => {
    byId('accounts').hidden = byId('signing').hidden = true;
    opener?.postMessage({ type: 'wallet', ...fields }, location.origin);
  };
  byId('refuse').onclick = () => {
    answer({ error: { code: 4001 } });
    close();
  };
  for (const button of document.querySelectorAll('[data-address]')) {
    button.onclick = () => answer({ result: [button.dataset.address] });
  }
  addEventListener('message', ({ data, origin, source }) => {
    if (source !== opener || origin !== location.origin) return;
    if (data.method === 'eth_requestAccounts') byId('accounts').hidden = false;
    if (data.method !== 'personal_sign') return;
    const [message, address] = data.params;
    byId('message').textContent = decodeURIComponent(message.slice(2).replace(/../g, '%$&'));
    byId('signing').hidden = false;
    byId('sign').onclick = async () => {
      const response = await fetch('${PATH}/sign', {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify({ address, message }),
      });
      answer(response.ok ? { result: (await response.json()).signature } : { error: { code: -32603 } });
    };
  });
  answer({ result: 'ready' });
</script>`;
}

export function testWalletRoutes({ get, post }: Routes, { product }: Exchange) {
  get(PATH, async ({ reply }) =>
    devPageSend(reply, 'Test wallet', walletPage(await product(TestWallet).addresses())),
  );

  // With `String`, a missing address becomes 'undefined', which matches no account and gets 404.
  post(`${PATH}/sign`, async ({ body }) => ({
    signature: await product(TestWallet).sign(String(body.address), String(body.message)),
  }));
}
