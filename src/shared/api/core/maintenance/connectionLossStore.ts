import { createStore } from 'zustand/vanilla';

/** Whether the exchange is out of reach, and has been for long enough to say so. */
export const connectionLossStore = createStore<{ isLost: boolean }>(() => ({ isLost: false }));
