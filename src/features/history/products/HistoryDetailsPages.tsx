/*
 * Lays out the details of a record as a row of tabs above a pager, and offers a scrolling wrapper
 * for pages that are not lists. One state value holds the current tab and drives both the tab row
 * and the pager.
 */
import { type ReactElement, type ReactNode, useState } from 'react';
import {
  BaseScrollView,
  BaseTab,
  RemoveInsets,
  SPACE,
  Styles,
  TabFilter,
  TabPager,
  TabSimple,
  useStyles,
} from '#/shared/designSystem';

type HistoryDetailsPagesProps<Tab extends string> = {
  /**
   * The tab is the React key as well as the value that links a tab to its page, so it must be
   * unique among the pages.
   */
  pages: { tab: Tab; title: string; content: ReactElement }[];
};

/** What there is to tell of one record, page by page. A page begins when it is first turned to. */
export function HistoryDetailsPages<Tab extends string>({ pages }: HistoryDetailsPagesProps<Tab>) {
  // Starts on the first page. This is read only on mount, so a later change of `pages` does not
  // move the selection. With no pages the value is undefined despite the cast.
  const [tab, setTab] = useState(pages[0]?.tab as Tab);
  // Given to both containers, so a swipe and a press on a tab change the same state and cannot
  // drift apart.
  const selection = { onValueChange: setTab, selectedValue: tab };
  return (
    <>
      <TabFilter.Container {...selection}>
        {pages.map((page) => (
          <TabSimple
            key={page.tab}
            Tab={TabFilter}
            testID={`HistoryDetailsTabs/${page.tab}`}
            title={page.title}
            value={page.tab}
          />
        ))}
      </TabFilter.Container>
      <RemoveInsets noBottom noHorizontal style={styles.pager}>
        <TabPager {...selection} tabIndex={0}>
          {pages.map((page) => (
            <BaseTab key={page.tab} tab={page.tab}>
              {page.content}
            </BaseTab>
          ))}
        </TabPager>
      </RemoveInsets>
    </>
  );
}

/** A page that is short enough not to be a list. */
export function HistoryDetailsPage({ children }: { children: ReactNode }) {
  // The content pads itself by the insets on the left, the right and the bottom.
  return (
    <BaseScrollView contentContainerStyle={useStyles(sheet).page} tabIndex={0} withRefresh>
      {children}
    </BaseScrollView>
  );
}

const styles = Styles.create({ pager: { flex: 1 } });

const sheet = Styles.create(({ insets }) => ({
  page: {
    gap: SPACE.l,
    paddingBottom: insets.bottom,
    paddingLeft: insets.left,
    paddingRight: insets.right,
  },
}));
