import { networkFetch } from './networkFetch';

/** What the push and remote configuration services know a project's app by. */
type FirebaseOptions = {
  apiKey?: string;
  appId?: string;
  databaseURL?: string;
  messagingSenderId?: string;
  projectId: string;
  storageBucket?: string;
};

export type FirebaseApp = { name: string; options: FirebaseOptions };

/** Built into the app. */
const appDefault: FirebaseApp = {
  name: '[DEFAULT]',
  options: { projectId: process.env.EXPO_PUBLIC_FIREBASE_PROJECT || 'korvex-prod' },
};

const apps: FirebaseApp[] = [appDefault];

export function firebaseAppDefault(): FirebaseApp {
  return appDefault;
}

export function firebaseAppFind(name: string): FirebaseApp | undefined {
  return apps.find((app) => app.name === name);
}

/** Adds an app of another project while this one runs. */
export async function firebaseAppInitialize(
  options: FirebaseOptions,
  name: string,
): Promise<FirebaseApp> {
  const app = { name, options };
  apps.push(app);
  return app;
}

/** Every value of the project's remote configuration, as texts. Always asks the server. */
export async function remoteConfigFetch(
  { options }: FirebaseApp,
  url: string,
): Promise<Record<string, string>> {
  const address = `${url}/${encodeURIComponent(options.projectId)}`;
  const response = await networkFetch(address, { cache: 'no-store' });
  if (!response.ok) throw new Error(`Remote configuration failed: ${response.status}`);
  return ((await response.json()) as { entries?: Record<string, string> }).entries ?? {};
}
