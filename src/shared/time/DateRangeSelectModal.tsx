/*
 * Shows a modal with a calendar in which the user marks a range and confirms it. The range is a
 * draft in local state: the calendar changes it, the heading shows it, and it leaves through
 * `onResolve` only on confirmation. The limits passed to the calendar are worked out anew from the
 * draft on each render.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { AlertSimple } from '#/shared/designSystem/components/alert/AlertSimple';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { DateRangeList } from '#/shared/designSystem/components/calendar/DateRangeList';
import type { IconDrawing } from '#/shared/designSystem/components/icon/Icon';
import { Modal } from '#/shared/designSystem/components/modal/Modal';
import { Text } from '#/shared/designSystem/components/text/Text';
import type { ModalProps } from '#/shared/designSystem/store/modal/modalTypes';
import { t } from '#/shared/localization/t';
import { dateNow } from './dateNow';
import { type DateRange, dateRangeFormat } from './dateRange';
import { dateRangeBounds } from './dateRangeBounds';
import type { Duration } from './duration';
import type { TimeZone } from './TimeZone';

export type DateRangeSelectModalPayload = {
  /** The range to start with. */
  value?: DateRange | null;
  dateMin?: Date;
  /** The present when absent. */
  dateMax?: Date;
  /**
   * Goes into the bounds together with the current draft, not into the calendar directly.
   */
  durationMax?: Duration;
  /**
   * Used for the bounds, the calendar and the heading alike, so that all three agree on where a
   * day begins.
   */
  timeZone?: TimeZone;
  buttonText?: string;
  /** Stands above the chosen range. */
  dateRangeText?: string;
  ButtonIcon?: IconDrawing;
  /** Stands above the calendar. */
  notice?: string;
};

/** Lets the user pick a range of days; dismissing it rejects. */
export function DateRangeSelectModal({
  payload,
  onResolve,
  onReject,
}: ModalProps<DateRangeSelectModalPayload, DateRange>) {
  const { ButtonIcon, buttonText, dateRangeText, durationMax, notice, timeZone, value } = payload;
  // Read on the first render only; a later change of the payload's `value` doesn't reach the
  // draft. Null becomes undefined here.
  const [range, setRange] = useState(value ?? undefined);
  // `dateNow` is passed, not called, so React runs it once. The default upper limit then stays the
  // same instant while the modal is open.
  const [now] = useState(dateNow);
  const bounds = dateRangeBounds(range, durationMax, {
    dateMin: payload.dateMin,
    dateMax: payload.dateMax ?? now,
    timeZone,
  });

  // Serves as the visible heading and as the modal's accessibility label.
  const title = dateRangeText ?? t('dateRange.title');
  return (
    <Modal accessibilityLabel={title} onClose={onReject} testID="DateRangeSelectModal">
      <View style={{ gap: 4, paddingBottom: 16 }}>
        <Text variant="body">{title}</Text>
        <Text color={range ? 'textHead' : 'textHint'} variant="h3">
          {range ? dateRangeFormat(range, { timeZone }) : t('dateRange.empty')}
        </Text>
      </View>
      {notice && <AlertSimple style={{ marginBottom: 16 }} text={notice} />}
      <DateRangeList {...bounds} onValueChange={setRange} timeZone={timeZone} value={range} />
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!range}
          IconLeft={ButtonIcon}
          onPress={() => range && onResolve(range)}
          testID="DateRangeSelectModal/confirm"
          text={buttonText ?? t('dateRange.apply')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}
