/*
 * Holds one tab's content in a page that stays mounted while another is in front. `BaseTab`
 * compares the active key in `TabContext` with its own and hands the result down as the lazy flag,
 * inside a query scope that belongs to the page. `TabPage` draws the element, registers it with
 * the pager, if there is one, and pauses its touches while it is inactive.
 */
import { type ReactNode, use, useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { inertProps } from '#/platform/focus';
import { QueryProvider } from '#/shared/api/core/query/QueryProvider';
import { NavigationDelay } from '#/shared/navigation/components/NavigationDelay';
import { LazyProvider } from '#/shared/navigation/core/LazyProvider';
import { TabContext } from '../../core/TabContext';
import { TouchPause, useTouchPause } from '../pressable/useTouchPause';
import { ScreenPart } from '../screen/ScreenPart';
import { TabPagerContext } from './TabPagerContext';
import { pageStyle } from './tabPagerStyle';

type BaseTabProps = Omit<ViewProps, 'style'> & {
  /** The key of the page: the pager's `selectedValue` while it is in front. */
  tab: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

type TabPageProps = ViewProps & { tab: string; isInactive: boolean };

function TabPage({ tab, isInactive, ...props }: TabPageProps) {
  const pager = use(TabPagerContext);
  const page = useRef<View>(null);
  // `pageAdd` returns the function that takes the page out again, which serves as the cleanup. As
  // a layout effect it runs once the ref is set and before the pager's own layout effects, so the
  // pager knows its first pages when it selects one.
  useLayoutEffect(() => pager?.pageAdd(tab, page.current), [pager, tab]);
  useTouchPause(page, isInactive, TouchPause.Standing);
  return <View collapsable={false} ref={page} testID={`TabPage-${tab}`} {...props} />;
}

/**
 * One page of a `TabPager`. Out of sight it keeps its state, its queries rest and its updates wait
 * until nothing else is to be drawn.
 */
export function BaseTab({ tab, style, children, ...props }: BaseTabProps) {
  const isInactive = use(TabContext) !== tab;
  // Only the first render decides. Were the wrapper to come or go with each switch, React would
  // remount the page and its state would be lost.
  const [wasMountedInactive] = useState(isInactive);
  // The late value is used only while the page is hidden; the one in front draws its current
  // children at once.
  const childrenDeferred = useDeferredValue(children);
  // Hidden pages are made inert only inside a pager.
  const isInPager = use(TabPagerContext) !== null;

  const page = (
    <TabPage
      isInactive={isInactive}
      key={tab}
      tab={tab}
      {...inertProps(isInPager && isInactive)}
      {...props}
      style={[pageStyle, style]}
    >
      <QueryProvider>
        <LazyProvider value={isInactive}>
          <ScreenPart>{isInactive ? childrenDeferred : children}</ScreenPart>
        </LazyProvider>
      </QueryProvider>
    </TabPage>
  );
  return wasMountedInactive ? <NavigationDelay>{page}</NavigationDelay> : page;
}
