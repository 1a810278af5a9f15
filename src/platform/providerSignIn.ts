type ProviderSignInConfig = {
  webClientId: string;
  /** For the phone's own client. */
  iosClientId?: string;
  plistPath?: string;
  offlineAccess: boolean;
  forceCodeForRefreshToken: boolean;
  scopes: readonly string[];
};

type ProviderMessage = { type: 'provider-token'; token: string } | { type: 'provider-closed' };

const WINDOW_FEATURES = 'popup,width=480,height=640';
const CLOSED_CHECK_INTERVAL = 500;

let config: ProviderSignInConfig | undefined;

function addressOf(provider: string): string {
  const query = new URLSearchParams();
  if (provider === 'google' && config) {
    query.set('client_id', config.webClientId);
    query.set('access_type', config.offlineAccess ? 'offline' : 'online');
    if (config.forceCodeForRefreshToken) query.set('prompt', 'consent');
    if (config.scopes.length > 0) query.set('scope', config.scopes.join(' '));
  }
  return `/provider/${provider}?${query}`;
}

export const providerSignIn = {
  configure: (next: ProviderSignInConfig) => {
    config = next;
  },

  /**
   * Lets the user choose an account in the provider's window. Gives its identity token, or nothing
   * when the user closed the window. Browsers open it only during a press.
   */
  tokenAsk: (provider: string): Promise<string | null> => {
    const opened = window.open(addressOf(provider), '_blank', WINDOW_FEATURES);
    if (!opened) return Promise.reject(new Error('The browser blocked the sign-in window'));

    return new Promise((resolve) => {
      const finish = (token: string | null) => {
        clearInterval(timer);
        window.removeEventListener('message', listen);
        resolve(token);
      };
      const listen = ({ data, origin, source }: MessageEvent<ProviderMessage>) => {
        if (source !== opened || origin !== window.location.origin) return;
        if (data.type === 'provider-token') finish(data.token);
        if (data.type === 'provider-closed') finish(null);
      };
      const timer = setInterval(() => opened.closed && finish(null), CLOSED_CHECK_INTERVAL);
      window.addEventListener('message', listen);
    });
  },
};
