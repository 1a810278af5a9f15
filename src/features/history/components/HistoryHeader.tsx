/*
 * Shows either the title bar of the history, with its report and search buttons, or a search field
 * in its place. The text lives in the caller's form, so other code can filter by it, while this
 * header only tracks whether the search is open. An effect ties the two together by emptying the
 * text whenever the search isn't showing.
 */
import Download from 'lucide-react-native/icons/file-down';
import Search from 'lucide-react-native/icons/search';
import { useEffect, useState } from 'react';
import type { UseFormReturn } from 'react-hook-form';
import { View } from 'react-native';
import { getSearchPlaceholderBySubTab } from '#/features/codes/utils/filterTexts';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSimple,
  FieldFormInputSearch,
  FullWidth,
  keyboardDismissAndWait,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationBackButton } from '#/shared/navigation/components/NavigationBackButton';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '#/shared/navigation/core/navigationOptions';
import { type HistorySubTab, HistoryTab, historySubTabHasSearch } from '../core/historyTabs';

/** Lists that the exchange makes no file of. */
const WITHOUT_REPORT: ReadonlySet<string | undefined> = new Set([
  'bonus',
  'bots',
  'cognara',
  'institutionalLoan',
]);

type Shown = { subTab?: HistorySubTab; tab: HistoryTab; onReport: () => void };

/**
 * Each button has its own condition, so a sub-tab may show both, one or none. A missing `subTab`
 * isn't in `WITHOUT_REPORT`, so outside the Reports tab the report button then shows.
 */
function SearchButton({ onReport, onSearch, subTab, tab }: Shown & { onSearch: () => void }) {
  return (
    <View style={styles.buttons}>
      {tab !== HistoryTab.Reports && !WITHOUT_REPORT.has(subTab) && (
        <ButtonIcon
          accessibilityLabel={t('history.report.title')}
          Button={ButtonPlainPrimary}
          Icon={Download}
          onPress={onReport}
          testID="Report"
        />
      )}
      {historySubTabHasSearch(subTab) && (
        <ButtonIcon
          accessibilityLabel={t('history.search')}
          Button={ButtonPlainPrimary}
          Icon={Search}
          onPress={onSearch}
          testID="Search"
        />
      )}
    </View>
  );
}

/** The top of the history: its title, or the search through the list in view. */
export function HistoryHeader({
  form,
  ...shown
}: Shown & { form: UseFormReturn<{ search: string }> }) {
  const { bar } = useStyles(sheet);
  const [isOpen, setIsOpen] = useState(false);
  const hasSearch = historySubTabHasSearch(shown.subTab);
  // Derived rather than stored, so a switch to a sub-tab without search hides the field in that
  // same render, before the effect has reset `isOpen`. Between two sub-tabs that both have search
  // it stays true, and the text is kept.
  const isSearching = isOpen && hasSearch;

  // What can't be seen must not filter.
  useEffect(() => {
    if (isSearching) return;
    // Without this, `isOpen` would outlast a visit to a sub-tab without search, and the field
    // would open by itself on the way back.
    setIsOpen(false);
    form.setValue('search', '');
  }, [form, isSearching]);

  // The check of `subTab` also narrows its type for the placeholder below.
  if (isSearching && shown.subTab) {
    return (
      <View style={bar}>
        <FieldFormInputSearch
          autoFocus
          control={form.control}
          name="search"
          placeholder={t(getSearchPlaceholderBySubTab(shown.subTab))}
          returnKeyType="done"
          size="s"
          style={{ flex: 1 }}
          testID="History/header/searchInput"
        />
        <ButtonSimple
          Button={ButtonPlainPrimary}
          onPress={() => {
            void keyboardDismissAndWait();
            // Closing only flips the flag; the effect above then empties the text. The keyboard's
            // dismissal isn't awaited, so the title returns at once.
            setIsOpen(false);
          }}
          testID="History/header/closeSearch"
          text={t('login.close')}
        />
      </View>
    );
  }
  // Both sides have `flex: 1` and so get equal widths, which keeps the title centred however many
  // buttons stand on the right.
  return (
    <FullWidth.Bar style={bar}>
      <View style={styles.side}>
        <NavigationBackButton />
      </View>
      <Text.Heading
        color="textHead"
        numberOfLines={1}
        style={styles.title}
        variant={NAVIGATION_HEADER_TITLE_VARIANT}
      >
        {t('screen.history.title')}
      </Text.Heading>
      <View style={[styles.side, styles.end]}>
        <SearchButton {...shown} onSearch={() => setIsOpen(true)} />
      </View>
    </FullWidth.Bar>
  );
}

const styles = Styles.create({
  buttons: { flexDirection: 'row', gap: SPACE.m },
  side: { flex: 1, flexDirection: 'row' },
  end: { justifyContent: 'flex-end' },
  title: { maxWidth: '30%', textAlign: 'center' },
});

/**
 * These styles depend on the insets and so are read through `useStyles`, unlike the fixed ones
 * above. With equal insets the top margin is 4.
 */
const sheet = Styles.create(({ insets }) => ({
  // In the place of the header that other screens have.
  bar: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: SPACE.s,
    height: 40,
    marginTop: insets.safeArea.top - insets.top + 4,
  },
}));
