/*
 * Adds the routes for API keys, Fireblocks and webhooks to the shared Routes type and registers a
 * lazily imported screen for each. The tools section of the account screen leads to Api, which
 * accountLinks also pairs with a path. Routes that explain a feature share one parameter type, and
 * the two that generate a key take the new key itself.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { ApiKeyNew } from './core/api/apiKeys/apiKeys';

/** "info" only explains; "create" also offers a first item. */
type Introduction = { type: 'create' | 'info' };

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Api: undefined;
    ApiKeys: undefined;
    /**
     * The key travels as a required parameter, so this route can't be opened by name alone.
     */
    ApiKeyGenerate: { apiKey: ApiKeyNew };
    ApiKeysLanding: Introduction;
    FireblocksLanding: Introduction;
    FireblocksGenerate: { apiKey: ApiKeyNew };
    Fireblocks: undefined;
    /**
     * Unlike its two neighbours below, it needs to be told which kind of introduction to show.
     */
    Webhook: Introduction;
    WebhookConnect: undefined;
    WebhookMain: undefined;
  }
}

export const apiGroup: NavigationGroup = () => (
  <>
    {routeScreen('Api', () => import('./screens/api/ApiScreen'))}
    {routeScreen('ApiKeys', () => import('./screens/api/ApiKeysScreen'))}
    {routeScreen('ApiKeyGenerate', () => import('./screens/api/ApiKeyGenerateScreen'))}
    {routeScreen('ApiKeysLanding', () => import('./screens/api/ApiKeysLandingScreen'))}
    {routeScreen('FireblocksLanding', () => import('./screens/api/FireblocksLandingScreen'))}
    {routeScreen('FireblocksGenerate', () => import('./screens/api/FireblocksGenerateScreen'))}
    {routeScreen('Fireblocks', () => import('./screens/api/FireblocksScreen'))}
    {routeScreen('Webhook', () => import('./screens/api/WebhookScreen'))}
    {routeScreen('WebhookConnect', () => import('./screens/api/WebhookConnectScreen'))}
    {routeScreen('WebhookMain', () => import('./screens/api/WebhookMainScreen'))}
  </>
);
