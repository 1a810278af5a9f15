/*
 * Registers the Cognara screens with the navigator and declares which params each route takes. The
 * group is a function of the features and the translator, so both the presence of the routes and
 * their titles are settled when it is called. Each screen is given as a dynamic import, which
 * keeps its module out of the initial load.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { navigationOptionsMake } from '#/shared/navigation/core/navigationOptions';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import type { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CognaraChatSource } from './core/cognaraConstants';

/**
 * Every field is optional and the route also accepts no params at all, so the screen must cope
 * with any of them missing.
 */
type CognaraParams = {
  tab?: CognaraTab;
  /** Text when it comes from a link. */
  sessionId?: string;
  chatSource?: CognaraChatSource;
  /** Names a new chat that has no session yet. */
  draft?: string;
  /** The chat alone, over the strategy that it is about. */
  chatOnly?: boolean;
  /** Goes into the input; never sent by itself. */
  question?: string;
};

/**
 * Merges these routes into the shared `Routes` interface, which makes their names and params known
 * to typed navigation across the app. `undefined` marks a route without params. A name here has to
 * match the one given to `routeScreen` below.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Cognara: CognaraParams | undefined;
    CognaraSettings: undefined;
    CognaraStrategyPreview: { sessionId: string; cardId: string };
    CognaraTemplatePreview: { templateId: string; withTour?: boolean };
    CognaraStrategy: { fromLiteHistory?: boolean; id: string };
  }
}

/**
 * When the feature is hidden for good, null is returned and none of the five routes exists, so
 * navigating to one of them by name has no target.
 */
export const cognaraGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.aiTradingBot) ? null : (
    <>
      {routeScreen(
        'Cognara',
        () => import('./screens/CognaraScreen'),
        navigationOptionsMake({ headerTitle: t('cognara.main.title') }),
      )}
      {routeScreen('CognaraSettings', () => import('./screens/CognaraSettingsScreen'), {
        headerTitle: t('cognara.settings.title'),
      })}
      {routeScreen(
        'CognaraStrategyPreview',
        () => import('./screens/CognaraStrategyPreviewScreen'),
        { headerTitle: t('cognara.preview.title') },
      )}
      {routeScreen(
        'CognaraTemplatePreview',
        () => import('./screens/CognaraTemplatePreviewScreen'),
        { headerTitle: t('cognara.templates.title') },
      )}
      {routeScreen('CognaraStrategy', () => import('./screens/CognaraStrategyScreen'), {
        headerTitle: t('cognara.strategy.title'),
      })}
    </>
  );
