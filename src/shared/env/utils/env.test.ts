/*
 * Checks that the region, server, Apple Pay merchant and Google sign-in client follow the
 * developer settings. The tests share one store, which is put back to its first state after each
 * of them.
 */
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { devSettingsStore, devSettingsStoreActions } from '#/shared/env/store/devSettingsStore';
import { envGoogleSignInConfig } from './envGoogleSignInConfig';
import { envRegion } from './envRegion';
import { envServer } from './envServer';
import { envApplePayMerchant } from './envServices';

const initial = devSettingsStore.getState();
// True replaces the state instead of merging into it; otherwise an optional field that the first
// state lacks, such as the merchant override, would survive into the next test.
afterEach(() => devSettingsStore.setState(initial, true));

it('follows the developer settings', () => {
  expect(envRegion().id).toBe('global');
  devSettingsStoreActions().setRegion(EnvRegionId.Turkey);
  expect(envRegion().fiat).toBe('TRY');
  // An unknown id, as an older saved choice might hold, falls back to the first configured region.
  devSettingsStoreActions().setRegion('nowhere' as EnvRegionId);
  expect(envRegion().id).toBe('global');

  expect(envApplePayMerchant()).toBe('merchant.korvex.staging');
  devSettingsStoreActions().setApplePayMerchantOverride('other');
  expect(envApplePayMerchant()).toBe('other');
});

it('addresses the page’s own origin until another server is chosen', () => {
  expect(envServer()).toMatchObject({
    backend: 'http://localhost',
    socketTrade: 'ws://localhost/socket/trade',
  });

  // A saved record without a backend: the default fills that gap, while the record's own image
  // address wins.
  const { backend, ...withoutBackend } = envServer();
  devSettingsStoreActions().setServer('older', {
    ...withoutBackend,
    bff: 'https://images.test',
  } as never);
  expect(envServer()).toMatchObject({ backend, bff: 'https://images.test' });
});

it('signs in with the server’s own client, else with its project’s', () => {
  const server = envServer();
  expect(envGoogleSignInConfig()?.webClientId).toBe('web-staging');
  devSettingsStoreActions().setServer('prod', { ...server, firebase: 'prod' });
  expect(envGoogleSignInConfig()?.webClientId).toBe('web-prod');
  // The server's own client goes before the project's, yet the plist path still comes from the
  // region.
  devSettingsStoreActions().setServer('own', {
    ...server,
    googleSignIn: { webClientId: 'own', iosClientId: '' },
  });
  expect(envGoogleSignInConfig()).toMatchObject({
    webClientId: 'own',
    plistPath: 'google-service-global',
  });
});
