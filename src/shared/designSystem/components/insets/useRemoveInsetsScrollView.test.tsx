/*
 * Checks which styles go to the scroll view and which to its content, with the hook run inside a
 * scope of known insets.
 */
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { INSETS_ZERO } from '../../core/style/insets';
import { StyleScopeProvider } from '../../core/style/StyleScope';
import { useRemoveInsetsScrollView } from './useRemoveInsetsScrollView';

/**
 * The left margin of 52 holds the safe area's 44, so a sideways strip may take back only 52 - 44 =
 * 8.
 */
const insets = {
  top: 0,
  right: 16,
  bottom: 32,
  left: 52,
  safeArea: { ...INSETS_ZERO.safeArea, left: 44 },
};

function Scope({ children }: { children: ReactNode }) {
  return <StyleScopeProvider insets={insets}>{children}</StyleScopeProvider>;
}

// Each row holds a name, the options, the style of the view and that of its content. Where
// paddings replace the margins, the two cancel out: -52 outside, 52 inside.
test.each([
  ['nothing without options', {}, {}, {}],
  [
    'the caller’s own styles',
    { noHorizontal: true, style: { marginLeft: 0 } },
    { marginLeft: 0, marginRight: -16 },
    {},
  ],
  [
    'paddings that keep the content in its place',
    { noHorizontal: true, noBottom: true, replaceWithPadding: true },
    { marginLeft: -52, marginRight: -16, marginBottom: -32, scrollPaddingBottom: 32 },
    { paddingLeft: 52, paddingRight: 16, paddingBottom: 32 },
  ],
  [
    'the safe area beside a strip that scrolls sideways',
    { noHorizontal: true, horizontal: true, replaceWithPadding: true },
    { marginLeft: -8, marginRight: -16 },
    { paddingLeft: 8, paddingRight: 16 },
  ],
])('a scroll view gets %s', (_case, options, style, contentContainerStyle) => {
  const { result } = renderHook(() => useRemoveInsetsScrollView(options), { wrapper: Scope });
  // `toEqual` passes over keys that are undefined, such as `scrollPaddingBottom` without a bottom
  // padding.
  expect(result.current).toEqual({ style, contentContainerStyle });
});
