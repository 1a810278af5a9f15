import { UniversalProvider } from '@walletconnect/universal-provider';
import { keyValueStorageOpen } from './keyValueStorage';
import type { WalletConnection, WalletKitSettings } from './wallet';

function storageMake(id: string) {
  const storage = keyValueStorageOpen(id);
  const read = (key: string) => {
    const text = storage.getString(key);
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

let started: Awaited<ReturnType<typeof UniversalProvider.init>> | undefined;

/** Connects a wallet in another app or on another device. */
export async function relayConnect(
  { chainIds, metadata, projectId, storageId }: WalletKitSettings & { projectId: string },
  onLink: (link: string) => void,
): Promise<WalletConnection> {
  started ??= await UniversalProvider.init({
    metadata,
    projectId,
    storage: storageMake(storageId),
  });
  const provider = started;
  if (provider.session) await provider.disconnect();
  provider.once('display_uri', onLink);
  const chains = chainIds.map((id) => `eip155:${id}`);
  const session = await provider.connect({
    optionalNamespaces: { eip155: { chains, events: [], methods: ['personal_sign'] } },
  });
  const [family, chainId, address] = session?.namespaces.eip155?.accounts[0]?.split(':') ?? [];
  if (!address) throw new Error('The wallet named no account');
  return {
    address,
    request: (call) => provider.request(call, `${family}:${chainId}`),
    disconnect: () => provider.disconnect(),
  };
}
