// The chips above a list of past things. The list owns their values.
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import X from 'lucide-react-native/icons/x';
import { type ReactNode, use } from 'react';
import { ScrollView, type StyleProp, View, type ViewProps, type ViewStyle } from 'react-native';
import { marketNameIsFutures } from '#/features/trade/core/market/marketNames';
import {
  Icon,
  Modal,
  type ModalProps,
  ModalScreen,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalSelectOption } from '#/shared/other/components/modal/ModalSelectOption';
import { noop } from '#/shared/other/core/noop';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import type { Duration } from '#/shared/time/duration';
import { HistoryFilterContext } from '../core/historyFilterContext';
import { HistoryReportTimePeriod } from '../core/historyPeriod';
import type { HistoryFilterMarketKind } from './HistoryFilterMarketModal';

const FilterCurrencySelectModal = modalLazy(() =>
  import('./FilterCurrencySelectModal').then((m) => m.FilterCurrencySelectModal),
);
const HistoryFilterDateTradeModal = modalLazy(() =>
  import('./HistoryFilterDateTradeModal').then((m) => m.HistoryFilterDateTradeModal),
);
const HistoryFilterMarketModal = modalLazy(() =>
  import('./HistoryFilterMarketModal').then((m) => m.HistoryFilterMarketModal),
);

type HistoryFilterProps = ViewProps & {
  /** Names the filter. */
  title: string;
  /** The current choice. */
  label: string;
  isActive: boolean;
  canClear?: boolean;
  onPress: () => unknown;
  onClearPress?: () => void;
};

export function HistoryFilter(props: HistoryFilterProps) {
  const { canClear, isActive, label, onClearPress, onPress, style, title, ...view } = props;
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const context = use(HistoryFilterContext);
  const isClearable = isActive && canClear;
  if (context === 'report') {
    return (
      <View {...view} style={[styles.line, style]}>
        <Pressable
          accessibilityLabel={`${title}: ${label}`}
          onPress={onPress}
          style={styles.lineLabel}
        >
          <Text style={styles.lineTitle}>{title}</Text>
          <Text color="textHead" numberOfLines={1} style={styles.lineText}>
            {label}
          </Text>
          {!isClearable && <Icon Icon={ChevronDown} size={16} />}
        </Pressable>
        {isClearable && (
          <Pressable
            accessibilityLabel={t('filter.clear')}
            onPress={onClearPress}
            style={styles.lineClear}
            testID="HistoryFilterClear"
          >
            <Icon Icon={X} size={16} />
          </Pressable>
        )}
      </View>
    );
  }
  const color = isActive ? 'accentWhite' : 'textHead';
  return (
    <View
      {...view}
      style={[
        styles.chip,
        context === 'lite' && styles.chipLite,
        isActive && styles.chipActive,
        style,
      ]}
    >
      <Pressable
        accessibilityLabel={title ? `${title}: ${label}` : label}
        onPress={onPress}
        style={[styles.label, !isClearable && styles.end]}
      >
        <Text color={color} numberOfLines={1}>
          {label}
        </Text>
        {!isClearable && <Icon color={color} Icon={ChevronDown} size={16} />}
      </Pressable>
      {isClearable && (
        <Pressable
          accessibilityLabel={t('filter.clear')}
          onPress={onClearPress}
          style={[styles.clear, styles.end]}
          testID="HistoryFilterClear"
        >
          <Icon color={color} Icon={X} size={16} />
        </Pressable>
      )}
    </View>
  );
}

type HistoryFilterContainerProps = { children: ReactNode; contentStyle?: StyleProp<ViewStyle> };

export function HistoryFilterContainer({ children, contentStyle }: HistoryFilterContainerProps) {
  const isInReport = use(HistoryFilterContext) === 'report';
  if (isInReport) return <View style={{ gap: SPACE.s }}>{children}</View>;
  return (
    <ScrollView
      contentContainerStyle={[{ gap: SPACE.s }, contentStyle]}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0, flexShrink: 0 }}
    >
      {children}
    </ScrollView>
  );
}

/** A report needs a period. */
function useDateEmptyLabel(): string {
  const { t } = useTranslation();
  const isInReport = use(HistoryFilterContext) === 'report';
  return isInReport ? t('filter.row.choose') : t('filter.row.all.dates');
}

type HistoryFilterDateProps = { date?: DateRange; onDateSelect: (date?: DateRange) => void };

