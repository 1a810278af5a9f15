/*
 * Gives each analytics event of the welcome flow a function, so screens and modals don't spell out
 * event names or properties. Some clicks share one event and differ by its action property, while
 * the security modal has an event name per button.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';

export const languageCaptureInterfaceScreenShown = () =>
  captureEvent('mobile_language_interface_screen_show');

export const languageCaptureCommunicationScreenShown = () =>
  captureEvent('mobile_language_communication_screen_show');

/**
 * Shares its event name with the skip below; only action tells them apart.
 */
export const languageCaptureCommunicationConfirmClicked = (selectedLanguage: string | undefined) =>
  captureEvent('mobile_language_communication_screen_click', {
    action: 'confirm',
    selectedLanguage,
  });

/**
 * Both languages are sent, so a pick that was then skipped can be seen: 'en' and 'de' differ, 'en'
 * and 'en' don't. Both parameters have the same type, so the compiler won't notice if they are
 * swapped.
 */
export const languageCaptureCommunicationSkipClicked = (
  defaultLanguage: string | undefined,
  selectedLanguage: string | undefined,
) =>
  captureEvent('mobile_language_communication_screen_click', {
    action: 'skip',
    defaultLanguage,
    selectedLanguage,
  });

export const securityModalCaptureShown = () => captureEvent('mobile_security_modal_show');

export const securityModalCaptureCompleteClicked = () =>
  captureEvent('mobile_security_modal_complete_click');

export const securityModalCaptureSkipClicked = () =>
  captureEvent('mobile_security_modal_skip_click');

export const kycModalCaptureShown = () => captureEvent('mobile_kyc_not_started_modal_show');

export const kycModalCaptureStartClicked = () =>
  captureEvent('mobile_kyc_not_started_modal_click', { action: 'start' });

export const kycModalCaptureSkipClicked = () =>
  captureEvent('mobile_kyc_not_started_modal_click', { action: 'skip' });
