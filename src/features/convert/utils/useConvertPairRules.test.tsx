/*
 * Checks what a typed amount becomes when route parameters arrive, by running the real form and
 * pair rules together with only navigation mocked.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { renderHook } from '@testing-library/react';
import { queryClient } from '#/shared/api/core/query/queryClient';
import type { ConvertRouteParams } from '../core/ConvertRouteParams';
import { useConvertFormProvider } from '../core/convertForm';
import { useConvertPairRules } from './useConvertPairRules';

/**
 * Jest lifts `jest.mock` above the imports, and its factories may only refer to outer variables
 * whose names begin with `mock`.
 */
let mockParams: ConvertRouteParams;
jest.mock('#/shared/navigation/core/useNavigation', () => ({
  useNavigation: () => ({ setParams: () => {} }),
}));
jest.mock('#/shared/navigation/core/useRoute', () => ({
  useRoute: () => ({ params: mockParams }),
}));

// The amount survives when `from` stays USDT, and is emptied when `from` changes or the link is a
// top-up.
test.each<[ConvertRouteParams, amount: string]>([
  [{ from: 'USDT', to: 'ETH' }, '50'],
  [{ from: 'ETH', to: 'BTC' }, ''],
  [{ flow: 'top_up', to: 'ETH' }, ''],
])('of 50 USDT that were typed, %j leaves %j', (params, amount) => {
  // Must be set before rendering, since the mocked `useRoute` reads it on each render.
  mockParams = params;
  const { result } = renderHook(
    () => {
      const form = useConvertFormProvider({ amount: '50', from: 'USDT', to: 'BTC' });
      useConvertPairRules(form);
      return form;
    },
    { wrapper: (props) => <QueryClientProvider client={queryClient} {...props} /> },
  );
  expect(result.current.state.values).toMatchObject({ amount, to: params.to });
});
