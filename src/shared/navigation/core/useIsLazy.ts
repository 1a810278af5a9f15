import { use } from 'react';
import { LazyContext } from './LazyContext';

export function useIsLazy(): boolean {
  return use(LazyContext);
}
