/*
 * Shows a page of the predictions site in a web view, with its path and query worked out from the
 * route's parameters.
 */
import { WebViewScreenContent } from '#/shared/navigation/components/WebViewScreenContent';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { predictionsWebTarget } from '../core/predictionsWebTarget';

export function PredictionsScreen() {
  const { name, params } = useRoute<'Predictions'>();
  // Without parameters `params` is undefined, and the function's default then leads to the start
  // page.
  const { path, query } = predictionsWebTarget(params);
  return (
    <WebViewScreenContent
      params={query}
      path={path}
      testID={name}
      titleKey="home.product.predictions"
    />
  );
}
