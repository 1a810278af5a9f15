import { useRef, useState } from 'react';
import type { WebViewHandle, WebViewState } from '#/platform/WebView';
import { useBackHandler } from './useBackHandler';

type WithCanGoBack = Pick<WebViewState, 'canGoBack'>;

/** Lets the back key go back inside a web view that is no screen of its own, as in a modal. */
export function useWebViewStack() {
  const webViewRef = useRef<WebViewHandle>(null);
  const [canGoBack, setCanGoBack] = useState(false);
  const follow = (state: WithCanGoBack) => setCanGoBack(state.canGoBack);

  useBackHandler(() => {
    if (!canGoBack || !webViewRef.current) return false;
    webViewRef.current.goBack();
    return true;
  });

  return { canGoBack, webViewRef, onLoadProgress: follow, onNavigationStateChange: follow };
}
