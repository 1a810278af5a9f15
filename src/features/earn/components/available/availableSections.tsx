// What stands above the plans on offer.

import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BoneText,
  ButtonPlainLink,
  ButtonRetry,
  FieldInputSearch,
  RemoveInsets,
  RowToggle,
  Skeleton,
  SPACE,
  Styles,
  type TabContainerProps,
  TabsSimple,
  Text,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { lazyPart } from '#/shared/other/core/lazyPart';
import {
  earnFixedInvestmentsSummaryQuery,
  earnSummarySum,
} from '../../core/api/earnFixedInvestments';
import { earnFixedPlansSpecialsQuery } from '../../core/api/earnFixedPlans';
import { earnFlexSummaryQuery } from '../../core/api/earnFlexInvestments';
import { EarnFilterTabs } from '../../core/EarnFilterTabs';
import {
  earnFilterTabIsAvailable,
  earnFilterTabsAvailable,
  earnFilterTabsHasMultiple,
} from '../../core/earnPlanKinds';
import { lendingStoreActions } from '../../core/lendingStore';
import { earnCaptureOnlyMyAssetsSortClick } from '../../utils/earnCapture';
import { EARN_SPECIAL_BANNER_HEIGHT, EarnSpecialPlansBanner } from './EarnSpecialPlansBanner';

/**
 * Shares the `total` style with the loaded section, so the same minimum height is held and the
 * content below moves less when the figures arrive.
 */
function EarnTotalSectionSkeleton() {
  return (
    <Skeleton style={styles.total}>
      <BoneText style={{ width: 96 }} />
      <BoneText size="l" style={{ width: 180 }} />
    </Skeleton>
  );
}

/** What the user has in plans of both kinds, and what these have paid. */
export function EarnSectionTotal() {
  const { maybeHide } = useBalanceHidden();
  const fixed = useQuery(earnFixedInvestmentsSummaryQuery());
  const flex = useQuery(earnFlexSummaryQuery());

  // The sum needs both summaries, so one alone shows no figures yet. While either is missing, an
  // error in either query is enough for the retry row, which fetches both again. Once both have
  // data, an error no longer hides the figures.
  if (!fixed.data || !flex.data) {
    if (!fixed.isError && !flex.isError) return <EarnTotalSectionSkeleton />;
    return (
      <View style={[styles.total, styles.line]}>
        <Text>{t('earn.total.failed')}</Text>
        <ButtonRetry
          Button={ButtonPlainLink}
          onPress={() => Promise.all([fixed.refetch(), flex.refetch()])}
          size="s"
        />
      </View>
    );
  }
  const { currency, ...figures } = earnSummarySum(fixed.data, flex.data);
  // Two NaN figures leave nothing to tell, so the section goes away; if just one of them is a
  // number, it still appears.
  if (figures.invested.isNaN() && figures.earned.isNaN()) return null;
  // One set of options for both amounts, so they can't differ in currency or precision.
  const money = { currency, currencyIsShown: true, exact: true, prec: 2 };
  const invested = formatAmount(figures.invested, money);
  const earned = formatAmount(figures.earned, money);
  return (
    <View style={styles.total} testID="Lending/total">
      <Text>{t('earn.total.invested')}</Text>
      <Text variant="h2">{maybeHide(invested)}</Text>
      <Text color="accentGreen" variant="body-s">
        {t('earn.total.earned', { amount: maybeHide(earned) })}
      </Text>
    </View>
  );
}

/**
 * Takes no props and reads the query itself, so it can serve both as the second argument of
 * `lazyPart` and as the whole section when there is a single offer. An absent or empty list gives
 * undefined.
 */
function FirstOffer() {
  const first = useQuery(earnFixedPlansSpecialsQuery()).data?.[0];
  return first && <EarnSpecialPlansBanner data={first} />;
}

/**
 * The dynamic import keeps the carousel out of this module's static imports; it is needed just for
 * two or more offers.
 */
const Offers = lazyPart(
  () => import('./EarnSpecialPlansCarousel').then((m) => m.EarnSpecialPlansCarousel),
  FirstOffer,
);

export function EarnSpecialPlanSection() {
  const plans = useQuery(earnFixedPlansSpecialsQuery()).data;
  // Loading, an empty list and an unavailable fixed kind all end here, so no empty frame is left
  // on the screen.
  if (!plans?.length || !earnFilterTabIsAvailable(EarnFilterTabs.Fixed)) return null;
  // The key ties the carousel to the number of offers: going from three to two mounts a fresh one
  // with its progress at 0, while a new list of the same length keeps the mounted one. The fixed
  // height is set just for several offers, where the indicator needs room too.
  return (
    <RemoveInsets noHorizontal style={plans.length > 1 && styles.offers}>
      {plans.length > 1 ? <Offers key={plans.length} plans={plans} /> : <FirstOffer />}
    </RemoveInsets>
  );
}

export function EarnAvailablePlansTabs(props: TabContainerProps<EarnFilterTabs>) {
  // With one kind there is nothing to choose between.
  if (!earnFilterTabsHasMultiple()) return null;
  return (
    <TabsSimple
      testID="EarnAvailablePlansTabs"
      {...props}
      titleOf={(kind) => t(`earn.v2.plans.${kind}`)}
      values={earnFilterTabsAvailable()}
    />
  );
}

/**
 * Writes the store but doesn't feed the toggle, which shows the `onlyMyAssets` prop; the parent
 * has to pass the stored value back down.
 */
function earnAvailablePlansHandleSortByMyAssets(value: boolean): void {
  earnCaptureOnlyMyAssetsSortClick(value);
  lendingStoreActions().setOnlyMyAssets(value);
}

type FilterSectionProps = {
  onlyMyAssets: boolean;
  onSearchChange: (search: string) => void;
  onTabChange: (kind: EarnFilterTabs) => void;
  search: string;
  selectedTab: EarnFilterTabs;
};

/**
 * Keeps no state: the search text and the tab go up through callbacks and return as props, so a
 * parent that ignores a callback leaves its control unchanged.
 */
export function EarnAvailablePlansFilterSection(props: FilterSectionProps) {
  const { onlyMyAssets, onSearchChange, onTabChange, search, selectedTab } = props;
  return (
    <View>
      <EarnAvailablePlansTabs
        onValueChange={onTabChange}
        selectedValue={selectedTab}
        style={styles.kinds}
      />
      <FieldInputSearch
        onChangeText={onSearchChange}
        placeholder={t('lending.screen.search')}
        size="m"
        value={search}
      />
      <RowToggle
        onValueChange={earnAvailablePlansHandleSortByMyAssets}
        testID="Lending/available/onlyMyAssets"
        title={t('lending.screen.onlyMyAssets')}
        value={onlyMyAssets}
      />
    </View>
  );
}

/**
 * `offers` is the banner's height plus SPACE.l; with `space-between` the carousel sits at the top
 * and the indicator at the bottom of that extra strip.
 */
const styles = Styles.create({
  total: { justifyContent: 'center', minHeight: 72 },
  line: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  offers: { height: EARN_SPECIAL_BANNER_HEIGHT + SPACE.l, justifyContent: 'space-between' },
  kinds: { marginBottom: SPACE.m },
});
