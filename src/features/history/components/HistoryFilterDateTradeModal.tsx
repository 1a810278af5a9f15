import { useState } from 'react';
import { View } from 'react-native';
import {
  AlertSimple,
  AlertWarning,
  ButtonPrimary,
  ButtonSimple,
  DateRangeList,
  Modal,
  type ModalProps,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import {
  type HistoryReportTimePeriod,
  historyReportTimePeriodIntoDateLimits,
} from '../core/historyPeriod';

type Payload = { date?: DateRange; isLite: boolean; timePeriod: HistoryReportTimePeriod };

/** Lets the user pick days of the recent trades, or of the archive. */
export function HistoryFilterDateTradeModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<Payload, DateRange>) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const [range, setRange] = useState(payload.date);
  const [now] = useState(() => new Date());
  const limits = historyReportTimePeriodIntoDateLimits(payload.timePeriod);
  return (
    <Modal onClose={onReject} testID="HistoryFilterDateTradeModal">
      <Modal.Title>{t('history.type.date')}</Modal.Title>
      <AlertSimple
        Alert={AlertWarning}
        style={styles.alert}
        text={t(
          payload.isLite
            ? 'liteHistory.convert.periodLimit'
            : 'history.filterDateTradeModal.limitAlert.text',
        )}
      />
      <DateRangeList dateMax={now} {...limits} onValueChange={setRange} value={range} />
      <View style={styles.chosen}>
        <Text variant="body-s">{t('dateRange.title')}</Text>
        <Text color={range ? 'textHead' : 'textHint'} variant="body-l">
          {range ? dateRangeFormat(range) : t('dateRange.empty')}
        </Text>
      </View>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonPrimary}
          disabled={!range}
          onPress={() => range && onResolve(range)}
          testID="HistoryFilterDateTradeModal/confirm"
          text={t('dateRange.apply')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

const sheet = Styles.create(({ theme }) => ({
  alert: { marginVertical: SPACE.m },
  chosen: {
    backgroundColor: theme.color.bgLayer2,
    borderRadius: RADIUS.m,
    gap: SPACE.xxs,
    marginTop: SPACE.s,
    paddingHorizontal: SPACE.l,
    paddingVertical: SPACE.m,
  },
}));
