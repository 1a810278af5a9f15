/*
 * Shows the campaign's web page in the app and matches the screen's colours to the page being
 * viewed. Each navigation in the web view reports its address and whether it can go back; that
 * state picks the dark or usual look and feeds the back handling.
 */
import { useRef, useState } from 'react';
import type { WebViewHandle } from '#/platform/WebView';
import { Screen, ScreenName, Styles, SystemBars } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useWebViewBackIntercept } from '#/shared/navigation/core/useWebViewBackIntercept';
import { withLocale } from '#/shared/navigation/utils/withLocale';
import { TARNWICK_PAGE_TOP_COLOR, TARNWICK_PATH, tarnwickIsGamePage } from '../core/tarnwickRules';

/** The campaign's page. The pages that it leads to, such as its rules, have the usual colours. */
export function TarnwickScreen() {
  const { language } = useTranslation();
  const webViewRef = useRef<WebViewHandle>(null);
  // Starts as the game page, so the dark header and background are there before the web view
  // reports its first navigation.
  const [{ canGoBack, isGame }, setPage] = useState({ canGoBack: false, isGame: true });
  // Needs the current `canGoBack` and the same ref that the web view is given below; what it
  // returns is passed on as the way to leave.
  const leave = useWebViewBackIntercept({ canGoBack, webViewRef });
  return (
    <>
      {isGame && <SystemBars barStyle="light-content" />}
      <NavigationHeader
        {...(isGame && { background: TARNWICK_PAGE_TOP_COLOR, color: 'accentWhite' })}
      />
      <Screen style={[styles.screen, isGame && styles.game]} testID="Tarnwick">
        <ScreenName>{t('tarnwick.promo.title')}</ScreenName>
        <BaseWebView
          onLeave={leave}
          onNavigationStateChange={(state) =>
            setPage({ canGoBack: state.canGoBack, isGame: tarnwickIsGamePage(state.url) })
          }
          path={withLocale(TARNWICK_PATH, language)}
          ref={webViewRef}
        />
      </Screen>
    </>
  );
}

/**
 * The zero paddings let the page reach the screen's edges. `game` adds the page's top colour
 * behind it.
 */
const styles = Styles.create({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0, paddingTop: 0 },
  game: { backgroundColor: TARNWICK_PAGE_TOP_COLOR },
});
