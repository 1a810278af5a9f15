/*
 * Renders the alert with no holdings anywhere, so that the fallback text is what shows, then
 * renders it again as pending and expects nothing.
 */
import { render } from '@testing-library/react';
import { BalanceType } from '#/shared/other/core/constants/appConstants';
import { BalanceGapAlert } from './BalanceGapAlert';

jest.mock('./useBalanceHoldings', () => ({ useBalanceHoldings: () => () => ({}) }));
// Without `data` the currency counts as movable, so the fallback comes from the empty holdings.
jest.mock('../core/useCurrencyMeta', () => ({ useCurrencyMeta: () => ({}) }));
jest.mock('#/shared/navigation/core/useNavigation');

test('nobody hears that money is short while it is being paid', () => {
  const alert = (isPending: boolean) => (
    <BalanceGapAlert
      amount="1"
      balance={BalanceType.Main}
      isPending={isPending}
      otherwise="short"
      ticker="BTC"
    />
  );
  const { container, rerender } = render(alert(false));
  expect(container.textContent).toBe('short');
  rerender(alert(true));
  expect(container.textContent).toBe('');
});
