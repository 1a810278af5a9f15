// Firebase's remote configuration, asked as its own client asks: that one would weigh 20 KB at each start.
import { networkFetch } from './networkFetch';
import { siteStorage } from './siteStorage';

export type FirebaseApp = {
  name: string;
  options: { apiKey: string; appId: string; messagingSenderId: string; projectId: string };
};

/** What the service knows this browser by. */
type Installation = { fid: string; refreshToken: string; token: string; expiresAt: number };

type Token = { token: string; expiresIn: string };

/** The versions of the client that asks so. */
const INSTALLATIONS_CLIENT = 'w:0.6.25';
const CONFIG_CLIENT = '13.5.0';
/** A token that ends on its way is of no use. */
const TOKEN_LEFT = 3_600_000;

async function ask<Answer>(address: string, body: object, headers?: object): Promise<Answer> {
  const init = {
    method: 'POST',
    cache: 'no-store',
    headers: { 'Content-Type': 'application/json', ...headers },
    body: JSON.stringify(body),
  } as const;
  const response = await networkFetch(address, init, true);
  if (!response.ok) throw new Error(`Firebase answered ${response.status}`);
  return response.json();
}

function tokenRead({ token, expiresIn }: Token) {
  return { token, expiresAt: Date.now() + Number.parseInt(expiresIn, 10) * 1000 };
}

/** 22 characters, whose first says which kind of name it is. */
function fidMake(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(17));
  bytes[0] = 0x70 | (bytes[0]! & 0x0f);
  const text = btoa(String.fromCharCode(...bytes));
  return text.replaceAll('+', '-').replaceAll('/', '_').slice(0, 22);
}

async function installationGet({ options }: FirebaseApp, address: string): Promise<Installation> {
  const { apiKey, appId, projectId } = options;
  const key = `firebase/${appId}`;
  const kept = JSON.parse(siteStorage.get(key) ?? 'null') as Installation | null;
  if (kept && kept.expiresAt - TOKEN_LEFT > Date.now()) return kept;
  // One that the service doesn't know any more is made anew the next time.
  siteStorage.remove(key);
  const url = `${address}/projects/${projectId}/installations`;
  const headers = { 'x-goog-api-key': apiKey };
  const client = { appId, sdkVersion: INSTALLATIONS_CLIENT };
  let next: Installation;
  if (kept) {
    const Authorization = `FIS_v2 ${kept.refreshToken}`;
    const body = { installation: client };
    const renewed = `${url}/${kept.fid}/authTokens:generate`;
    const token = await ask<Token>(renewed, body, { ...headers, Authorization });
    next = { ...kept, ...tokenRead(token) };
  } else {
    const body = { fid: fidMake(), authVersion: 'FIS_v2', ...client };
    const made = await ask<{ fid?: string; refreshToken: string; authToken: Token }>(
      url,
      body,
      headers,
    );
    const { fid = body.fid, refreshToken, authToken } = made;
    next = { fid, refreshToken, ...tokenRead(authToken) };
  }
  siteStorage.set(key, JSON.stringify(next));
  return next;
}

/** Every value of the project's remote configuration, as texts. Always asks the server. */
export async function remoteConfigFetch(
  app: FirebaseApp,
  addresses: { installations: string; remoteConfig: string },
): Promise<Record<string, string>> {
  const { apiKey, appId, projectId } = app.options;
  const { fid, token } = await installationGet(app, addresses.installations);
  const project = `${addresses.remoteConfig}/projects/${projectId}`;
  const { entries = {} } = await ask<{ entries?: Record<string, string> }>(
    `${project}/namespaces/firebase:fetch?key=${apiKey}`,
    {
      sdk_version: CONFIG_CLIENT,
      app_instance_id: fid,
      app_instance_id_token: token,
      app_id: appId,
      language_code: navigator.language,
    },
  );
  return entries;
}
