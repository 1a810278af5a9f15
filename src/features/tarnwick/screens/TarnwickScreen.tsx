import { useRef, useState } from 'react';
import { View } from 'react-native';
import type { WebViewHandle } from '#/platform/WebView';
import { Screen, Styles, SystemBars, useStyles } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { BaseWebView } from '#/shared/navigation/components/BaseWebView';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { useWebViewBackIntercept } from '#/shared/navigation/core/useWebViewBackIntercept';
import { withLocale } from '#/shared/navigation/utils/withLocale';
import { TARNWICK_PAGE_TOP_COLOR, TARNWICK_PATH, tarnwickIsGamePage } from '../core/tarnwickRules';

/** The campaign's page. The pages that it leads to, such as its rules, have the usual colours. */
export function TarnwickScreen() {
  const { language } = useTranslation();
  const styles = useStyles(sheet);
  const webViewRef = useRef<WebViewHandle>(null);
  const [{ canGoBack, isGame }, setPage] = useState({ canGoBack: false, isGame: true });
  const leave = useWebViewBackIntercept({ canGoBack, webViewRef });
  return (
    <Screen style={[styles.screen, isGame && styles.game]} testID="Tarnwick">
      {isGame && <SystemBars barStyle="light-content" />}
      <View style={styles.bar}>
        <NavigationBackButton iconColor={isGame ? 'accentWhite' : undefined} />
      </View>
      <BaseWebView
        onLeave={leave}
        onNavigationStateChange={(state) =>
          setPage({ canGoBack: state.canGoBack, isGame: tarnwickIsGamePage(state.url) })
        }
        path={withLocale(TARNWICK_PATH, language)}
        ref={webViewRef}
      />
    </Screen>
  );
}

const sheet = Styles.create(({ insets }) => ({
  screen: { paddingBottom: 0, paddingLeft: 0, paddingRight: 0 },
  game: { backgroundColor: TARNWICK_PAGE_TOP_COLOR },
  bar: { paddingLeft: insets.left },
}));
