import {
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { SCROLLS } from '#/platform/touchPause';
import { TabContext } from '../../core/TabContext';
import { TabPagerContext } from './TabPagerContext';
import { pagerContentStyle, pagerStyle } from './tabPagerStyle';
import { tabPagesMake } from './tabPagesMake';

type TabPagerHandle = {
  /** Turns to a page as a swipe does: the owner hears of it through `onValueChange`. */
  setPage: (tab: string) => void;
  setPageWithoutAnimation: (tab: string) => void;
};

type TabPagerProps<Tab extends string = string> = Omit<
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

/** Pages side by side, one in front, that are turned by a swipe or by their tabs. */
export function TabPager<Tab extends string>({
  selectedValue,
  onValueChange,
  children,
  style,
  contentContainerStyle,
  ref,
  ...props
}: TabPagerProps<Tab>) {
  const scrollView = useRef<ScrollView>(null);
  const [pages] = useState(tabPagesMake);
  useLayoutEffect(() => pages.listen(scrollView.current), [pages]);
  useLayoutEffect(() => pages.onAskSet((tab) => onValueChange(tab as Tab)));
  useLayoutEffect(() => pages.select(selectedValue), [pages, selectedValue]);
  useImperativeHandle(
    ref,
    () => ({
      setPage: (tab) => pages.ask(tab, { isAnimated: true }),
      setPageWithoutAnimation: (tab) => pages.ask(tab, { isAnimated: false }),
    }),
    [pages],
  );
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      {...SCROLLS}
      {...props}
      contentContainerStyle={[pagerContentStyle, contentContainerStyle]}
      horizontal
      ref={scrollView}
      style={[pagerStyle, style]}
    >
      <TabPagerContext value={pages}>
        <TabContext value={selectedValue}>{children}</TabContext>
      </TabPagerContext>
    </ScrollView>
  );
}
