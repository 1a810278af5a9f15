/*
 * Draws a card that offers plans: tabs for the kind, a search field, column titles, and a pager
 * with one list of currencies per available kind. The chosen kind belongs to the parent and goes
 * back to it through `onKindChange`, whereas the search text is held here and handed to the lists,
 * so that it outlasts a change of kind. A list joins the plans of its kind with the currency list
 * by ticker, filters them by the search and starts out short. A press on a row records the click
 * and opens `EarnOpen`.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { EarnAvailablePlansTabs } from '#/features/earn/components/available/availableSections';
import {
  AvailablePlansSkeleton,
  EarnCurrencyCell,
} from '#/features/earn/components/available/earnAssets';
import type { EarnFilterTabs } from '#/features/earn/core/EarnFilterTabs';
import { useEarnCurrenciesForTab } from '#/features/earn/core/earnCurrencies';
import { earnFilterTabsAvailable } from '#/features/earn/core/earnPlanKinds';
import { foundProps } from '#/platform/foundMarks';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { LiteCaptureEarnPlansItem, liteCaptureEarnPlansClick } from '#/shared/appMode/liteCapture';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { type CurrencyMeta, currencyMatchesSearch } from '#/shared/currency/core/currencyMeta';
import {
  BadgeSimple,
  BadgeSuccess,
  BaseTab,
  ButtonPlainLink,
  ButtonSimple,
  FieldFormInputSearch,
  LoadFailed,
  ResultNotFound,
  ResultSimple,
  SPACE,
  Styles,
  TabPager,
  Text,
  useSearch,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';

/** Most users want one of these; the others are a press or a search away. */
const ROWS_FIRST = 8;
const SEARCH_WAIT = 200;

type LiteEarnCurrencyCellProps = {
  bonusEnabled?: boolean;
  currency: CurrencyMeta;
  percent: string;
  type: EarnFilterTabs;
};

/**
 * `percent` is the rate as the plans hold it. It goes to the click record unchanged, and only the
 * badge formats it, without the symbol.
 */
function LiteEarnCurrencyCell(props: LiteEarnCurrencyCellProps) {
  const { bonusEnabled = false, currency, percent, type } = props;
  const navigation = useNavigation();
  const { ticker } = currency;
  const open = () => {
    const item = LiteCaptureEarnPlansItem.AvailablePlans;
    liteCaptureEarnPlansClick({ apr: percent, item, specialOffer: false, ticker, type });
    navigation.navigate('EarnOpen', { ticker, type });
  };
  return (
    <EarnCurrencyCell
      bonusEnabled={bonusEnabled}
      currency={currency}
      iconSize={32}
      onPress={open}
      style={styles.cell}
      testID={`LiteEarnTicker/${ticker}`}
    >
      <BadgeSimple
        Badge={BadgeSuccess}
        size="l"
        text={t('liteEarn.maxPercent', { value: formatPercent(percent, { symbolIsShown: false }) })}
      />
    </EarnCurrencyCell>
  );
}

/**
 * Needs both the plans of the kind and the currency list, and settles in this order: failure,
 * skeleton, nothing found, rows. The hooks stand above these returns because they must run on each
 * render.
 */
function LiteEarnPlansList({ search, type }: { search: string; type: EarnFilterTabs }) {
  const { fetchNextPage, isError, plans, refetch } = useEarnCurrenciesForTab(type);
  const currencies = useQuery(currencyListQuery());
  // Kept per list, so showing all of one kind leaves the others short. A search doesn't set it:
  // once the field is empty again, the list goes back to its first rows unless the button was
  // pressed.
  const [isWhole, setIsWhole] = useState(false);

  // What is looked for may lie on any page.
  const needsAll = isWhole || search !== '';
  // One run asks for one page. The next run comes when `fetchNextPage` changes, so loading all
  // pages depends on the hook giving a new function after a page, and none after the last. With a
  // function that stayed the same, the effect would stop after one page.
  useEffect(() => {
    if (needsAll) fetchNextPage?.();
  }, [fetchNextPage, needsAll]);

  // An error counts only for a query that has no data, so a failed reload leaves the rows on
  // screen. Retrying asks for both again, whichever of them failed.
  if ((!plans && isError) || (!currencies.data && currencies.isError)) {
    const retry = () => Promise.all([refetch(), currencies.refetch()]);
    return <LoadFailed onRetry={retry} title={t('lending.screen.failed')} />;
  }
  if (!plans || !currencies.data) return <AvailablePlansSkeleton />;
  // Joins and filters in one pass: a plan yields one row, or none if its ticker has no entry in
  // the currency list or doesn't match the search. The order of the plans is kept.
  const rows = plans.flatMap(({ bonusEnabled, maxRate, ticker }) => {
    const currency = currencyCacheGetMeta(currencies.data, ticker);
    return currency && currencyMatchesSearch(currency, search.trim())
      ? [{ bonusEnabled, currency, percent: maxRate }]
      : [];
  });
  if (rows.length === 0) {
    return (
      <ResultSimple
        Result={ResultNotFound}
        text={t('lending.screen.empty.plans')}
        title={t('lending.screen.empty.plansTitle')}
      />
    );
  }
  // The total isn't known while another page may follow. Twelve loaded rows count as infinite as
  // long as there is a `fetchNextPage`, and as 12 after that, even while only the first 8 are
  // drawn.
  const count = fetchNextPage ? Number.POSITIVE_INFINITY : rows.length;
  // The button appears when something is held back: 12 rows show 8 and the button, 8 rows on a
  // last page show no button, and 5 rows with a page to come do show it.
  return (
    <View {...foundProps(count)} style={{ display: 'contents' }}>
      {(needsAll ? rows : rows.slice(0, ROWS_FIRST)).map((row) => (
        <LiteEarnCurrencyCell {...row} key={row.currency.ticker} type={type} />
      ))}
      {!needsAll && (rows.length > ROWS_FIRST || fetchNextPage) && (
        <ButtonSimple
          Button={ButtonPlainLink}
          onPress={() => setIsWhole(true)}
          style={styles.more}
          testID="LiteEarnShowAll"
          text={t('liteEarn.plans.showAll')}
        />
      )}
    </View>
  );
}

