declare module 'react-native-web' {
  import type { ReactElement } from 'react';

  /** Draws an element of the page itself, with the styles and properties of the app's views. */
  export function unstable_createElement(
    type: string,
    props: Record<string, unknown>,
  ): ReactElement;
}
