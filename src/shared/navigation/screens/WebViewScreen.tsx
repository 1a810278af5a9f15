import { WebViewScreenContent } from '../components/WebViewScreenContent';
import { useRoute } from '../core/useRoute';

/** A page of the web site that a screen of the app leads to. */
export function WebViewScreen() {
  const { name, params } = useRoute<'WebView'>();
  return <WebViewScreenContent {...params} testID={name} />;
}