/**
 * The field's name has to stay `search`, as that is the entry of the form made by `useSearch`,
 * whose `value` the section passes to the lists.
 */
function LiteEarnPlansFilterRow({ form }: Pick<ReturnType<typeof useSearch>, 'form'>) {
  return (
    <FieldFormInputSearch
      control={form.control}
      name="search"
      placeholder={t('liteAssets.search')}
      size="m"
      testID="LiteEarnSearch"
    />
  );
}

type LiteEarnPlansSectionProps = {
  kind: EarnFilterTabs;
  onKindChange: (kind: EarnFilterTabs) => void;
  /** The title. */
  children: ReactNode;
};

/** The currencies in which a plan can be opened, kind by kind. */
export function LiteEarnPlansSection(props: LiteEarnPlansSectionProps) {
  const { header } = useStyles(sheet);
  const { form, value: search } = useSearch(SEARCH_WAIT);
  // The tabs and the pager get the same pair, so they can't disagree on the kind in front.
  const kinds = { onValueChange: props.onKindChange, selectedValue: props.kind };
  // Page heights as measured, by kind. With 480 for one kind and 300 for the other, the pager
  // shrinks from 480 to 300 as the second comes to the front; a page not yet measured leaves the
  // height unset. The update works on the known heights, so two pages laid out together don't
  // overwrite one another.
  const [heights, setHeights] = useState<{ [Kind in EarnFilterTabs]?: number }>({});
  return (
    <LiteSection style={styles.section} testID="LiteEarnOffers">
      {props.children}
      <EarnAvailablePlansTabs {...kinds} />
      <LiteEarnPlansFilterRow form={form} />
      <View style={header}>
        <Text color="textHint" variant="body-s">
          {t('liteEarn.plans.currency')}
        </Text>
        <Text color="textHint" variant="body-s">
          {t('liteEarn.plans.rate')}
        </Text>
      </View>
      <TabPager {...kinds} style={[styles.pager, { height: heights[props.kind] }]}>
        {earnFilterTabsAvailable().map((type) => (
          <BaseTab
            key={type}
            onLayout={({ nativeEvent: { layout } }) =>
              setHeights((known) => ({ ...known, [type]: layout.height }))
            }
            style={styles.page}
            tab={type}
          >
            <LiteEarnPlansList search={search} type={type} />
          </BaseTab>
        ))}
      </TabPager>
    </LiteSection>
  );
}

/**
 * The padding of `page` undoes the negative margin of `pager`, which keeps the rows in line with
 * the column titles. Change the two `SPACE.l` together.
 */
const styles = Styles.create({
  section: { gap: SPACE.m, paddingBottom: 0 },
  // From edge to edge of the card, so that pages don't end before it does.
  pager: { flexGrow: 0, marginHorizontal: -SPACE.l },
  // As high as its list, so that the pager can be as high as the page in front.
  page: { alignSelf: 'flex-start', paddingBottom: SPACE.s, paddingHorizontal: SPACE.l },
  cell: { minHeight: 56 },
  more: { alignSelf: 'center', marginVertical: SPACE.s },
});

/**
 * Depends on the theme, so it has to be read through `useStyles`, unlike `styles`.
 */
const sheet = Styles.create(({ theme }) => ({
  header: {
    borderBottomColor: theme.color.border,
    borderBottomWidth: 1,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingBottom: SPACE.s,
  },
}));
