/*
 * Shows one web page inside a Screen and ties the web view to the navigation around it. The props
 * and the current language make the address, and each navigation change in the page updates
 * canGoBack and the page's title. The back intercept uses canGoBack and the web view's ref to step
 * back within the page, and the reload button in the header works through the same ref.
 */
import { useRef, useState } from 'react';
import { pageNameProps } from '#/platform/pageTitle';
import type { WebViewHandle } from '#/platform/WebView';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { Screen } from '#/shared/designSystem/components/screen/Screen';
import { envHelpCenter } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useTranslation } from '#/shared/localization/useTranslation';
import { systemHeaderPart } from '../core/systemHeaderPart';
import { useNavigation } from '../core/useNavigation';
import { useNavigationOptions } from '../core/useNavigationOptions';
import { useWebViewBackIntercept } from '../core/useWebViewBackIntercept';
import { checkParams } from '../utils/checkParams';
import { withHelpCenterLocale } from '../utils/withHelpCenterLocale';
import { withLocale } from '../utils/withLocale';
import { BaseWebView } from './BaseWebView';
import { ReloadButton } from './ReloadButton';

/**
 * Give either url or path: with a url, the path, params and isHelpCenter have no effect on the
 * address.
 */
export type WebViewScreenContentProps = {
  /** A whole address, or else a path of the web site. */
  url?: string;
  path?: string;
  params?: HttpSearchParams;
  /** The key of the title's text. */
  titleKey?: string;
  /** The path is an article of the help centre. */
  isHelpCenter?: boolean;
  testID?: string;
};

/**
 * An empty url counts as none, and with no path either the address is that of '/'. Otherwise the
 * language is worked into the path first and the params are added after; for the help centre its
 * own base address goes along too.
 */
function addressOf(props: WebViewScreenContentProps, language: string): string {
  const { url, path = '/', params, isHelpCenter } = props;
  if (url) return url;
  return isHelpCenter
    ? checkParams(withHelpCenterLocale(path, language), params, envHelpCenter())
    : checkParams(withLocale(path, language), params);
}

/** A page of the web site as the content of a screen; going back goes back inside it first. */
export function WebViewScreenContent(props: WebViewScreenContentProps) {
  const { titleKey, testID } = props;
  const { language } = useTranslation();
  const navigation = useNavigation();
  const webViewRef = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const [pageTitle, setPageTitle] = useState('');
  // The returned function goes to the web view as onLeave.
  const leave = useWebViewBackIntercept({ canGoBack, webViewRef });
  // The header title stays empty without a titleKey; the page's own title then goes to
  // pageNameProps instead, and with a titleKey that title is not used.
  useNavigationOptions(navigation, {
    headerRight: systemHeaderPart(
      <ReloadButton handlePress={() => webViewRef.current?.reload()} />,
    ),
    headerTitle: titleKey ? t(titleKey) : '',
  });

  return (
    <Screen testID={testID}>
      <Screen.RemoveInsets
        {...pageNameProps(titleKey ? undefined : pageTitle)}
        noBottom
        noHorizontal
        noTop
        style={{ flex: 1 }}
      >
        <BaseWebView
          onLeave={leave}
          onNavigationStateChange={(state) => {
            // Must follow every change in the page, since the back intercept decides by this
            // value.
            setCanGoBack(state.canGoBack);
            setPageTitle(state.title);
          }}
          path={addressOf(props, language)}
          ref={webViewRef}
          type="url"
        />
      </Screen.RemoveInsets>
    </Screen>
  );
}
