import { useMemo } from 'react';
import { useStyleScope } from './StyleScope';
import { type ScopeSheet, stylesResolveCached } from './Styles';

/** The sheet's styles for the current scope: the same object until the scope's values change. */
export function useStyles<T>(sheet: ScopeSheet<T>): T {
  const scope = useStyleScope();
  return useMemo(() => stylesResolveCached(sheet, scope), [sheet, scope]);
}
