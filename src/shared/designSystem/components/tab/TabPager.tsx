import type { ReactNode, Ref } from 'react';
import type { ScrollViewProps } from 'react-native';

export type TabPagerHandle = {
  /** Turns to a page as a swipe does: the owner hears of it through `onValueChange`. */
  setPage: (tab: string) => void;
  setPageWithoutAnimation: (tab: string) => void;
};

export type TabPagerProps<Tab extends string = string> = Omit<
  ScrollViewProps,
  'horizontal' | 'pagingEnabled' | 'children'
> & {
  /** The key of the page in front. */
  selectedValue: Tab;
  /** Asks for another page after a swipe; the owner stores the new key. */
  onValueChange: (value: Tab) => void;
  /** `BaseTab` pages; whatever renders nothing is left out. */
  children?: ReactNode;
  ref?: Ref<TabPagerHandle>;
};

export function TabPager<Tab extends string>(_props: TabPagerProps<Tab>): ReactNode {
  throw new Error('not built yet');
}
