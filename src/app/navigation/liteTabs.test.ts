/*
 * Checks how navigation actions aimed at pro tabs are rewritten for the lite app, and that others
 * pass unchanged.
 */
import { CommonActions, StackActions } from '@react-navigation/native';
import { liteTabsActionTranslate } from './liteTabs';

const market = { market: 'BTC_USDT' };

// Home and Balance stay in Tabs under their lite names, and Balance loses its params. Convert and
// Trade become screens of the stack, so their type turns from POP_TO into NAVIGATE. Tabs without a
// screen stays as it is.
test.each([
  [StackActions.popTo('Tabs', { screen: 'Home' }), 'POP_TO', 'Tabs', { screen: 'LiteMain' }],
  [
    CommonActions.navigate('Tabs', { screen: 'Balance', params: { type: 'spot' } }),
    'NAVIGATE',
    'Tabs',
    { screen: 'LiteBalance' },
  ],
  [
    StackActions.popTo('Tabs', { screen: 'Convert', params: { type: 'buy' } }),
    'NAVIGATE',
    'Convert',
    { type: 'buy' },
  ],
  [
    StackActions.popTo('Tabs', { screen: 'Trade', params: market }),
    'NAVIGATE',
    'LiteTabNotAvailable',
    { deeplink: 'korvex://trade?market=BTC_USDT' },
  ],
  [StackActions.replace('Tabs'), 'REPLACE', 'Tabs', undefined],
  [CommonActions.navigate('Chart', market), 'NAVIGATE', 'Chart', market],
])('%j leads to a screen of the lite app', (action, type, name, params) => {
  // A partial match: the pop flag added to rewritten actions is not checked.
  expect(liteTabsActionTranslate(action)).toMatchObject({ type, payload: { name, params } });
});

test('a reset puts the lite tab in the place of the pro one', () => {
  // Account is no tab, so it has to come back unchanged.
  const routes = [{ name: 'Tabs', params: { screen: 'Home' } }, { name: 'Account' }];
  const { payload } = liteTabsActionTranslate(CommonActions.reset({ index: 1, routes }));
  expect(payload?.routes).toEqual([{ name: 'Tabs', params: { screen: 'LiteMain' } }, routes[1]]);
});
