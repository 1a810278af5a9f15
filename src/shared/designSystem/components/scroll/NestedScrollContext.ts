import { createContext, type RefObject } from 'react';
import type { ScrollView } from 'react-native';
import type { Live } from '#/shared/other/core/live';

type NestedScrollContextValue = {
  /** The visible height of the nested scroll; unknown until it is laid out. */
  height?: number;
  scrollRef: RefObject<ScrollView | null>;
  /** Points that the nested scroll is scrolled down. */
  offset: Live<number>;
};

/** The nested scroll around the caller; null outside one. */
export const NestedScrollContext = createContext<NestedScrollContextValue | null>(null);
