import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_BACK_BUTTON_HEADER, NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CodeRecord } from './core/api/codes';

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    Codes: { type?: string } | undefined;
    CodesFilter: undefined;
    CodeDetails: { code: CodeRecord };
    CodeActivate: { initialCode?: string } | undefined;
    CodeActivated: { code: CodeRecord };
    CodeCurrency: undefined;
    CodeCreate: { ticker: string };
    CodeCreated: CodeRecord;
  }
}

const details = () => import('./screens/codeDetailsScreens');
const activation = () => import('./screens/CodeActivateScreen');

export const codesGroup: NavigationGroup = ({ features, t }) =>
  featureIsHiddenForever(features.kxCode) ? null : (
    <>
      {stackScreen({
        name: 'Codes',
        getComponent: () => import('./screens/CodesScreen').then((m) => m.CodesScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CodesFilter',
        getComponent: () => import('./screens/CodesFilterScreen').then((m) => m.CodesFilterScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CodeDetails',
        getComponent: () => details().then((m) => m.CodeDetailsScreen),
        options: { headerTitle: t('codes.details.title') },
      })}
      {stackScreen({
        name: 'CodeActivate',
        getComponent: () => activation().then((m) => m.CodeActivateScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CodeActivated',
        getComponent: () => activation().then((m) => m.CodeActivatedScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CodeCurrency',
        getComponent: () =>
          import('./screens/CodeCurrencyScreen').then((m) => m.CodeCurrencyScreen),
        options: NO_TITLE,
      })}
      {stackScreen({
        name: 'CodeCreate',
        getId: ({ params }) => params.ticker,
        getComponent: () => import('./screens/CodeCreateScreen').then((m) => m.CodeCreateScreen),
        options: { headerTitle: t('codes.create.title') },
      })}
      {stackScreen({
        name: 'CodeCreated',
        getComponent: () => details().then((m) => m.CodeCreatedScreen),
        options: { ...NO_BACK_BUTTON_HEADER, headerTitle: t('codes.created.title') },
      })}
    </>
  );
