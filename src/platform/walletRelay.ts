/*
 * Connects a wallet over the WalletConnect relay and returns its address with ways to send
 * requests and to disconnect. The provider is made on first use, kept in a module variable for
 * later calls, and stores its data as JSON text. A connection first ends any session still open,
 * then passes the link to onLink and waits for the wallet.
 */
import { UniversalProvider } from '@walletconnect/universal-provider';
import { keyValueStorageOpen } from './keyValueStorage';
import type { WalletConnection, WalletKitSettings } from './wallet';

function storageMake(id: string) {
  const storage = keyValueStorageOpen(id);
  const read = (key: string) => {
    const text = storage.getString(key);
    // JSON.parse would throw on undefined, so a missing key is passed on as it is.
    return text === undefined ? undefined : JSON.parse(text);
  };
  return {
    getKeys: async () => storage.getAllKeys(),
    getEntries: async <T>() => storage.getAllKeys().map((key): [string, T] => [key, read(key)]),
    getItem: async (key: string) => read(key),
    setItem: async (key: string, value: unknown) => storage.set(key, JSON.stringify(value)),
    removeItem: async (key: string) => void storage.remove(key),
  };
}

/** After so many milliseconds without a link, the relay can't be reached. */
const LINK_WAIT = 30_000;

let started: Awaited<ReturnType<typeof UniversalProvider.init>> | undefined;

/** Connects a wallet in another app or on another device. */
export async function relayConnect(
  { chainIds, metadata, projectId, storageId }: WalletKitSettings & { projectId: string },
  onLink: (link: string) => void,
): Promise<WalletConnection> {
  // Later calls reuse the provider, whatever settings they bring. If init fails, nothing is
  // assigned and the next call tries again.
  started ??= await UniversalProvider.init({
    metadata,
    projectId,
    storage: storageMake(storageId),
  });
  const provider = started;
  if (provider.session) await provider.disconnect();
  const chains = chainIds.map((id) => `eip155:${id}`);
  const session = await new Promise<Awaited<ReturnType<typeof provider.connect>>>(
    (resolve, reject) => {
      // Limits only the wait for the link; after that, the promise settles when connect does.
      const silence = setTimeout(() => reject(new Error('The relay gave no link')), LINK_WAIT);
      provider.once('display_uri', (link: string) => {
        clearTimeout(silence);
        onLink(link);
      });
      provider
        .connect({
          optionalNamespaces: { eip155: { chains, events: [], methods: ['personal_sign'] } },
        })
        .then(resolve, reject);
    },
  );
  // Wallets group their accounts by "eip155", or by each chain: "eip155:1".
  const accounts = Object.values(session?.namespaces ?? {}).flatMap((group) => group.accounts);
  const account = accounts.find((each) => each.startsWith('eip155:'));
  // "eip155:1875:0xab" gives chain 1875 and address 0xab. Without an account the list is empty and
  // address stays undefined.
  const [family, chainId, address] = account?.split(':') ?? [];
  if (!address) throw new Error('The wallet named no account');
  return {
    address,
    request: (call) =>
      new Promise((resolve, reject) => {
        // A wallet that leaves answers no more.
        provider.once('disconnect', reject);
        // The request goes to the chain of the account chosen above. Once it has settled, a later
        // disconnect changes nothing.
        provider.request(call, `${family}:${chainId}`).then(resolve, reject);
      }),
    disconnect: () => provider.disconnect(),
  };
}
