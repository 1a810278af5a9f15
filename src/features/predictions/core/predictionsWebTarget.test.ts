/*
 * Checks which page a link's path opens, including the former base path, extra segments, a broken
 * escape and unknown pages, and that the other parameters become the query.
 */
import { predictionsWebTarget } from './predictionsWebTarget';

test.each([
  ['/predictions/event/btc%20up%2Fdown/more', '/forecasts/event/btc%20up%2Fdown'],
  ['/forecasts/event/100%', '/forecasts/event/100%25'],
  ['/forecasts/event', '/forecasts'],
  ['/forecasts/settings/more', '/forecasts/settings'],
  ['/forecasts/../account', '/forecasts'],
  ['/predictionsx/history', '/forecasts'],
])('%s opens %s', (path, opened) => {
  expect(predictionsWebTarget({ path, ref: 'a' })).toEqual({ path: opened, query: { ref: 'a' } });
});
