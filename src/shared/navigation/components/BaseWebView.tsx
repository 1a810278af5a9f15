import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  WebView,
  type WebViewHandle,
  type WebViewMessage,
  type WebViewRequest,
  type WebViewState,
} from '#/platform/WebView';
import type { HttpSearchParams } from '#/shared/api/core/http/httpRequest';
import { LoadFailed } from '#/shared/designSystem/components/result/LoadFailed';
import { ScreenStateLoading } from '#/shared/designSystem/components/screen/ScreenStateLoading';
import { useTheme, useThemeType } from '#/shared/designSystem/core/style/StyleScope';
import { Styles } from '#/shared/designSystem/core/style/Styles';
import { t } from '#/shared/localization/t';
import { useNavigation } from '../core/useNavigation';
import { linkingOpenExternalUrl } from '../links/linkingOpenExternalUrl';
import { checkParams } from '../utils/checkParams';
import { webViewAllowedOrigins, webViewOriginIsAllowed } from '../utils/webViewAllowedOrigins';
import {
  handleWebViewApiEvent,
  isWebViewApiEvent,
  isWebViewLoadedEvent,
  type WebViewMessageRecord,
  webViewMessageParse,
} from '../utils/webViewApi';
import {
  WebViewNavigationDecision,
  webViewNavigationResolve,
} from '../utils/webViewNavigationResolve';
import { webViewSubAccountSwitch } from '../utils/webViewSubAccountSwitch';

/** Lies over a page that couldn't be loaded. */
function WebViewError({ onRetry }: { onRetry: () => void }) {
  const { color } = useTheme();
  return (
    <View style={[styles.cover, { backgroundColor: color.bg }]} testID="WebViewError">
      <LoadFailed
        onRetry={onRetry}
        text={t('global.checkConnection')}
        title={t('navigation.webView.error.title')}
      />
    </View>
  );
}

/** Milliseconds after which a page that still loads is shown as far as it has come. */
const COVERED_MOST = 5_000;

/** A picture that never comes keeps a page loading that can long be read and pressed. */
function WebViewLoading() {
  const [isCovering, setIsCovering] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsCovering(false), COVERED_MOST);
    return () => clearTimeout(timer);
  }, []);
  return <ScreenStateLoading style={!isCovering && styles.uncovered} />;
}

type BaseWebViewProps = {
  ref?: Ref<WebViewHandle>;
  /** A path of the exchange's web site, or a whole address with `type` "url". */
  path: string;
  params?: HttpSearchParams;
  type?: 'url';
  /** Runs in each page of the exchange; it sends texts with `parent.postMessage(text, '*')`. */
  injectedJavaScript?: string;
  /** Shows the app's own failure, with a retry, in place of a server's error page. */
  isStrict?: boolean;
  isCameraAllowed?: boolean;
  /** Records that the exchange's pages send, beyond those that every web view understands. */
  onEvent?: (event: WebViewMessageRecord) => void;
  /** In place of going back one screen, when the page asks to be left. */
  onLeave?: () => void;
  /** A page has arrived, and not a failure in its place. */
  onLoadEnd?: (url: string) => void;
  onLoadProgress?: (state: WebViewState) => void;
  /** Every text that the page sends, whatever site it is of. */
  onMessage?: (data: string) => void;
  onNavigationStateChange?: (state: WebViewState) => void;
  /** Decides about pages that the web view would show. */
  onShouldStartLoadWithRequest?: (request: WebViewRequest) => boolean;
  /** Pages of other sites stay in the view instead of opening in the browser. */
  shouldKeepUnknownOriginsInApp?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A web page inside the app. */
export function BaseWebView(props: BaseWebViewProps) {
  const { ref, path, params, type, injectedJavaScript, onEvent, onLeave, onMessage, style } = props;
  const navigation = useNavigation();
  const colorScheme = useThemeType();
  const source = type === 'url' ? path : checkParams(path, params);
  const view = useRef<WebViewHandle>(null);
  const [{ title, url: currentUrl }, setPage] = useState({ title: '', url: source });
  const [status, setStatus] = useState<'loading' | 'loaded' | 'failed'>('loading');

  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    reload: () => view.current?.reload(),
  }));

  const loadTell = useEffectEvent(() => props.onLoadEnd?.(currentUrl));
  useEffect(() => {
    if (status === 'loaded') loadTell();
  }, [status]);

  const onRequest = (request: WebViewRequest): boolean => {
    const decision = webViewNavigationResolve(request, {
      currentUrl,
      knownOrigins: webViewAllowedOrigins(),
      shouldKeepUnknownOriginsInApp: props.shouldKeepUnknownOriginsInApp,
      sourceUrl: source,
    });
    if (decision === WebViewNavigationDecision.External) linkingOpenExternalUrl(request.url);
    if (decision !== WebViewNavigationDecision.Allow) return false;
    return (
      props.onShouldStartLoadWithRequest?.(request) ??
      (request.url !== 'about:blank' || request.navigationType === 'click')
    );
  };

  const onPageMessage = ({ data, url }: WebViewMessage) => {
    onMessage?.(data);
    const message = webViewOriginIsAllowed(url) && webViewMessageParse(data);
    if (!message) return;
    if (isWebViewApiEvent(message)) {
      const isHandled = handleWebViewApiEvent(message, onLeave ?? navigation.goBack);
      if (!isHandled && message.id) void webViewSubAccountSwitch(message.id);
    } else if (isWebViewLoadedEvent(message)) {
      setStatus('loaded');
    } else {
      onEvent?.(message);
    }
  };

  const onStateChange = (state: WebViewState) => {
    setPage(state);
    setStatus((now) =>
      now === 'failed' && !state.loading ? now : state.loading ? 'loading' : 'loaded',
    );
    props.onLoadProgress?.(state);
    props.onNavigationStateChange?.(state);
  };

  return (
    <View style={[{ flex: 1 }, style]}>
      <WebView
        colorScheme={colorScheme}
        isCameraAllowed={props.isCameraAllowed}
        isStrict={props.isStrict}
        key={source}
        onError={() => setStatus('failed')}
        onMessage={onPageMessage}
        onRequest={onRequest}
        onStateChange={onStateChange}
        ref={view}
        script={injectedJavaScript}
        title={title || currentUrl}
        url={source}
      />
      {status === 'loading' && <WebViewLoading />}
      {status === 'failed' && <WebViewError onRetry={() => view.current?.reload()} />}
    </View>
  );
}

const styles = Styles.create({
  cover: { ...Styles.absoluteFill, justifyContent: 'center', padding: 16 },
  uncovered: { backgroundColor: 'transparent', pointerEvents: 'none' },
});
