import { type Credential, secureStorage } from '#/platform/secureStorage';

/** How the platform guards an entry. */
type KeychainOptions = {
  storage?: string;
  accessControl?: string;
  authenticationPrompt?: { title?: string; subtitle?: string; cancel?: string };
};

/** Secrets by service name. */
export const keychain = {
  set: (service: string, secret: string, _options?: KeychainOptions): Promise<void> =>
    secureStorage.set(service, { username: 'id', password: secret }),
  /** False when there is no entry. */
  get: async (service: string, _options?: KeychainOptions): Promise<Credential | false> =>
    (await secureStorage.get(service)) ?? false,
  delete: (service: string): Promise<void> => secureStorage.delete(service),
};
