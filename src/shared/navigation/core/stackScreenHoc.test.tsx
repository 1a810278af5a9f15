/*
 * Draws `ScreenContent` in a concurrent root with a loader that gives a promise at first and the
 * component later, and expects the text to appear without React having to recover from an error.
 */
import { waitFor } from '@testing-library/react';
import { Suspense, startTransition } from 'react';
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';
import type { ScreenLoader, StackScreenComponent } from './screenLoaderMake';
import { ScreenContent } from './stackScreenHoc';

const Home: StackScreenComponent = () => <Text>Home</Text>;

// Not within `act`, which has React draw in one go.
test('a screen whose code comes while it is being drawn is drawn without an error', async () => {
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  let loaded: StackScreenComponent | undefined;
  let loading: Promise<StackScreenComponent> | undefined;
  // Gives one and the same promise until its callback has set `loaded`, and the component itself
  // from then on. Two calls within one drawing can therefore send `ScreenContent` first through
  // `use` and then past it.
  const get = () => {
    loading ??= Promise.resolve().then(() => (loaded = Home));
    return loaded ?? loading;
  };
  const onRecoverableError = jest.fn();
  const element = document.createElement('div');
  const root = createRoot(element, { onRecoverableError });
  startTransition(() =>
    root.render(
      <Suspense>
        <ScreenContent loader={{ get } as ScreenLoader} />
      </Suspense>,
    ),
  );
  await waitFor(() => expect(element.textContent).toBe('Home'));
  expect(onRecoverableError).not.toHaveBeenCalled();
});
