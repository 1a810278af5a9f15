import { createContext, type Dispatch, type RefObject, type SetStateAction } from 'react';
import type { ScrollView } from 'react-native';
import type { Live } from '#/shared/other/core/live';

/** Counts parts that are present: a part adds one while it is mounted. */
export type ScreenCounterSet = Dispatch<SetStateAction<number>>;

export type ScreenContextValue = {
  /** The navigation header is drawn over the content instead of above it. */
  isHeaderOverlay: boolean;
  /** How far the keyboard reaches above the screen's bottom inset, in points. */
  keyboardOffset: Live<number>;
};

/** Provided by the stack-screen shell; null outside a stack screen. */
export const ScreenContext = createContext<ScreenContextValue | null>(null);

/** Where `Screen.Header` parts register while the navigation header lies over the content. */
export const ScreenHeaderContext = createContext<ScreenCounterSet | null>(null);

/** Where a screen that draws its own header registers with its shell. */
export const ScreenOwnHeaderContext = createContext<ScreenCounterSet | null>(null);

type ScreenCoverContextValue = {
  scrollRef: RefObject<ScrollView | null>;
  setFromTopCount: ScreenCounterSet;
};

/** Where `Screen.Cover` parts register while the navigation header lies over the content. */
export const ScreenCoverContext = createContext<ScreenCoverContextValue | null>(null);
