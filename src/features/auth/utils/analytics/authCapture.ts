/*
 * Names the analytics events of sign-up and sign-in, one small function for each action, so that
 * callers pass typed data instead of event names. Each function hands its event straight to the
 * shared capture and returns what that returns. The event names are the contract with whoever
 * reads the data: changing one splits its history.
 */
import type { AuthProvider } from '#/features/auth/core/api/AuthProvider';
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { type CaptureParams, captureEvent } from '#/shared/capture/core/captureRuntime';

/** Who invited the new user: the code in the form, and what kind of code it is. */
export type AuthRegistrationAnalytics = {
  affiliateCode?: string;
  referralCode?: string;
  /**
   * The two flags are required while the codes may be absent, so a record states whether there was
   * an invitation even without a code.
   */
  withAffiliate: boolean;
  withReferral: boolean;
};

export const authCaptureRegisterScreenShown = () =>
  captureEvent('mobile_auth_email_register_start');

export const authCaptureRegisterLanguageClicked = () =>
  captureEvent('mobile_auth_register_language_click');

export const authCaptureLandingEmailClicked = () =>
  captureEvent('mobile_auth_email_register_click');

export const authCaptureLandingLoginClicked = () => captureEvent('mobile_auth_email_login_click');

/**
 * Spreading a missing record gives {}, so the event goes out with empty params instead of
 * undefined.
 */
export const authCaptureProviderClicked = (record?: CaptureParams) =>
  captureEvent('mobile_auth_provider_select_click', { ...record });

/**
 * Shares its event name with the function above, so both kinds of click are counted together; here
 * the provider is the one param.
 */
export const authCaptureProviderLinkClicked = (provider: AuthProvider) =>
  captureEvent('mobile_auth_provider_select_click', { provider });

export const authCaptureProviderCreateAccountClicked = (provider: AuthProvider) =>
  captureEvent('mobile_auth_provider_flow_start', { provider });

/**
 * Takes the same record as the confirm and account events below, which lets the steps of one
 * registration be compared by invitation.
 */
export const authCaptureRegisterContinueClicked = (record?: AuthRegistrationAnalytics) =>
  captureEvent('mobile_auth_email_register_continue', { ...record });

export const authCaptureRegisterExploreClicked = () =>
  captureEvent('mobile_auth_register_screen_explore_click');

export const authCaptureRegisterAlreadyHasAccountClicked = () =>
  captureEvent('mobile_auth_register_already_has_account_click');

/**
 * Sends the names of the fields, not what was typed into them.
 */
export const authCaptureRegisterValidationError = (invalidFields: readonly string[]) =>
  captureEvent('mobile_auth_register_screen_validation_error', { invalidFields });

export const authCaptureLoginStart = () => captureEvent('mobile_auth_email_login_start');

export const authCaptureLoginSuccess = () => captureEvent('mobile_auth_email_login_confirm');

/**
 * Ends the provider flow whose start is captured above, with the same provider param to match them
 * by.
 */
export const oAuthCaptureLoginSuccess = (provider: AuthProvider) =>
  captureEvent('mobile_auth_provider_flow_complete', { provider });

export const authCaptureEmailRegisterModalConfirm = (record?: AuthRegistrationAnalytics) =>
  captureEvent('mobile_auth_email_register_confirm', { ...record });

export const authCaptureEmailAccountCreate = (record?: AuthRegistrationAnalytics) =>
  captureEvent('mobile_auth_email_account_create', { ...record });

/**
 * Expects an error already turned into a record, not the raw exception.
 */
export const authCaptureEmailVerificationConfirmError = (error: CaptureErrorRecord) =>
  captureEvent('mobile_auth_email_account_create_error', { error });

/**
 * Kept apart from the completed provider sign-in, so that new accounts can be counted on their
 * own.
 */
export const authCaptureProviderAccountCreate = (provider: AuthProvider) =>
  captureEvent('mobile_auth_provider_account_create', { provider });
