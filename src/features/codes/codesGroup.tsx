/*
 * Registers the screens of the codes feature and declares the params each route takes. Screen
 * modules are given as import functions, so they load on demand. The whole group depends on one
 * feature flag.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_BACK_BUTTON_HEADER } from '#/shared/navigation/core/navigationOptions';
import { routeScreen, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CodeRecord } from './core/api/codes';

/**
 * Merges these routes into the app-wide interface, so navigation calls to them are type-checked.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Codes: { type?: string } | undefined;
    CodesFilter: undefined;
    CodeDetails: { code: CodeRecord };
    CodeActivate: { initialCode?: string } | undefined;
    CodeActivated: { code: Partial<CodeRecord> };
    CodeCurrency: undefined;
    CodeCreate: { ticker: string };
    /**
     * The record itself is the params object here, whereas `CodeDetails` wraps it in `code`.
     */
    CodeCreated: CodeRecord;
  }
}

/**
 * Each of these modules serves two routes, so the importer is shared.
 */
const details = () => import('./screens/codeDetailsScreens');
const activation = () => import('./screens/CodeActivateScreen');

export const codesGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxCode) ? null : (
    <>
      {routeScreen('Codes', () => import('./screens/CodesScreen'))}
      {routeScreen('CodesFilter', () => import('./screens/CodesFilterScreen'))}
      {routeScreen('CodeDetails', details, { headerTitle: t('codes.details.title') })}
      {routeScreen('CodeActivate', activation)}
      {routeScreen('CodeActivated', activation)}
      {routeScreen('CodeCurrency', () => import('./screens/CodeCurrencyScreen'))}
      {stackScreen({
        name: 'CodeCreate',
        // Screens are told apart by ticker: opening "ETH" over "BTC" makes a second screen instead
        // of changing the first.
        getId: ({ params }) => params.ticker,
        getComponent: () => import('./screens/CodeCreateScreen').then((m) => m.CodeCreateScreen),
        options: { headerTitle: t('codes.create.title') },
      })}
      {routeScreen('CodeCreated', details, {
        ...NO_BACK_BUTTON_HEADER,
        headerTitle: t('codes.created.title'),
      })}
    </>
  );
