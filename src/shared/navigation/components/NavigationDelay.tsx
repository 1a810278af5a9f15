import { type ReactNode, use } from 'react';
import { RootElementContext } from '../core/RootElementContext';

type NavigationDelayProps = { children: ReactNode; placeholder?: ReactNode };

/** Holds its content back until the enclosing screen has arrived and is laid out. */
export function NavigationDelay({ children, placeholder = null }: NavigationDelayProps) {
  const isReady = use(RootElementContext)?.isLaidOut ?? true;
  return isReady ? children : placeholder;
}
