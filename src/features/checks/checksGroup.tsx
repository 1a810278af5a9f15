/*
 * Declares the parameters of the check screens and registers those screens with the navigation.
 * Modules are passed as import functions, so none is loaded until its function is called, and
 * related screens share one. A new screen needs both an entry in the route types and a routeScreen
 * line under the same name.
 */
import type { NavigationGroup } from '#/shared/navigation/core/NavigationGroup';
import { routeScreen } from '#/shared/navigation/core/stackScreen';
import { featureIsHiddenForever } from '#/shared/other/features/featureStatus';
import type { CheckRecipient } from './core/api/checkClaims';
import type { CheckDraft } from './core/checkRules';

/** What the steps of a claim hand on. `code` is the check's security code. */
type Claim = { checkId: string; code?: string };

/**
 * Merges into the app's own Routes interface, so navigating to these names is type-checked
 * elsewhere too. It exists for the compiler only and registers nothing.
 */
declare module '#/shared/navigation/core/routes' {
  interface Routes {
    /** `removeEmptyCheck` closes the check that lies open. */
    ChecksDashboard: { removeEmptyCheck?: boolean } | undefined;
    /**
     * `undefined` marks a screen that takes no parameters.
     */
    ChecksIntro: undefined;
    ChecksSetAmount: undefined;
    /**
     * The unfinished check travels through the writing steps as route parameters.
     */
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
    /**
     * From here the parameters grow with the steps: the claim, then its recipient, then the
     * network with its fees. A step can rely on what the earlier ones collected.
     */
    ChecksRecipientDetails: Claim;
    ChecksSelectNetwork: Claim & CheckRecipient;
    ChecksWalletAddress: Claim &
      CheckRecipient & { network: string; fee: string; fixedFee?: string };
    /**
     * All seven values are required and are strings, amounts and fee included.
     */
    ChecksClaimSuccess: Record<
      'address' | 'amount' | 'checkId' | 'fee' | 'network' | 'receive' | 'ticker',
      string
    >;
  }
}

/**
 * Shared by three screens, so they come from a single module, which must provide all of them.
 */
const writing = () => import('./screens/checkWriteScreens');
const details = () => import('./screens/checkDetailsScreens');
const mailing = () => import('./screens/checkEmailScreens');
const recipient = () => import('./screens/checkRecipientScreens');

/**
 * Once the feature is hidden for good the group is null and none of its routes exist, so entry
 * points to checks must be hidden as well.
 */
export const checksGroup: NavigationGroup = ({ features }) =>
  featureIsHiddenForever(features.checks) ? null : (
    <>
      {routeScreen('ChecksDashboard', () => import('./screens/ChecksDashboardScreen'))}
      {routeScreen('ChecksIntro', () => import('./screens/ChecksIntroScreen'))}
      {routeScreen('ChecksSetAmount', () => import('./screens/ChecksSetAmountScreen'))}
      {routeScreen('ChecksAddNote', writing)}
      {routeScreen('ChecksSelectType', writing)}
      {routeScreen('ChecksSecurityCode', writing)}
      {routeScreen('ChecksOwnDetails', details)}
      {routeScreen('ChecksSendEmail', mailing)}
      {routeScreen('ChecksConfirmEmailSuccess', mailing)}
      {routeScreen('ChecksClaim', () => import('./screens/ChecksClaimScreen'))}
      {routeScreen('ChecksExternalDetails', details)}
      {routeScreen(
        'ChecksEnterSecurityCode',
        () => import('./screens/ChecksEnterSecurityCodeScreen'),
      )}
      {routeScreen('ChecksRecipientDetails', recipient)}
      {routeScreen('ChecksSelectNetwork', recipient)}
      {routeScreen('ChecksWalletAddress', () => import('./screens/ChecksWalletAddressScreen'))}
      {routeScreen('ChecksClaimSuccess', () => import('./screens/ChecksClaimSuccessScreen'))}
    </>
  );
