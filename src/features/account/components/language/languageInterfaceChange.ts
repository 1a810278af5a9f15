/*
 * Switches the interface language and tells the caller by a boolean how it went. The event is
 * captured before the change is tried, so it counts confirmed choices and not successes.
 */
import { announce } from '#/platform/announced';
import { actionErrorReport } from '#/shared/action/actionErrorReport';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import { localizationLanguageChange } from '#/shared/localization/localizationLanguageChange';
import { languageGet, t } from '#/shared/localization/t';

const languageCaptureInterfaceLanguageChange = (newLanguage: string, previousLanguage: string) =>
  captureEvent('mobile_language_interface_screen_click', {
    action: 'confirm',
    newLanguage,
    previousLanguage,
  });

/** Puts the app in the language that the user chose. False when its texts couldn't be had. */
export async function languageInterfaceChange(language: string): Promise<boolean> {
  // Read before the change, because the event needs the language that is being left.
  const previous = languageGet();
  if (language === previous) return true;
  languageCaptureInterfaceLanguageChange(language, previous);
  try {
    await localizationLanguageChange(language);
    announce(t('languages.changed'));
    return true;
  } catch (error) {
    // The error ends here, so the caller has to look at the result.
    actionErrorReport(error);
    return false;
  }
}
