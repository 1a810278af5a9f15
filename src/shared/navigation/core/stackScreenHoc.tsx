import { Suspense, use, useEffect } from 'react';
import { ScreenPlaceholder } from '../components/ScreenPlaceholder';
import { StackScreen } from '../components/StackScreen';
import { firstScreenTell } from './firstScreen';
import { type ScreenLoader, type StackScreenComponent, screenLoaderMake } from './screenLoaderMake';

/** A screen's own component, once its part of the app is there. */
export function ScreenContent({ loader, ...props }: { loader: ScreenLoader }) {
  // Before the component is waited for: once that has come, `use` is left out, and React, which goes on
  // where it stopped, would miss a hook that follows.
  useEffect(firstScreenTell, []);
  const loaded = loader.get();
  const Component = loaded instanceof Promise ? use(loaded) : loaded;
  return <Component {...props} />;
}

/** Puts a component that is loaded on first use into the shell of a screen. */
export function stackScreenShell(loader: ScreenLoader): StackScreenComponent {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each screen.
  return function ScreenInShell(props: object) {
    return (
      <StackScreen onReset={loader.reset}>
        <Suspense fallback={<ScreenPlaceholder />}>
          <ScreenContent {...props} loader={loader} />
        </Suspense>
      </StackScreen>
    );
  };
}

/** Puts a component into the shell of a screen, where `stackScreen` doesn't register it. */
export function stackScreenHoc(component: StackScreenComponent): StackScreenComponent {
  return stackScreenShell(screenLoaderMake(() => component));
}
