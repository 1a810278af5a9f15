/*
 * Checks where the tab bar stands for given side insets, by rendering the hook inside a style
 * scope that carries them.
 */
import { renderHook } from '@testing-library/react';
import { INSETS_ZERO } from '#/shared/designSystem/core/style/insets';
import { StyleScopeProvider } from '#/shared/designSystem/core/style/StyleScope';
import { useNavigationTabBarSide } from './useNavigationTabBarSide';

// The column is 60 wide, so 59 is one short. At 80 on both sides the right wins the tie, with (80
// - 60) / 2 = 10.
test.each([
  [0, 59, null],
  [0, 60, { side: 'right', offset: 0 }],
  [80, 80, { side: 'right', offset: 10 }],
  [100, 70, { side: 'left', offset: 20 }],
])('insets of %i on the left and %i on the right', (left, right, expected) => {
  const { result } = renderHook(useNavigationTabBarSide, {
    wrapper: ({ children }) => (
      <StyleScopeProvider
        insets={{ ...INSETS_ZERO, safeArea: { ...INSETS_ZERO.safeArea, left, right } }}
      >
        {children}
      </StyleScopeProvider>
    ),
  });
  expect(result.current).toEqual(expected);
});
