// What the test browser lacks and every phone's browser has.
import { TextDecoder, TextEncoder } from 'node:util';
import '#/platform/asyncContext';

if (typeof window !== 'undefined') {
  window.matchMedia ??= (query: string) => ({
    matches: false,
    media: query,
    onchange: null,
    addEventListener: () => {},
    removeEventListener: () => {},
    addListener: () => {},
    removeListener: () => {},
    dispatchEvent: () => false,
  });

  window.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  };
}

globalThis.TextEncoder ??= TextEncoder as typeof globalThis.TextEncoder;
globalThis.TextDecoder ??= TextDecoder as typeof globalThis.TextDecoder;

// Persisted stores are usable in every test, as they are once the app has started.
if (typeof window !== 'undefined') {
  require('#/shared/other/core/store/storeInitialization');
}