export function HistoryFilterDate({
  date,
  durationMax,
  onDateSelect,
  placeholder,
}: HistoryFilterDateProps & { durationMax?: Duration; placeholder?: string }) {
  const { t } = useTranslation();
  const emptyLabel = useDateEmptyLabel();
  return (
    <HistoryFilter
      canClear
      isActive={!!date}
      label={date ? dateRangeFormat(date) : (placeholder ?? emptyLabel)}
      onClearPress={() => onDateSelect()}
      onPress={() => dateRangeAsk({ durationMax, value: date }).then(onDateSelect, noop)}
      testID="HistoryFilterDate"
      title={t('history.type.date')}
    />
  );
}

type HistoryFilterDateTradeProps = HistoryFilterDateProps & { timePeriod: HistoryReportTimePeriod };

/** For trades, whose recent and archived part are listed apart. */
export function HistoryFilterDateTrade(props: HistoryFilterDateTradeProps) {
  const { date, onDateSelect, timePeriod } = props;
  const { t } = useTranslation();
  const isLite = use(HistoryFilterContext) === 'lite';
  const emptyLabel = useDateEmptyLabel();
  return (
    <HistoryFilter
      canClear
      isActive={!!date}
      label={date ? dateRangeFormat(date) : emptyLabel}
      onClearPress={() => onDateSelect()}
      onPress={() =>
        modalPresent(HistoryFilterDateTradeModal, { date, isLite, timePeriod }).then(
          onDateSelect,
          noop,
        )
      }
      testID="HistoryFilterDate"
      title={t('history.type.date')}
    />
  );
}

type HistoryFilterTimePeriodProps = {
  timePeriod: HistoryReportTimePeriod;
  /** The list takes its range away too, which lies in the other part. */
  onTimePeriodSelect: (timePeriod: HistoryReportTimePeriod) => void;
};

/** Turns a list of trades from the recent ones to the archive, and back. */
export function HistoryFilterTimePeriod(props: HistoryFilterTimePeriodProps) {
  const { t } = useTranslation();
  return (
    <HistoryFilterChoice
      isRequired
      labelOf={(period) => t(`history.timePeriod.${period}`)}
      onSelect={(period) => period && props.onTimePeriodSelect(period)}
      testID="HistoryFilterTimePeriod"
      title={t('history.timePeriod.title')}
      value={props.timePeriod}
      values={Object.values(HistoryReportTimePeriod)}
    />
  );
}

type HistoryFilterCurrencyProps = Partial<HistoryFilterProps> & {
  currency?: string;
  onCurrencySelect: (ticker?: string) => void;
  placeholder?: string;
};

export function HistoryFilterCurrency({
  currency,
  onCurrencySelect,
  placeholder,
  ...chip
}: HistoryFilterCurrencyProps) {
  const { t } = useTranslation();
  return (
    <HistoryFilter
      testID="HistoryFilterCurrency"
      title={t('filter.rows.currency')}
      {...chip}
      canClear
      isActive={!!currency}
      label={currency ?? placeholder ?? t('filter.row.all.tickers')}
      onClearPress={() => onCurrencySelect()}
      onPress={() => modalPresent(FilterCurrencySelectModal, currency).then(onCurrencySelect, noop)}
    />
  );
}

/** "BTC/USDT", or "BTC PERP" for the currency's futures. */
function marketLabel(name: string): string {
  const [ticker, money] = name.split('_');
  return marketNameIsFutures(name) ? `${ticker} ${money}` : `${ticker}/${money}`;
}

type HistoryFilterMarketProps = {
  /** Its name. */
  market?: string;
  onMarketSelect: (market?: string) => void;
  filter?: HistoryFilterMarketKind;
  /** One market is always chosen. */
  required?: boolean;
};

export function HistoryFilterMarket(props: HistoryFilterMarketProps) {
  const { filter, market, onMarketSelect, required } = props;
  const { t } = useTranslation();
  return (
    <HistoryFilter
      canClear={!required}
      isActive={!!market}
      label={market ? marketLabel(market) : t('filter.row.all.markets')}
      onClearPress={() => onMarketSelect()}
      onPress={() =>
        modalPresent(HistoryFilterMarketModal, {
          filter,
          required,
          selectedItem: market === undefined ? undefined : { market },
        }).then((chosen) => onMarketSelect(chosen?.market), noop)
      }
      testID="HistoryFilterMarket"
      title={t('filter.rows.market')}
    />
  );
}

type HistoryFilterChoiceProps<Value extends string | number> = {
  /** Names the filter, on its chip and above its options. */
  title: string;
  /** Above the options in its place. */
  modalTitle?: string;
  /** The label of no choice; "All" when absent. */
  allLabel?: string;
  values: readonly Value[];
  value?: Value;
  /** The text under "filter.row." when absent. */
  labelOf?: (value: Value) => string;
  onSelect: (value?: Value) => void;
  /** One of the values is always chosen. */
  isRequired?: boolean;
  testID?: string;
};

