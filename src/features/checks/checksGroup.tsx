import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { NO_TITLE } from '#/shared/navigation/core/navigationOptions';
import { StackGroup, stackScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CheckRecipient } from './core/api/checkClaims';
import type { CheckDraft } from './core/checkRules';

/** What the steps of a claim hand on. `code` is the check's security code. */
type Claim = { checkId: string; code?: string };

declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `removeEmptyCheck` closes the check that lies open. */
    ChecksDashboard: { removeEmptyCheck?: boolean } | undefined;
    ChecksIntro: undefined;
    ChecksSetAmount: undefined;
    ChecksAddNote: CheckDraft;
    ChecksSelectType: CheckDraft;
    ChecksSecurityCode: CheckDraft;
    ChecksOwnDetails: { checkId: string };
    ChecksSendEmail: { checkId: string };
    ChecksConfirmEmailSuccess: { email: string };
    /** `canceledAddress` is that of a claim which came back. */
    ChecksClaim: { checkId: string; canceledAddress?: string };
    ChecksExternalDetails: { checkId: string };
    ChecksEnterSecurityCode: { checkId: string; isPasswordReassigned: boolean };
    ChecksRecipientDetails: Claim;
    ChecksSelectNetwork: Claim & CheckRecipient;
    ChecksWalletAddress: Claim &
      CheckRecipient & { network: string; fee: string; fixedFee: string };
    ChecksClaimSuccess: Record<
      'address' | 'amount' | 'checkId' | 'fee' | 'network' | 'receive' | 'ticker',
      string
    >;
  }
}

const writing = () => import('./screens/checkWriteScreens');
const details = () => import('./screens/checkDetailsScreens');
const mailing = () => import('./screens/checkEmailScreens');
const recipient = () => import('./screens/checkRecipientScreens');

export const checksGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.checks) ? null : (
    <StackGroup screenOptions={NO_TITLE}>
      {stackScreen({
        name: 'ChecksDashboard',
        getComponent: () =>
          import('./screens/ChecksDashboardScreen').then((m) => m.ChecksDashboardScreen),
      })}
      {stackScreen({
        name: 'ChecksIntro',
        getComponent: () => import('./screens/ChecksIntroScreen').then((m) => m.ChecksIntroScreen),
      })}
      {stackScreen({
        name: 'ChecksSetAmount',
        getComponent: () =>
          import('./screens/ChecksSetAmountScreen').then((m) => m.ChecksSetAmountScreen),
      })}
      {stackScreen({
        name: 'ChecksAddNote',
        getComponent: () => writing().then((m) => m.ChecksAddNoteScreen),
      })}
      {stackScreen({
        name: 'ChecksSelectType',
        getComponent: () => writing().then((m) => m.ChecksSelectTypeScreen),
      })}
      {stackScreen({
        name: 'ChecksSecurityCode',
        getComponent: () => writing().then((m) => m.ChecksSecurityCodeScreen),
      })}
      {stackScreen({
        name: 'ChecksOwnDetails',
        getComponent: () => details().then((m) => m.ChecksOwnDetailsScreen),
      })}
      {stackScreen({
        name: 'ChecksSendEmail',
        getComponent: () => mailing().then((m) => m.ChecksSendEmailScreen),
      })}
      {stackScreen({
        name: 'ChecksConfirmEmailSuccess',
        getComponent: () => mailing().then((m) => m.ChecksConfirmEmailSuccessScreen),
      })}
      {stackScreen({
        name: 'ChecksClaim',
        getComponent: () => import('./screens/ChecksClaimScreen').then((m) => m.ChecksClaimScreen),
      })}
      {stackScreen({
        name: 'ChecksExternalDetails',
        getComponent: () => details().then((m) => m.ChecksExternalDetailsScreen),
      })}
      {stackScreen({
        name: 'ChecksEnterSecurityCode',
        getComponent: () =>
          import('./screens/ChecksEnterSecurityCodeScreen').then(
            (m) => m.ChecksEnterSecurityCodeScreen,
          ),
      })}
      {stackScreen({
        name: 'ChecksRecipientDetails',
        getComponent: () => recipient().then((m) => m.ChecksRecipientDetailsScreen),
      })}
      {stackScreen({
        name: 'ChecksSelectNetwork',
        getComponent: () => recipient().then((m) => m.ChecksSelectNetworkScreen),
      })}
      {stackScreen({
        name: 'ChecksWalletAddress',
        getComponent: () =>
          import('./screens/ChecksWalletAddressScreen').then((m) => m.ChecksWalletAddressScreen),
      })}
      {stackScreen({
        name: 'ChecksClaimSuccess',
        getComponent: () =>
          import('./screens/ChecksClaimSuccessScreen').then((m) => m.ChecksClaimSuccessScreen),
      })}
    </StackGroup>
  );
