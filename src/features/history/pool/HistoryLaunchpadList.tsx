/*
 * Lists the user's launchpad votes with chips for the date, the coin and the status, and opens a
 * record's details in place. The chips send partial changes, and searchOf turns the resulting
 * filters into both the list query and the export request. The coin is chosen in a modal with its
 * own query for the tickers, and its answer goes through the same handler that clears the chip. A
 * pressed cell passes on the record it already has, so the details are shown without another
 * request.
 */
import { View } from 'react-native';
import { launchpadTickersQuery } from '#/features/launchpad/core/api/launchpadQueries';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { FilterCurrencySelectAll } from '#/shared/currency/components/FilterCurrencySelectModal';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  type Color,
  CurrencyIcon,
  IconCheck,
  LoadAbsent,
  type ModalProps,
  ModalScreen,
  modalPresent,
  Pressable,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { dateFormatSeconds } from '#/shared/time/dateFormat';
import type { DateRange } from '#/shared/time/dateRange';
import { HistoryFilter } from '../components/HistoryFilter';
import { HistoryFilterChoice } from '../components/HistoryFilterChoice';
import { HistoryFilteredList } from '../components/HistoryFilteredList';
import { HistoryMainCell } from '../components/HistoryMainCell';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import { HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import {
  type HistoryLaunchpad,
  HistoryLaunchpadStatus,
  historyLaunchpadInvestedAmount,
  historyLaunchpadListQuery,
} from './core/historyLaunchpad';

/**
 * The Record type makes the compiler ask for a colour whenever the enum gains a member. The three
 * ways of ending early share the sell colour.
 */
const COLORS: Record<HistoryLaunchpadStatus, Color> = {
  [HistoryLaunchpadStatus.Active]: 'accentBlue',
  [HistoryLaunchpadStatus.Banned]: 'buttonSell',
  [HistoryLaunchpadStatus.Canceled]: 'buttonSell',
  [HistoryLaunchpadStatus.CanceledByUser]: 'buttonSell',
  [HistoryLaunchpadStatus.Closed]: 'buttonBuy',
};

type HistoryLaunchpadCellProps = {
  launchpad: HistoryLaunchpad;
  onPress: (launchpad: HistoryLaunchpad) => void;
};

/**
 * The colour falls back to orange for a status that the table doesn't have. The types rule that
 * out, but a value that arrives at run time can still be one the enum doesn't know.
 */
function HistoryLaunchpadCell({ launchpad, onPress }: HistoryLaunchpadCellProps) {
  const { createdAt, id, status, ticker } = launchpad;
  return (
    <HistoryMainCell
      date={dateFormatSeconds(createdAt)}
      id={id}
      onPress={() => onPress(launchpad)}
      status={t(`history.status.${status}`)}
      statusColor={COLORS[status] ?? 'accentOrange'}
      testID={`HistoryLaunchpad/${id}`}
      title={ticker}
    />
  );
}

type LaunchpadAssetProps = { image: string; ticker: string; name: string; isChecked: boolean };

/**
 * The sheet is declared at the bottom of the module, which works because it is read only on
 * render, after the whole module has run.
 */
function LaunchpadAsset({ image, isChecked, name, ticker }: LaunchpadAssetProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.asset}>
      <CurrencyIcon recyclingKey={ticker} size={32} url={image} />
      <View style={styles.names}>
        <Text color="textHead" numberOfLines={1} variant="body">
          {ticker}
        </Text>
        <Text numberOfLines={1} variant="body-s">
          {name}
        </Text>
      </View>
      {isChecked && <IconCheck />}
    </View>
  );
}

/** Resolves with the ticker of a project's coin, or with nothing for all. */
function HistoryFilterLaunchpadCurrencyModal({
  onReject,
  onResolve,
  payload: chosen,
}: ModalProps<string | undefined, string | undefined>) {
  // Shows the list as soon as there is data and leaves everything before that, failure included,
  // to LoadAbsent. An empty array also counts as data, so the "all" entry is still offered then.
  // Closing the screen rejects, while "all" resolves with undefined; the two must stay distinct,
  // as the first leaves the filter alone and the second clears it.
  const tickers = useQuery(launchpadTickersQuery());
  return (
    <ModalScreen onClose={onReject} testID="HistoryFilterLaunchpadCurrencyModal">
      <ModalScreen.ContentView>
        <ModalScreen.Title>{t('currencySelect.title')}</ModalScreen.Title>
        {tickers.data ? (
          <ModalScreen.List
            data={tickers.data}
            keyExtractor={({ ticker }) => ticker}
            ListHeaderComponent={
              <FilterCurrencySelectAll
                isSelected={!chosen}
                onPress={() => onResolve(undefined)}
                testID="Currency/all"
              />
            }
            renderItem={({ item: { ticker, ...asset } }) => (
              <Pressable
                accessibilityRole="radio"
                aria-checked={ticker === chosen}
                onPress={() => onResolve(ticker)}
                style={{ marginTop: SPACE.s }}
                testID={`Currency/${ticker}`}
              >
                <LaunchpadAsset {...asset} isChecked={ticker === chosen} ticker={ticker} />
              </Pressable>
            )}
            toBottom
          />
        ) : (
          <LoadAbsent height={220} query={tickers} title={t('history.currencies.failed')} />
        )}
      </ModalScreen.ContentView>
    </ModalScreen>
  );
}

