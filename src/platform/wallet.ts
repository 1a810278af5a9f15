import { createStore } from 'mipd';

/** A wallet with one of its accounts, spelled as the wallet spells it. */
export type WalletConnection = {
  address: string;
  request: (call: { method: string; params: unknown[] }) => Promise<unknown>;
  disconnect: () => Promise<unknown>;
};

type ConnectOptions = {
  /** Ends the wait for the wallet. */
  signal: AbortSignal;
  /** Gets the link by which a wallet elsewhere joins. */
  onLink: (link: string) => void;
};

export type Wallet = {
  id: string;
  name: string;
  /** The address of a picture. */
  icon?: string;
  /** Call it during a press: a wallet may open a window. */
  connect: (options: ConnectOptions) => Promise<WalletConnection>;
};

export type WalletKitSettings = {
  chainIds: number[];
  /** What a wallet shows about the app. */
  metadata: {
    name: string;
    description: string;
    icons: string[];
    url: string;
    redirect: { native: string; universal: string };
  };
  storageId: string;
  /** A page that stands in for a wallet. */
  testWalletUrl?: string;
};

const REFUSED = 4001;
const REFUSED_OVER_RELAY = 5000;
const LEFT_OVER_RELAY = 6000;
const CLOSED_CHECK_INTERVAL = 500;

/** Whether the wallet's user said no, or closed it. */
export function walletErrorIsRefusal(error: unknown): boolean {
  const code = (error as { code?: unknown } | null)?.code;
  return code === REFUSED || code === REFUSED_OVER_RELAY || code === LEFT_OVER_RELAY;
}

async function accountAsk(channel: Omit<WalletConnection, 'address'>): Promise<WalletConnection> {
  const accounts = await channel.request({ method: 'eth_requestAccounts', params: [] });
  return { ...channel, address: String((accounts as string[])[0]) };
}

/** The page says "ready" once, and then answers one request at a time. */
function pageConnect(url: string, { signal }: ConnectOptions): Promise<WalletConnection> {
  const page = window.open(url, '_blank', 'popup,width=420,height=640');
  if (!page) return Promise.reject(new Error('The browser blocked the wallet’s window'));
  const pageOrigin = new URL(url, window.location.href).origin;
  const disconnect = async () => page.close();
  signal.addEventListener('abort', disconnect);

  const answer = () =>
    new Promise<unknown>((resolve, reject) => {
      const finish = ({ error, result }: { error?: { code: number }; result?: unknown }) => {
        clearInterval(timer);
        window.removeEventListener('message', listen);
        if (error) reject(Object.assign(new Error('The wallet refused'), { code: error.code }));
        else resolve(result);
      };
      const listen = ({ data, origin, source }: MessageEvent) => {
        if (source === page && origin === pageOrigin && data?.type === 'wallet') finish(data);
      };
      const timer = setInterval(
        () => page.closed && finish({ error: { code: REFUSED } }),
        CLOSED_CHECK_INTERVAL,
      );
      window.addEventListener('message', listen);
    });
  const request: WalletConnection['request'] = (call) => {
    page.postMessage(call, pageOrigin);
    return answer();
  };
  return answer().then(() => accountAsk({ disconnect, request }));
}

/** A build without a project id holds none of the relay's code: the bundler drops the branch. */
function relayWallets(settings: WalletKitSettings): Wallet[] {
  if (process.env.EXPO_PUBLIC_WALLET_CONNECT_PROJECT_ID) {
    const projectId = process.env.EXPO_PUBLIC_WALLET_CONNECT_PROJECT_ID;
    const connect: Wallet['connect'] = async ({ onLink }) => {
      const { relayConnect } = await import('./walletRelay');
      return relayConnect({ ...settings, projectId }, onLink);
    };
    return [{ id: 'relay', name: 'WalletConnect', connect }];
  }
  return [];
}

/** The ways to a wallet. It connects to nothing by itself, and restores no connection. */
export function walletKitMake(settings: WalletKitSettings) {
  const announced = createStore();
  const others = relayWallets(settings);
  const { testWalletUrl } = settings;
  if (testWalletUrl) {
    const connect: Wallet['connect'] = (options) => pageConnect(testWalletUrl, options);
    others.push({ id: 'test', name: 'Test wallet', connect });
  }

  const walletsRead = (): Wallet[] => [
    ...announced.getProviders().map(({ info, provider }) => {
      const request = provider.request.bind(provider) as WalletConnection['request'];
      // Asked anew, the wallet then lets its user choose another account.
      const disconnect = () =>
        request({ method: 'wallet_revokePermissions', params: [{ eth_accounts: {} }] });
      const connect = () => accountAsk({ disconnect, request });
      return { id: info.uuid, name: info.name, icon: info.icon, connect };
    }),
    ...others,
  ];
  let wallets = walletsRead();
  announced.subscribe(() => {
    wallets = walletsRead();
  });

  return {
    /** The same list until a further wallet announces itself. */
    wallets: () => wallets,
    subscribe: (listener: () => void) => announced.subscribe(listener),
  };
}