/** A filter that takes one of a few values: a status, a side, a direction. */
export function HistoryFilterChoice<Value extends string | number>({
  allLabel,
  isRequired,
  labelOf,
  modalTitle,
  onSelect,
  testID = 'HistoryFilterChoice',
  title,
  value,
  values,
}: HistoryFilterChoiceProps<Value>) {
  const { t } = useTranslation();
  const label = labelOf ?? ((choice: Value) => t(`filter.row.${choice}`));
  const all = allLabel ?? t('filter.row.all.any');
  const open = async () => {
    const options = values.map((choice) => ({ key: String(choice), label: label(choice) }));
    const selected = value === undefined ? null : String(value);
    const payload = {
      all: isRequired ? undefined : all,
      options,
      selected,
      title: modalTitle ?? title,
    };
    const chosen = await modalPresent(HistoryFilterChoiceModal, payload);
    onSelect(values.find((choice) => String(choice) === chosen));
  };
  return (
    <HistoryFilter
      canClear={!isRequired}
      isActive={value !== undefined && !isRequired}
      label={value === undefined ? all : label(value)}
      onClearPress={() => onSelect()}
      onPress={() => open().catch(noop)}
      testID={testID}
      title={title}
    />
  );
}

type ChoicePayload = {
  title: string;
  /** The option for no choice. */
  all?: string;
  options: { key: string; label: string }[];
  selected: string | null;
};

/** Resolves with the key of the chosen option, or with null for all. */
function HistoryFilterChoiceModal({
  onReject,
  onResolve,
  payload: { all, options, selected, title },
}: ModalProps<ChoicePayload, string | null>) {
  return (
    <HistoryFilterModal onClose={onReject} title={title}>
      {all !== undefined && (
        <ModalSelectOption
          isSelected={selected === null}
          label={all}
          onSelect={() => onResolve(null)}
          testID="HistoryFilterOption/all"
        />
      )}
      {options.map(({ key, label }) => (
        <ModalSelectOption
          isSelected={key === selected}
          key={key}
          label={label}
          onSelect={() => onResolve(key)}
          testID={`HistoryFilterOption/${key}`}
        />
      ))}
    </HistoryFilterModal>
  );
}

type HistoryFilterModalProps = {
  title: string;
  fullscreen?: boolean;
  enableContentPanningGesture?: boolean;
  onClose: () => void;
  /** The options. */
  children: ReactNode;
};

export function HistoryFilterModal({
  children,
  enableContentPanningGesture,
  fullscreen,
  onClose,
  title,
}: HistoryFilterModalProps) {
  const Frame = fullscreen ? ModalScreen : Modal;
  return (
    <Frame
      enableContentPanningGesture={enableContentPanningGesture}
      onClose={onClose}
      testID="HistoryFilterModal"
    >
      <Frame.Content>
        <Frame.Title>{title}</Frame.Title>
        <View role="radiogroup" style={{ gap: SPACE.xs, marginTop: SPACE.s }}>
          {children}
        </View>
      </Frame.Content>
      <Frame.ButtonContainer>
        <Frame.ButtonClose />
      </Frame.ButtonContainer>
    </Frame>
  );
}

const sheet = Styles.create(({ theme }) => ({
  chip: {
    backgroundColor: theme.color.textHeadInvert,
    borderColor: theme.color.iconSecondary,
    borderRadius: RADIUS.pill,
    borderWidth: 1,
    flexDirection: 'row',
    height: 36,
  },
  chipLite: { backgroundColor: theme.color.bgLayer2, borderColor: theme.color.border, height: 24 },
  chipActive: { backgroundColor: theme.color.accentBlue, borderColor: theme.color.accentBlue },
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs, paddingLeft: SPACE.m },
  clear: { justifyContent: 'center', paddingLeft: SPACE.s },
  end: { paddingRight: SPACE.m },
  line: {
    backgroundColor: theme.color.bgLayer3,
    borderRadius: RADIUS.s,
    flexDirection: 'row',
    minHeight: 48,
  },
  lineLabel: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: SPACE.s,
    paddingHorizontal: SPACE.m,
  },
  lineTitle: { flex: 1 },
  lineText: { flexShrink: 1, textAlign: 'right' },
  lineClear: { justifyContent: 'center', paddingHorizontal: SPACE.m },
}));
