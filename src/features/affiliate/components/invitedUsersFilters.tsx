/*
 * Turns the choice made on the invited users list into API filters, and offers the header buttons
 * that act on that choice. The download button opens a confirmation modal with the choice as its
 * payload, and confirming sends the filters built by invitedUsersFilters to create a report. The
 * history button leads to the reports tab, and a small badge component shows a user's status.
 */
import Download from 'lucide-react-native/icons/download';
import History from 'lucide-react-native/icons/history';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { historyNavigate } from '#/shared/appMode/historyNavigate';
import {
  BadgeSimple,
  ButtonIcon,
  ButtonPlainPrimary,
  Modal,
  ModalConfirm,
  type ModalProps,
  modalPresent,
  RowSimple,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';
import type { InvitedUserStatus } from '../core/affiliateEnums';
import { periodFromDays, periodIntoFilters } from '../core/affiliatePeriod';
import {
  type AffiliateUsersFilters,
  affiliateReportCreateMutation,
} from '../core/api/affiliateInvitedUsers';
import { getAffiliateStatusTitle, getAffiliateUserStatusBadge } from '../utils/affiliateFormat';
import { Line } from './Line';

/** What the list of invited users is narrowed to. */
type InvitedUsersChoice = {
  /**
   * Each field is optional, and a missing one means no narrowing by it: the modal then shows "all"
   * texts for dates and status.
   */
  campaignId?: string;
  dateRange?: DateRange;
  selectedStatus?: InvitedUserStatus;
};

/**
 * Renames selectedStatus to status and flattens the date range into the filter object. Without a
 * dateRange the spread adds nothing, so no period keys appear, while campaignId and status stay as
 * keys holding undefined. A choice of only a status thus gives that status and no period.
 */
export function invitedUsersFilters(choice: InvitedUsersChoice): AffiliateUsersFilters {
  const { campaignId, dateRange, selectedStatus: status } = choice;
  return { campaignId, status, ...(dateRange && periodIntoFilters(periodFromDays(dateRange))) };
}

export function InvitedUserStatusBadge({ status }: { status: InvitedUserStatus }) {
  return (
    <BadgeSimple
      Badge={getAffiliateUserStatusBadge(status)}
      text={getAffiliateStatusTitle(status)}
    />
  );
}

function AffiliateInvitedUsersReportModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<InvitedUsersChoice>) {
  const { dateRange, selectedStatus } = payload;
  const generate = async () => {
    // Uses the same conversion that is exported for other callers, so the report follows the
    // filter rules kept in invitedUsersFilters. The toast and onResolve wait for the request; if
    // it throws, neither runs.
    await mutationExecute(affiliateReportCreateMutation(), invitedUsersFilters(payload));
    toastSuccessShow(t('affiliate.invitedUsers.report.done'));
    onResolve();
  };
  return (
    <ModalConfirm
      action={{ whereToLook: t('affiliate.invitedUsers.report.whereToLook') }}
      confirmText={t('affiliate.invitedUsers.report.button')}
      onClose={onReject}
      onConfirm={generate}
      testID="AffiliateInvitedUsersReportModal"
    >
      <Modal.Title>{t('affiliate.invitedUsers.report.title')}</Modal.Title>
      <Modal.Text style={{ marginBottom: SPACE.s }}>
        {t('affiliate.invitedUsers.report.text')}
      </Modal.Text>
      <RowSimple
        text={dateRange ? dateRangeFormat(dateRange) : t('filter.row.all.dates')}
        title={t('affiliate.statistics.period')}
      />
      <RowSimple
        text={
          selectedStatus
            ? getAffiliateStatusTitle(selectedStatus)
            : t('affiliate.campaign.status.all')
        }
        title={t('affiliate.status')}
      />
    </ModalConfirm>
  );
}

/**
 * The props themselves are the choice, and the whole object becomes the modal's payload. The modal
 * therefore shows the choice as it was when the button was pressed. A prop added here would reach
 * the payload too.
 */
export function InvitedUsersHeaderRight(choice: InvitedUsersChoice) {
  const navigation = useNavigation();
  return (
    <Line>
      <ButtonIcon
        accessibilityLabel={t('affiliate.invitedUsers.report.title')}
        Button={ButtonPlainPrimary}
        Icon={Download}
        onPress={() => modalPresent(AffiliateInvitedUsersReportModal, choice)}
        testID="Download"
      />
      <ButtonIcon
        accessibilityLabel={t('affiliate.invitedUsers.report.list')}
        Button={ButtonPlainPrimary}
        Icon={History}
        onPress={() => historyNavigate(navigation, { tab: 'reports' })}
        testID="History"
      />
    </Line>
  );
}
