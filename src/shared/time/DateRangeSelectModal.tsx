import { useState } from 'react';
import { View } from 'react-native';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { ButtonPrimary } from '#/shared/designSystem/components/button/buttons';
import { DateRangeList } from '#/shared/designSystem/components/calendar/DateRangeList';
import type { IconDrawing } from '#/shared/designSystem/components/icon/Icon';
import { Modal } from '#/shared/designSystem/components/modal/Modal';
import { Text } from '#/shared/designSystem/components/text/Text';
import type { ModalProps } from '#/shared/designSystem/store/modal/modalTypes';
import { useTranslation } from '#/shared/localization/useTranslation';
import { type DateRange, dateRangeFormat } from './dateRange';
import { dateRangeBounds } from './dateRangeBounds';
import type { Duration } from './duration';
import type { TimeZone } from './TimeZone';

type DateRangeSelectModalPayload = {
  /** The range to start with. */
  value?: DateRange | null;
  dateMin?: Date;
  durationMax?: Duration;
  timeZone?: TimeZone;
  buttonText?: string;
  /** Stands above the chosen range. */
  dateRangeText?: string;
  ButtonIcon?: IconDrawing;
};

/** Lets the user pick a range of days; dismissing it rejects. */
export function DateRangeSelectModal({
  payload: { value, dateMin, durationMax, timeZone, buttonText, dateRangeText, ButtonIcon },
  onResolve,
  onReject,
}: ModalProps<DateRangeSelectModalPayload, DateRange>) {
  const { t } = useTranslation();
  const [range, setRange] = useState(value ?? undefined);
  const [now] = useState(() => new Date());
  const bounds = dateRangeBounds(range, durationMax, { dateMin, dateMax: now });

  return (
    <Modal onClose={onReject} testID="DateRangeSelectModal">
      <View style={{ gap: 4, paddingBottom: 16 }}>
        <Text variant="body">{dateRangeText ?? t('dateRange.title')}</Text>
        <Text color={range ? 'textHead' : 'textHint'} variant="h3">
          {range ? dateRangeFormat(range, { timeZone }) : t('dateRange.empty')}
        </Text>
      </View>
      <DateRangeList {...bounds} onValueChange={setRange} timeZone={timeZone} value={range} />
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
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
