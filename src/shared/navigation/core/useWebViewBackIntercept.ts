import type { RefObject } from 'react';
import type { WebViewHandle } from '#/platform/WebView';
import { useNavigation } from './useNavigation';
import { useNavigationBackIntercept } from './useNavigationBackIntercept';

type WebViewBack = { canGoBack: boolean; webViewRef: RefObject<WebViewHandle | null> };

/** While the page can go back, so does the screen's way back. Returns the way to leave the screen. */
export function useWebViewBackIntercept({ canGoBack, webViewRef }: WebViewBack): () => void {
  const navigation = useNavigation();
  return useNavigationBackIntercept(canGoBack, () =>
    webViewRef.current ? webViewRef.current.goBack() : navigation.goBack(),
  );
}
