import { formErrorReport } from '#/shared/designSystem';
import { localizationLanguageChange } from '#/shared/localization/localizationLanguageChange';
import { languageGet } from '#/shared/localization/t';
import { languageCaptureInterfaceLanguageChange } from './welcomeCapture';

/** Puts the app in the language that the user chose. False when its texts couldn't be had. */
export async function welcomeLanguageInterfaceChange(language: string): Promise<boolean> {
  const previous = languageGet();
  if (language === previous) return true;
  languageCaptureInterfaceLanguageChange(language, previous);
  try {
    await localizationLanguageChange(language);
    return true;
  } catch (error) {
    formErrorReport(error);
    return false;
  }
}