/**
 * An absent field means that the list isn't narrowed by it, so {} asks for everything.
 */
type Filters = { currency?: string; date?: DateRange; status?: HistoryLaunchpadStatus };

type HistoryLaunchpadListFilterProps = Filters & { onChange: (change: Partial<Filters>) => void };

function HistoryLaunchpadListFilter(props: HistoryLaunchpadListFilterProps) {
  const { currency, date, onChange, status } = props;
  const capture = useHistoryFilterCapture();
  // Serves both ways of changing the coin. The clear button calls it with no value, and the
  // modal's promise calls it with a ticker or with undefined for all. If the modal is closed and
  // rejects, it isn't called and the chosen coin stays. Wrapping it once has both ways captured
  // alike.
  const currencySelect = capture(LiteCaptureHistoryFilter.Currency, (value?: string) =>
    onChange({ currency: value }),
  );
  // The currency chip is put together here from HistoryFilter because its choices are the
  // launchpad's own tickers. In the status chip, CanceledByUser has a label key of its own, and
  // the other statuses use their value as the key.
  return (
    <>
      <HistoryFilterDate
        date={date}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, (value?: DateRange) =>
          onChange({ date: value }),
        )}
      />
      <HistoryFilter
        canClear
        isActive={!!currency}
        label={currency ?? t('filter.row.all.tickers')}
        onClearPress={() => currencySelect()}
        onPress={() =>
          modalPresent(HistoryFilterLaunchpadCurrencyModal, currency).then(currencySelect)
        }
        testID="HistoryFilterCurrency"
        title={t('filter.rows.currency')}
      />
      <HistoryFilterChoice
        allLabel={t('filter.row.all.status')}
        labelOf={(value) =>
          value === HistoryLaunchpadStatus.CanceledByUser
            ? t('filter.row.canceledByUser')
            : t(`filter.row.${value}`)
        }
        onSelect={capture(LiteCaptureHistoryFilter.LaunchpadStatus, (value) =>
          onChange({ status: value }),
        )}
        testID="HistoryFilterStatus"
        title={t('filters.rows.status')}
        value={status}
        values={Object.values(HistoryLaunchpadStatus)}
      />
    </>
  );
}

/**
 * Builds the rows from the record alone. The invested amount isn't a field that is read directly
 * but comes from historyLaunchpadInvestedAmount, given the whole record.
 */
function historyLaunchpadOpen(launchpad: HistoryLaunchpad) {
  const { amount, createdAt, id, returnAmount, status, ticker } = launchpad;
  // All three amounts are formatted in the stable currency, not in the project's coin; the ticker
  // appears only in the title.
  const money = (value: string) => formatMoney(value, CURRENCY_STABLE);
  historyRecordPresent({
    id,
    rows: [
      { text: t(`history.status.${status}`), title: t('filters.rows.status') },
      {
        text: <OwnAmount>{money(amount)}</OwnAmount>,
        title: t('history.launchpad.amount'),
      },
      {
        text: <OwnAmount>{money(returnAmount)}</OwnAmount>,
        title: t('history.launchpad.returned'),
      },
      {
        text: <OwnAmount>{money(historyLaunchpadInvestedAmount(launchpad))}</OwnAmount>,
        title: t('history.launchpad.invested'),
      },
      { text: dateFormatSeconds(createdAt), title: t('history.type.date') },
    ],
    supportType: SupportTransactionType.Launchpad,
    title: t('history.launchpad.title', { ticker }),
  });
}

/**
 * Renames the currency to ticker for the request: { currency: 'ABC' } gives ticker: 'ABC' with
 * status undefined. Both the query and the report go through here, so a filter added in only one
 * of them would make the export differ from the list.
 */
const searchOf = ({ currency, date, status }: Filters) => ({
  ...historyDateIntoFilters(date),
  status,
  ticker: currency,
});

/**
 * Defined outside the component because it needs nothing from it, so it is the same function on
 * every render.
 */
const chips = (filters: Filters, onChange: (change: Partial<Filters>) => void) => (
  <HistoryLaunchpadListFilter {...filters} onChange={onChange} />
);

/** The user's votes in launchpad projects. */
export function HistoryLaunchpadList(_props: HistoryListProps) {
  // The search text in the props isn't read; this list is narrowed by its chips alone.
  return (
    <HistoryFilteredList
      chips={chips}
      filtersAtFirst={{}}
      query={(filters: Filters) => historyLaunchpadListQuery(searchOf(filters))}
      renderItem={(launchpad) => (
        <HistoryLaunchpadCell launchpad={launchpad} onPress={historyLaunchpadOpen} />
      )}
      report={{
        // Adds the export type to the same parameters that the list is loaded with.
        request: (filters) => ({ exportType: 'launchpad', ...searchOf(filters) }),
        title: t('export.title.launchpad'),
      }}
    />
  );
}

/**
 * The row's height is fixed at 56, which leaves 12 above and below the icon of 32. In names,
 * minWidth: 0 lets the column become narrower than its text, so a long name is cut to one line and
 * the check mark keeps its place.
 */
const sheet = Styles.create(({ theme }) => ({
  asset: {
    alignItems: 'center',
    backgroundColor: theme.color.bgLayer2,
    borderRadius: 6,
    flexDirection: 'row',
    gap: SPACE.m,
    height: 56,
    paddingHorizontal: SPACE.m,
  },
  names: { flex: 1, minWidth: 0 },
}));
