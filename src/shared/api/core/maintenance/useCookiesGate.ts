/*
 * Each preference cookie is written on mount and again when its own value changes, so a new theme
 * leaves the language cookie alone.
 */
import { useEffect } from 'react';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { useThemeType } from '#/shared/designSystem/core/style/StyleScope';
import { useTranslation } from '#/shared/localization/useTranslation';
import {
  cookiesNotifyAppModeChanged,
  cookiesNotifyAppStart,
  cookiesNotifyLanguageChanged,
  cookiesNotifyThemeChanged,
} from './cookies';

/** Tells the web site's pages inside the app how the app looks. */
export function useCookiesGate(): void {
  const appMode = useLiteAppMode();
  const { language } = useTranslation();
  const theme = useThemeType();

  useEffect(() => cookiesNotifyLanguageChanged(language), [language]);
  useEffect(() => cookiesNotifyThemeChanged(theme), [theme]);
  useEffect(() => cookiesNotifyAppModeChanged(appMode), [appMode]);
  // Runs once per mount, and removes the user cookie only if there is no session at that moment.
  useEffect(cookiesNotifyAppStart, []);
}
