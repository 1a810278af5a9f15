import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import type { ApiKey } from './core/api/apiKeys/apiKeys';

/** "info" only explains; "create" also offers a first item. */
type Introduction = { type: 'create' | 'info' };

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Api: undefined;
    ApiKeys: undefined;
    ApiKeyGenerate: { apiKey: ApiKey };
    ApiKeysLanding: Introduction;
    FireblocksLanding: Introduction;
    FireblocksGenerate: { apiKey: ApiKey };
    Fireblocks: undefined;
    Webhook: Introduction;
    WebhookConnect: undefined;
    WebhookMain: undefined;
  }
}

export const apiGroup: NavigationGroup = () => (
  <StackGroup screenOptions={NO_TITLE}>
    {stackScreen({
      name: 'Api',
      getComponent: () => import('./screens/api/ApiScreen').then((m) => m.ApiScreen),
    })}
    {stackScreen({
      name: 'ApiKeys',
      getComponent: () => import('./screens/api/ApiKeysScreen').then((m) => m.ApiKeysScreen),
    })}
    {stackScreen({
      name: 'ApiKeyGenerate',
      getComponent: () =>
        import('./screens/api/ApiKeyGenerateScreen').then((m) => m.ApiKeyGenerateScreen),
    })}
    {stackScreen({
      name: 'ApiKeysLanding',
      getComponent: () =>
        import('./screens/api/ApiKeysLandingScreen').then((m) => m.ApiKeysLandingScreen),
    })}
    {stackScreen({
      name: 'FireblocksLanding',
      getComponent: () =>
        import('./screens/api/FireblocksLandingScreen').then((m) => m.FireblocksLandingScreen),
    })}
    {stackScreen({
      name: 'FireblocksGenerate',
      getComponent: () =>
        import('./screens/api/FireblocksGenerateScreen').then((m) => m.FireblocksGenerateScreen),
    })}
    {stackScreen({
      name: 'Fireblocks',
      getComponent: () => import('./screens/api/FireblocksScreen').then((m) => m.FireblocksScreen),
    })}
    {stackScreen({
      name: 'Webhook',
      getComponent: () => import('./screens/api/WebhookScreen').then((m) => m.WebhookScreen),
    })}
    {stackScreen({
      name: 'WebhookConnect',
      getComponent: () =>
        import('./screens/api/WebhookConnectScreen').then((m) => m.WebhookConnectScreen),
    })}
    {stackScreen({
      name: 'WebhookMain',
      getComponent: () =>
        import('./screens/api/WebhookMainScreen').then((m) => m.WebhookMainScreen),
    })}
  </StackGroup>
);
