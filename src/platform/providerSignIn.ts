import { pageOrigin } from './pageOrigin';
import { randomId } from './randomId';

/** The exchange's name at a company whose accounts sign in here, and the company's page for that. */
type ProviderClient = { clientId: string; url: string };

/** One sign-in. */
export type ProviderAttempt = {
  /** Opens the company's window, also once more. Browsers allow it only during a press. */
  open: () => void;
  /** Names the user, signed by the company; nothing when nobody was chosen. */
  token: Promise<string | null>;
  /** Stands in the token that answers this attempt, and in no other. */
  nonce: string;
  end: () => void;
};

/** The company must know this page of the app, `public/provider.html`, and sends the user there. */
const RETURN_PAGE = '/provider.html';
const WINDOW_FEATURES = 'popup,width=480,height=640';

/** How each company wants to be asked for a token that comes back in the address. */
const PARAMETERS: Record<string, Record<string, string>> = {
  google: {
    response_type: 'id_token',
    scope: 'openid email profile',
    prompt: 'select_account',
  },
  apple: { response_type: 'code id_token', response_mode: 'fragment' },
};

const clients: Record<string, ProviderClient | undefined> = {};

export const providerSignIn = {
  configure: (provider: string, client: ProviderClient) => {
    clients[provider] = client;
  },

  /** Opens the company's window, and waits for its answer until the attempt ends. */
  start: (provider: string): ProviderAttempt => {
    const client = clients[provider];
    if (!client) throw new Error(`This build has no key for ${provider}`);
    const [nonce, state] = [randomId(), randomId()];
    const query = new URLSearchParams({
      client_id: client.clientId,
      redirect_uri: `${pageOrigin()}${RETURN_PAGE}`,
      nonce,
      state,
      ...PARAMETERS[provider],
    });
    const open = () => {
      const page = window.open(`${client.url}?${query}`, '_blank', WINDOW_FEATURES);
      if (page) page.opener = null;
    };
    // The company's page may cut what ties the two windows together, so neither asks for the other.
    const channel = new BroadcastChannel('providerSignIn');
    const token = new Promise<string | null>((resolve, reject) => {
      channel.onmessage = ({ data }: MessageEvent<string>) => {
        const given = new URLSearchParams(data);
        if (given.get('state') !== state) return;
        const error = given.get('error');
        const isRefused = error === 'access_denied' || error === 'user_cancelled_authorize';
        if (error && !isRefused) reject(new Error(`${provider}: ${error}`));
        else resolve(given.get('id_token'));
      };
    });
    open();
    return { open, token, nonce, end: () => channel.close() };
  },
};
