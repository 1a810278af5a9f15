/*
 * Asks for a period and other filters and then orders a list as a file. `HistoryReportModal` is
 * the frame with its button and outcomes, and `HistoryListReportModal` fills it for lists whose
 * filters are one record. The second keeps a copy of the filters, hands it to the chips, and turns
 * it into a request when the button is pressed.
 */
import { type ReactNode, useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  Modal,
  type ModalProps,
  modalPresent,
  SPACE,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { type DateRange, dateRangeDays } from '#/shared/time/dateRange';
import {
  exportSettingsQuery,
  generateExportMutation,
  type HistoryExportRequest,
} from '../core/api/historyExports';
import { HistoryFilterContext } from '../core/historyFilterContext';

type HistoryReportModalProps = {
  title: string;
  disabled: boolean;
  /**
   * Its promise drives the button's loading state through `useAction`.
   */
  onGenerate: () => Promise<unknown>;
  onSuccess: () => void;
  onClose: () => void;
  /** The list's own filters, bound to the report's copy of their values. */
  children: ReactNode;
};

/** Asks for a list as a file. */
export function HistoryReportModal({
  children,
  disabled,
  onClose,
  onGenerate,
  onSuccess,
  title,
}: HistoryReportModalProps) {
  // Success shows a toast and then calls `onSuccess`, whereas an unknown outcome only closes the
  // modal, with no word of success.
  const { isPending, run } = useAction(onGenerate, {
    onDone: () => {
      toastSuccessShow(t('history.report.done'));
      onSuccess();
    },
    onUnknown: onClose,
    whereToLook: t('history.report.whereToLook'),
  });
  return (
    <Modal onClose={onClose} testID="HistoryReportModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.m }}>
        <Modal.Title>{title}</Modal.Title>
        <Modal.Text>{t('history.report.text')}</Modal.Text>
        <HistoryFilterContext value="report">{children}</HistoryFilterContext>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={disabled}
          loading={isPending}
          onPress={() => void run()}
          testID="HistoryReportGenerate"
          text={t('history.report.generate')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * `date` is required of the filter type because the modal checks the period itself; other fields
 * pass through untouched.
 */
type HistoryListReport<Filters extends { date?: DateRange }> = {
  title: string;
  /** What the list is narrowed to at the moment. */
  filters: Filters;
  /** The list's chips. */
  chips: (filters: Filters, onChange: (change: Partial<Filters>) => void) => ReactNode;
  /**
   * Gets the modal's copy as it stands when the button is pressed, not the list's filters.
   */
  request: (filters: Filters) => HistoryExportRequest;
};

/** A report of a list whose filters are one record. It starts from them and changes only its copy. */
function HistoryListReportModal<Filters extends { date?: DateRange }>({
  onReject,
  onResolve,
  payload: { chips, request, title, ...payload },
}: ModalProps<HistoryListReport<Filters>>) {
  // The payload only seeds the state, so changes made here never reach the list behind.
  const [filters, setFilters] = useState(payload.filters);
  const { data: settings } = useQuery(exportSettingsQuery());
  // Without a known limit the number is infinite, so no period counts as too long.
  const days = settings?.periodDaysMax ?? Number.POSITIVE_INFINITY;
  // The limit itself is still allowed: with `days` at 90, a range of 90 days passes and one of 91
  // disables the button and shows the message.
  const isTooLong = !!filters.date && dateRangeDays(filters.date) > days;
  return (
    <HistoryReportModal
      disabled={!filters.date || isTooLong}
      onClose={onReject}
      onGenerate={() => mutationExecute(generateExportMutation(), request(filters))}
      onSuccess={() => onResolve()}
      title={title}
    >
      {chips(filters, (change) => setFilters((current) => ({ ...current, ...change })))}
      {isTooLong && (
        <Text color="conditionError" variant="body-s">
          {t('history.report.tooLong', { days })}
        </Text>
      )}
    </HistoryReportModal>
  );
}

/**
 * Opens the modal and leaves its result unused, as the modal does the ordering and the toast
 * itself.
 */
export function historyReportPresent<Filters extends { date?: DateRange }>(
  report: HistoryListReport<Filters>,
): void {
  void modalPresent(HistoryListReportModal<Filters>, report);
}
