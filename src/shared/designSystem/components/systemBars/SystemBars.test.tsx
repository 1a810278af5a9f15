/*
 * Renders two SystemBars, one for the app's root and one for a screen above it, and checks whose
 * style is on top as the screen becomes lazy or locked.
 */
import { render } from '@testing-library/react';
import { systemBarsTop } from '#/platform/systemBars';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { PinActiveContext } from '../../core/PinActiveContext';
import { SystemBars } from './SystemBars';

type Shown = { root: 'light-content' | 'dark-content'; isLazy?: boolean; isLocked?: boolean };

function App({ root, isLazy = false, isLocked = false }: Shown) {
  return (
    <>
      <SystemBars barStyle={root} />
      <LazyProvider value={isLazy}>
        <PinActiveContext value={isLocked}>
          <SystemBars barStyle="light-content" />
        </PinActiveContext>
      </LazyProvider>
    </>
  );
}

test('the screen in front decides, and the theme when none does', () => {
  const { rerender, unmount } = render(<App isLazy root="dark-content" />);
  expect(systemBarsTop()?.style).toBe('dark');
  rerender(<App root="dark-content" />);
  expect(systemBarsTop()?.style).toBe('light');
  // The lock takes the inner entry away, so the root's shows again.
  rerender(<App isLocked root="dark-content" />);
  expect(systemBarsTop()?.style).toBe('dark');
  // The root's style changes twice below the inner entry, which must stay on top.
  rerender(<App root="light-content" />);
  rerender(<App root="dark-content" />);
  expect(systemBarsTop()?.style).toBe('light');
  unmount();
  expect(systemBarsTop()).toBeUndefined();
});
