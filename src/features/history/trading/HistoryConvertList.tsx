/*
 * Lists conversions between currencies, with the details of each on a press and a report of the
 * same choice. The filters live in the list's state, and one function turns them into request
 * parameters for both the list and the report. A date that was not chosen stays absent in the
 * state; the default range is filled in only when a request or a report is made, and the date chip
 * shows it as a placeholder.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { useState } from 'react';
import { View } from 'react-native';
import {
  type ConvertHistoryItem,
  convertHistoryQuery,
} from '#/features/convert/core/api/conversions';
import { SupportTransactionType } from '#/features/support/core/supportEnums';
import { OwnAmount } from '#/shared/currency/balance/OwnAmount';
import { Icon, SPACE, Styles, Text } from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { formatRate } from '#/shared/localization/formatRate';
import { t } from '#/shared/localization/t';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { DURATION_DAY } from '#/shared/time/duration';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { HistoryListFrame } from '../components/HistoryListFrame';
import { HistoryMainRow } from '../components/HistoryMainRow';
import { historyRecordPresent } from '../components/HistoryRecordModal';
import { historyReportPresent } from '../components/HistoryReportModal';
import { HistoryFilterCurrency, HistoryFilterDate } from '../components/historyFilters';
import { useHistoryFilterCapture } from '../core/historyFilterContext';
import type { HistoryListProps } from '../core/historyListProps';
import { historyDateIntoFilters } from '../core/historyPeriod';
import { LiteCaptureHistoryFilter } from '../utils/liteHistoryCapture';
import {
  HISTORY_CONVERT_DAYS,
  historyConvertDateRangeDefault,
} from './core/historyConvertDateRangeDefault';

function HistoryConvertRow({ conversion }: { conversion: ConvertHistoryItem }) {
  const { createdAt, giveAmount, giveTicker, id, rate, receiveAmount, receiveTicker } = conversion;
  const give = formatMoney(giveAmount, giveTicker);
  const receive = formatMoney(receiveAmount, receiveTicker);
  // The rate is the price of one given unit in the received currency. Giving BTC for USDT at a
  // rate of 60000 reads as one BTC for 60000 USDT.
  const rateText = `1 ${giveTicker} = ${formatRate(rate, receiveTicker)}`;
  // The time comes in seconds. The same date serves the row in the default format and the record
  // down to the second.
  const date = dateFromSeconds(createdAt);
  const open = () =>
    historyRecordPresent({
      id,
      rows: [
        { title: t('history.convert.gave'), text: <OwnAmount>{give}</OwnAmount> },
        { title: t('history.convert.received'), text: <OwnAmount>{receive}</OwnAmount> },
        { title: t('history.convert.rate'), text: rateText },
        { title: t('history.type.date'), text: dateFormat(date, { unit: TimeUnit.Second }) },
      ],
      supportType: SupportTransactionType.Convert,
      title: t('history.convert.title'),
    });
  return (
    <HistoryMainRow accessibilityRole="button" onPress={open} testID={`HistoryConvert/${id}`}>
      <View style={styles.start}>
        <View style={styles.pair}>
          <Text color="textHead" font="InterMedium" variant="body-l">
            {giveTicker}
          </Text>
          <Icon Icon={ArrowRight} size={16} />
          <Text color="textHead" font="InterMedium" variant="body-l">
            {receiveTicker}
          </Text>
        </View>
        <Text variant="body-s">{dateFormat(date)}</Text>
      </View>
      <View style={styles.end}>
        <Text adjustsFontSizeToFit color="buttonBuy" font="InterNumbers" numberOfLines={1}>
          <OwnAmount>{`+${receive}`}</OwnAmount>
        </Text>
        <Text adjustsFontSizeToFit font="InterNumbers" numberOfLines={1} variant="body-s">
          <OwnAmount>{`-${give}`}</OwnAmount>
        </Text>
      </View>
    </HistoryMainRow>
  );
}

/**
 * No currency means all of them, but no date does not mean all time: the default range is used for
 * it.
 */
type Filters = { currency?: string; date?: DateRange };

type ChipsProps = { filters: Filters; onChange: (change: Partial<Filters>) => void };

/**
 * A component of its own, because the capture hook must run within a render. The longest period is
 * HISTORY_CONVERT_DAYS days, turned into a duration by multiplying with DURATION_DAY. Each chip
 * reports only its own field and leaves the merging to the owner of the filters.
 */
function Chips({ filters, onChange }: ChipsProps) {
  const capture = useHistoryFilterCapture();
  return (
    <>
      <HistoryFilterDate
        date={filters.date}
        durationMax={HISTORY_CONVERT_DAYS * DURATION_DAY}
        onDateSelect={capture(LiteCaptureHistoryFilter.Date, (date?: DateRange) =>
          onChange({ date }),
        )}
        placeholder={dateRangeFormat(historyConvertDateRangeDefault())}
      />
      <HistoryFilterCurrency
        currency={filters.currency}
        onCurrencySelect={capture(LiteCaptureHistoryFilter.Currency, (currency?: string) =>
          onChange({ currency }),
        )}
      />
    </>
  );
}

/**
 * Both the list and the report take chips in this form. It only creates the element, so it can be
 * called wherever a function of filters and a callback is wanted, and the hook waits until React
 * renders Chips.
 */
const chips = (filters: Filters, onChange: ChipsProps['onChange']) => (
  <Chips filters={filters} onChange={onChange} />
);

/** Conversions, a month at a time. */
export function HistoryConvertList(_props: HistoryListProps) {
  const [filters, setFilters] = useState<Filters>({});
  // The default range is asked for on each call and not kept in the state. With only BTC chosen,
  // the result holds the bounds of that range and the ticker BTC; without a currency the ticker is
  // undefined.
  const search = ({ currency, date }: Filters) => ({
    ...historyDateIntoFilters(date ?? historyConvertDateRangeDefault()),
    ticker: currency,
  });
  // Each change is merged into the current filters, so picking a date keeps the currency. A
  // cleared chip sends its field as undefined, which overwrites the earlier choice.
  return (
    <HistoryListFrame
      filters={chips(filters, (change) => setFilters((current) => ({ ...current, ...change })))}
      query={convertHistoryQuery(search(filters))}
      renderItem={(conversion) => <HistoryConvertRow conversion={conversion} />}
      report={() =>
        historyReportPresent({
          chips,
          filters: { ...filters, date: filters.date ?? historyConvertDateRangeDefault() },
          // The values are those chosen for the report, which starts from the list's filters but
          // has no way to change them. Going through the same search gives the default range again
          // if the date is cleared there.
          request: (values) => ({ ...search(values), exportType: 'convert' }),
          title: t('history.report.convert.title'),
        })
      }
    />
  );
}

/**
 * Both halves of a row may shrink. The zero minimum width lets the right one become narrower than
 * its amounts, which then scale down to one line.
 */
const styles = Styles.create({
  start: { flexShrink: 1, gap: SPACE.xs },
  pair: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  end: { alignItems: 'flex-end', flexShrink: 1, gap: SPACE.xs, minWidth: 0 },
});
