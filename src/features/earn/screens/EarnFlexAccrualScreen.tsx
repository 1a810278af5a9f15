/*
 * Lists the hourly accruals of one flexible position, with a separator for each run of one day.
 * Pages are loaded as the user scrolls, joined into one array and then turned into a mixed list of
 * days and accruals. The cell for a row is chosen by whether the item carries a tag. Failure and
 * emptiness are shown inside the list, so the heading stays in place.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { pagesFlat } from '#/shared/api/core/query/pagesEntry';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQueryInfinite } from '#/shared/api/core/query/useQueryInfinite';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import {
  BaseFlashList,
  LoadFailed,
  PageFooter,
  pageNextAsk,
  RADIUS,
  ResultSimple,
  Row,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormatWithMask } from '#/shared/time/dateFormat';
import {
  type EarnFlexHourlyAccrual,
  earnFlexHourlyAccrualsQuery,
} from '../core/api/earnFlexInvestments';
import {
  type EarnAccrualDay,
  type EarnAccrualItem,
  earnAccrualList,
} from '../core/earnAccrualList';
import { formatNumberOrLessThan } from '../utils/earnFormat';

/**
 * `createdAt` is in seconds, hence the conversion before formatting. The year is left out here, as
 * the accruals below carry the full date.
 */
function EarnFlexHourlyAccrualsCellDate({ item }: { item: EarnAccrualDay }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.day}>
      <View style={styles.line} />
      <Text style={styles.label} variant="body-xs">
        {dateFormatWithMask(dateFromSeconds(item.createdAt), { mask: 'DD MMM' })}
      </Text>
      <View style={styles.line} />
    </View>
  );
}

type CellProps = { item: EarnFlexHourlyAccrual; style?: StyleProp<ViewStyle> };

/**
 * Only the amount is masked when balances are hidden; the rate and the time stay readable. A tiny
 * amount is shown as less than the smallest step, so it doesn't look like zero.
 */
function EarnFlexHourlyAccrualsCell({ item: { amount, currency, date, rate }, style }: CellProps) {
  const { maybeHide } = useBalanceHidden();
  return (
    <Row style={style}>
      <Row.TextBlock
        subTitle={t('earn.v2.accrual.apr', { rate: formatRatioAsPercent(rate, { prec: 4 }) })}
        title={maybeHide(`${formatNumberOrLessThan(amount)} ${currency}`)}
      />
      <Text color="textHint" variant="body-s">
        {dateFormatWithMask(dateFromSeconds(date), { mask: 'DD MMM YYYY HH:mm' })}
      </Text>
    </Row>
  );
}

/**
 * Accepts undefined because the row before the first is looked up too. The check also narrows the
 * type, which lets renderItem pass each item to the right cell.
 */
const isDay = (item: EarnAccrualItem | undefined) => item !== undefined && 'tag' in item;

/** What a flexible position has earned, hour by hour. */
export function EarnFlexAccrualScreen() {
  const styles = useStyles(sheet);
  const isLoggedIn = useIsLoggedIn();
  const { name, params } = useRoute<'EarnFlexAccrual'>();
  // A page of 24 hourly accruals covers about one day.
  const list = useQueryInfinite(earnFlexHourlyAccrualsQuery({ limit: 24, ticker: params.ticker }));
  const { data, isError, refetch } = list;

  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Waits only for the first answer. After an error without data the screen goes on with an empty
  // list, which then offers a retry.
  if (!data && !isError) return <ScreenStateLoading />;
  // Built from all pages together, not page by page: a day that continues on the next page would
  // otherwise get a second separator.
  const items = data ? earnAccrualList(pagesFlat(data)) : [];
  return (
    <Screen testID={name}>
      <Screen.ContentView style={styles.content}>
        <Text.Heading>{t('earn.v2.accrual.title')}</Text.Heading>
        <BaseFlashList
          contentContainerStyle={styles.list}
          data={items}
          getItemType={(item) => (isDay(item) ? 'day' : 'accrual')}
          ListEmptyComponent={
            data ? (
              <ResultSimple
                text={t('earn.v2.accrual.empty.description')}
                title={t('earn.v2.accrual.empty.title')}
              />
            ) : (
              <LoadFailed onRetry={refetch} title={t('earn.v2.accrual.failed')} />
            )
          }
          ListFooterComponent={<PageFooter list={list} />}
          onEndReached={() => pageNextAsk(list)}
          onEndReachedThreshold={0.5}
          renderItem={({ index, item }) =>
            isDay(item) ? (
              <EarnFlexHourlyAccrualsCellDate item={item} />
            ) : (
              <EarnFlexHourlyAccrualsCell
                item={item}
                style={!isDay(items[index - 1]) && styles.gap}
              />
            )
          }
          tabIndex={0}
          toSides
          withRefresh
        />
      </Screen.ContentView>
    </Screen>
  );
}

/**
 * The gap of 1 separates neighbouring accruals, and an accrual right below a day goes without it.
 * The two lines of a day share the free width equally, which centres its label.
 */
const sheet = Styles.create(({ theme }) => ({
  content: { gap: SPACE.l },
  list: { paddingBottom: SPACE.l },
  gap: { marginTop: 1 },
  day: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, height: 22 },
  line: { backgroundColor: theme.color.border, flex: 1, height: 1 },
  label: {
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.pill,
    paddingHorizontal: SPACE.s,
    paddingVertical: SPACE.xxs,
  },
}));
