import { createContext } from 'react';
import type { Color } from '../../core/theme/theme';

type VTableContextValue = { color?: Color };

/** The table around a row; null outside one. */
export const VTableContext = createContext<VTableContextValue | null>(null);
