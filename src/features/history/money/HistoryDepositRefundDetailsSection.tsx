// What became of the requests to send a deposit back.

import { type StyleProp, View, type ViewStyle } from 'react-native';
import { OwnAmountRow } from '#/shared/currency/balance/OwnAmount';
import {
  BadgeCritical,
  BadgeInfo,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  HistoryRowCopy,
  Row,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { HistoryDetailsDateRow } from '../components/historyDetailsRows';
import type { HistoryDeposit, HistoryDepositRefundRecord } from './core/historyDeposits';
import {
  HistoryDepositRefundOverallStatus,
  HistoryDepositRefundRecordStatus,
} from './core/historyMoneyEnums';

/**
 * Pairs a record's status with its badge and the translation key of its text. The keys are typed
 * as plain strings, so a status that the enum doesn't know can be looked up too and gives
 * undefined.
 */
const BADGES = new Map<string, [BadgeMember, text: string]>([
  [HistoryDepositRefundRecordStatus.Canceled, [BadgeCritical, 'history.status.canceled']],
  [HistoryDepositRefundRecordStatus.Completed, [BadgeSuccess, 'history.status.successful']],
  [HistoryDepositRefundRecordStatus.Processing, [BadgeInfo, 'history.status.in_process']],
]);

function HistoryDepositRefundStatusBadge({ status }: { status: string }) {
  // The empty array lets the destructuring work for an unknown status: both names are then
  // undefined and no badge is drawn, while the rest of the card stays.
  const [Badge, text] = BADGES.get(status) ?? [];
  return Badge && text ? (
    <BadgeSimple Badge={Badge} testID="HistoryRefundStatus" text={t(text)} />
  ) : null;
}

type RecordCardProps = {
  record: HistoryDepositRefundRecord;
  ticker: string;
  fundsReturned: boolean;
};

function HistoryDepositRefundRecordCard({ fundsReturned, record, ticker }: RecordCardProps) {
  const { address, amount, createdAt, memo, status, transactionHash } = record;
  // The overall status belongs to the deposit as a whole, so the record must be Completed itself
  // as well. With a Canceled and a Completed record under FundsReturned, only the Completed card
  // is titled as returned. A Completed record without FundsReturned still reads as asked for.
  const isReturned = fundsReturned && status === HistoryDepositRefundRecordStatus.Completed;
  return (
    <Row.Container borderColor="border">
      <Row>
        <Row.Item position="start">
          <Row.Title>
            {t(isReturned ? 'history.refund.returned' : 'history.refund.asked')}
          </Row.Title>
        </Row.Item>
        <Row.Item position="end">
          <HistoryDepositRefundStatusBadge status={status} />
        </Row.Item>
      </Row>
      <OwnAmountRow text={formatMoney(amount, ticker)} title={t('history.refund.amount')} />
      <HistoryDetailsDateRow seconds={createdAt} title={t('history.createDate')} />
      {address && <HistoryRowCopy text={address} title={t('history.movement.address')} />}
      {memo && <HistoryRowCopy text={memo} title={t('history.movement.memo')} />}
      {transactionHash && (
        <HistoryRowCopy text={transactionHash} title={t('history.movement.hash')} />
      )}
    </Row.Container>
  );
}

type RefundSectionProps = { deposit: HistoryDeposit; style?: StyleProp<ViewStyle> };

/** The latest request comes first; a deposit that nobody has asked back yet may tell of none. */
export function HistoryDepositRefundDetailsSection({ deposit, style }: RefundSectionProps) {
  const { refund, ticker } = deposit;
  // Covers a missing refund, missing records and an empty list alike, so the heading never stands
  // without cards.
  if (!refund?.records?.length) return null;
  // Worked out once for the deposit and passed to each card, which weighs it against its own
  // status.
  const fundsReturned = refund.overallStatus === HistoryDepositRefundOverallStatus.FundsReturned;
  // The records are expected oldest first. toReversed makes a new array, whereas reverse would
  // reorder the deposit's own data in place and flip the order again on the next render.
  return (
    <View style={[styles.section, style]}>
      <Text variant="h2">{t('history.depositDetails.refundDetails')}</Text>
      {refund.records.toReversed().map((record) => (
        <HistoryDepositRefundRecordCard
          fundsReturned={fundsReturned}
          key={record.id}
          record={record}
          ticker={ticker}
        />
      ))}
    </View>
  );
}

const styles = Styles.create({ section: { gap: SPACE.m } });
