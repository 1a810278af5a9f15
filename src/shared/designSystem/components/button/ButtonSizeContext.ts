import { createContext } from 'react';
import type { ButtonSize } from './buttonSized';

/** The size of buttons that aren't given one, so that those at the foot of a sheet or screen match. */
export const ButtonSizeContext = createContext<ButtonSize | undefined>(undefined);
