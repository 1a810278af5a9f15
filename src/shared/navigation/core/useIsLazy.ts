import { useContext } from 'react';
import { LazyContext } from './LazyContext';

export function useIsLazy(): boolean {
  return useContext(LazyContext);
}
