import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { navigationOptionsMake } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import type { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CognaraChatSource } from './core/cognaraConstants';

type CognaraParams = {
  tab?: CognaraTab;
  /** Text when it comes from a link. */
  sessionId?: number | string;
  chatSource?: CognaraChatSource;
  /** Names a new chat that has no session yet. */
  draft?: string;
  /** The chat alone, over the strategy that it is about. */
  chatOnly?: boolean;
  /** Goes into the input; never sent by itself. */
  question?: string;
};

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Cognara: CognaraParams | undefined;
    CognaraSettings: undefined;
    CognaraStrategyPreview: { sessionId: number; cardId: string };
    CognaraTemplatePreview: { templateId: string; withTour?: boolean };
    CognaraStrategy: { fromLiteHistory?: boolean; id: string };
  }
}

export const cognaraGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.aiTradingBot) ? null : (
    <>
      {stackScreen({
        name: 'Cognara',
        getComponent: () => import('./screens/CognaraScreen').then((m) => m.CognaraScreen),
        options: navigationOptionsMake({ headerTitle: t('cognara.main.title') }),
      })}
      {stackScreen({
        name: 'CognaraSettings',
        getComponent: () =>
          import('./screens/CognaraSettingsScreen').then((m) => m.CognaraSettingsScreen),
        options: { headerTitle: t('cognara.settings.title') },
      })}
      {stackScreen({
        name: 'CognaraStrategyPreview',
        getComponent: () =>
          import('./screens/CognaraStrategyPreviewScreen').then(
            (m) => m.CognaraStrategyPreviewScreen,
          ),
        options: { headerTitle: t('cognara.preview.title') },
      })}
      {stackScreen({
        name: 'CognaraTemplatePreview',
        getComponent: () =>
          import('./screens/CognaraTemplatePreviewScreen').then(
            (m) => m.CognaraTemplatePreviewScreen,
          ),
        options: { headerTitle: t('cognara.templates.title') },
      })}
      {stackScreen({
        name: 'CognaraStrategy',
        getComponent: () =>
          import('./screens/CognaraStrategyScreen').then((m) => m.CognaraStrategyScreen),
        options: { headerTitle: t('cognara.strategy.title') },
      })}
    </>
  );
