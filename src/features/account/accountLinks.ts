/*
 * Maps route names to their paths below "settings", so that for example ApiKeys' parent Api pairs
 * with 'settings/api'.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const accountLinks = linkPathsMake({
  Account: 'settings',
  AccountAuthProviders: 'settings/providers',
  AccountLifeCellLanding: 'settings/ussd',
  AccountSessions: 'settings/sessions',
  AccountSignInSettings: 'settings/sign-in',
  AntiPhishingMain: 'settings/anti-phishing',
  Api: 'settings/api',
  AppAuthorization: 'settings/authorizations',
});
