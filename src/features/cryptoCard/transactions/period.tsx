/*
 * Turns a chosen date range into the period sent to the service, and draws the small buttons that
 * pick a period or start another action.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import { ButtonSecondaryFilled, type IconDrawing } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateToSeconds } from '#/shared/time/date';
import { dateAlignToEndOf } from '#/shared/time/dateAlign';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import { dateRangeAsk } from '#/shared/time/dateRangeAsk';
import { TimeUnit } from '#/shared/time/TimeUnit';
import type { CryptoCardPeriod } from '../core/api/cryptoCardTransactions';

/** With all of its last day, so that a range that ends today takes in what is paid later. */
export function cryptoCardPeriodOf(range: DateRange | undefined): CryptoCardPeriod {
  // An empty object adds nothing when spread into a request, so no range means no limit.
  if (!range) return {};
  // Works on a copy of `range.to`. A range that ends on 8 March at 15:00 is sent with the last
  // second of 8 March.
  const end = dateAlignToEndOf(new Date(range.to), TimeUnit.Day);
  return { from: dateToSeconds(range.from), to: dateToSeconds(end) };
}

type ChipProps = {
  Icon: IconDrawing;
  loading?: boolean;
  onPress: () => unknown;
  testID: string;
  text: string;
};

/** A small button above a list or a chart. */
export function CryptoCardChip({ Icon, loading, text, ...props }: ChipProps) {
  return (
    <ButtonSecondaryFilled {...props} isBusy={loading} size="s" style={{ gap: 6 }}>
      <ButtonSecondaryFilled.Icon Icon={Icon} size={16} />
      <ButtonSecondaryFilled.Text>{text}</ButtonSecondaryFilled.Text>
      {loading && <ButtonSecondaryFilled.Loader />}
    </ButtonSecondaryFilled>
  );
}

type PeriodButtonProps = { onSelect: (range: DateRange) => void; value: DateRange | undefined };

/**
 * Without a value the text says that all time is shown. `onSelect` runs only when the dialog's
 * promise resolves, so otherwise the period stays as it was.
 */
export function CryptoCardPeriodButton({ onSelect, value }: PeriodButtonProps) {
  return (
    <CryptoCardChip
      Icon={CalendarDays}
      onPress={() => void dateRangeAsk({ value }).then(onSelect)}
      testID="Period"
      text={value ? dateRangeFormat(value) : t('cryptoCard.transaction.period.all')}
    />
  );
}
