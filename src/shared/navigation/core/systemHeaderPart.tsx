import type { ReactNode } from 'react';
import { HeaderScopeProvider } from './HeaderScope';

/** A renderer for a slot of the header that draws `part` as if it stood inside the screen. */
export function systemHeaderPart(part: ReactNode): () => ReactNode {
  return () => <HeaderScopeProvider>{part}</HeaderScopeProvider>;
}
