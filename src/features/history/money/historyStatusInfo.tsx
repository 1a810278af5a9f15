// What a status that holds money back means, and what can be done.
import type { ReactNode } from 'react';
import {
  ButtonSimple,
  type ModalProps,
  ModalResult,
  modalPresent,
  ResultInfo,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { HistoryDepositStatus, HistoryTransactionDirection } from './core/historyMoneyEnums';
import type { HistoryMovement } from './core/historyMovements';

/**
 * Just what the travel rule button needs: the direction picks the screen and the id goes along as
 * its parameter.
 */
type Transaction = Pick<HistoryMovement, 'direction' | 'id'>;

/**
 * The status is used for the title alone, while name ends up as the testID.
 */
type StatusInfoProps = {
  name: string;
  status: HistoryDepositStatus;
  text: string;
  onClose: () => void;
  children?: ReactNode;
};

/**
 * The common frame of the three modals below. The title is looked up by status, so it reads the
 * same key that a list would use for 'history.status', and the children come after as whatever
 * action the status allows.
 */
function StatusInfo({ children, name, onClose, status, text }: StatusInfoProps) {
  return (
    <ModalResult
      onClose={onClose}
      Result={ResultInfo}
      size="xl"
      testID={name}
      text={text}
      title={t(`history.status.${status}`)}
    >
      {children}
    </ModalResult>
  );
}

/**
 * Has no children, since there is nothing for the user to do. Closing resolves with no value; the
 * arrow function keeps any argument of the close event from becoming the result.
 */
function HistoryStatusCreditedPendingInfoModal({ onResolve }: ModalProps) {
  return (
    <StatusInfo
      name="HistoryStatusCreditedPendingInfoModal"
      onClose={() => onResolve()}
      status={HistoryDepositStatus.CreditedPending}
      text={t('history.statusInfo.creditedPending.text')}
    />
  );
}

function HistoryStatusAmlInfoModal({ onResolve }: ModalProps) {
  return (
    <StatusInfo
      name="HistoryStatusAmlInfoModal"
      onClose={() => onResolve()}
      status={HistoryDepositStatus.AmlFrozen}
      text={t('history.statusInfo.aml.text')}
    />
  );
}

/**
 * Without onLeave the button works on its own in a page; inside a modal it is the way to close
 * that modal.
 */
type TravelRuleButtonProps = { transaction: Transaction; onLeave?: () => void };

/** The way to the questions that hold the money back. */
export function HistoryTravelRuleButton({ onLeave, transaction }: TravelRuleButtonProps) {
  const navigation = useNavigation();
  const { direction, id } = transaction;
  // Anything that isn't a deposit is taken for a withdrawal, so a further direction would need its
  // own branch here.
  const isDeposit = direction === HistoryTransactionDirection.Deposit;
  return (
    <ButtonSimple
      onPress={() => {
        // The modal is told to close before the navigation starts, so that it isn't left over the
        // verification screen.
        onLeave?.();
        navigation.navigate(
          isDeposit ? 'DepositTravelRuleVerification' : 'WithdrawTravelRuleVerification',
          { id },
        );
      }}
      testID="TravelRuleVerification"
      text={t('history.statusInfo.travelRule.verify')}
    />
  );
}

/**
 * Closing the modal and pressing the button both resolve it; only the button also navigates. This
 * is the one modal here that needs a payload, because its action depends on the transaction.
 */
function HistoryStatusTravelRuleInfoModal({
  onResolve,
  payload: { transaction },
}: ModalProps<{ transaction: Transaction }>) {
  return (
    <StatusInfo
      name="HistoryStatusTravelRuleInfoModal"
      onClose={() => onResolve()}
      status={HistoryDepositStatus.TravelRuleFrozen}
      text={t('history.statusInfo.travelRule.text')}
    >
      <HistoryTravelRuleButton onLeave={() => onResolve()} transaction={transaction} />
    </StatusInfo>
  );
}

/** Explains the status; nothing for one that explains itself. */
export function historyStatusInfoHandler(
  status: HistoryDepositStatus,
  transaction: Transaction,
): (() => void) | undefined {
  // Hands back a function instead of opening the modal, so a caller can tell from undefined that
  // there is nothing to press. The transaction matters to the travel rule case only. A status
  // added to the enum falls to the default and gets no explanation until it has a case here.
  switch (status) {
    case HistoryDepositStatus.CreditedPending:
      return () => void modalPresent(HistoryStatusCreditedPendingInfoModal, undefined);
    case HistoryDepositStatus.AmlFrozen:
      return () => void modalPresent(HistoryStatusAmlInfoModal, undefined);
    case HistoryDepositStatus.TravelRuleFrozen:
      return () => void modalPresent(HistoryStatusTravelRuleInfoModal, { transaction });
    default:
      return undefined;
  }
}
