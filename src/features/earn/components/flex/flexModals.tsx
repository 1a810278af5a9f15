// The sheets that ask before a flexible plan is changed or closed.

import { View } from 'react-native';
import {
  ButtonDelete,
  Modal,
  ModalConfirm,
  ModalConfirmRecord,
  type ModalProps,
  RowSimple,
  SPACE,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { t } from '#/shared/localization/t';
import { type EarnFlexInvestment, earnFlexActiveRead } from '../../core/api/earnFlexInvestments';
import { EarnCloseSheet, EarnFigureRow } from '../EarnPlanHead';

/**
 * Passes the payload as the starting record and a reader for the same ticker, so the sheet can
 * obtain the position again. The texts are drawn from the record handed to the child function, not
 * from the payload. questionOf picks investedAmount as the part the user is asked about, which
 * leaves accrued outside the question. Confirming hands its value straight to onResolve, and the
 * caller takes the closed amount from there.
 */
export function EarnFlexClosePlanDetailsModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<EarnFlexInvestment, EarnFlexInvestment>) {
  return (
    <ModalConfirmRecord
      Button={ButtonDelete}
      closeText={t('lendingDetails.keep')}
      confirmText={t('lendingDetails.close')}
      onClose={onReject}
      onConfirm={onResolve}
      questionOf={({ investedAmount }) => investedAmount}
      read={earnFlexActiveRead(payload.ticker)}
      record={payload}
      testID="EarnFlexClosePlanDetailsModal"
    >
      {({ accrued, investedAmount, ticker }) => (
        <>
          <Modal.Title>{t('earn.flex.close.title')}</Modal.Title>
          <Modal.Text>{t('earn.flex.close.text')}</Modal.Text>
          <View style={{ marginTop: SPACE.s }}>
            <EarnFigureRow
              text={formatMoney(investedAmount, ticker)}
              title={t('earn.fixed.close.deposit')}
            />
            <RowSimple text={formatMoney(accrued, ticker)} title={t('earn.fixed.close.kept')} />
          </View>
        </>
      )}
    </ModalConfirmRecord>
  );
}

/** Offers to close the plan when a withdrawal would leave too little in it. */
export function EarnFlexClosePlanSimpleModal(answers: ModalProps<{ source: 'redeem' }>) {
  // The payload says where the offer came from. It is spread into the shared sheet together with
  // both answer callbacks, and this component adds just the wording and the test id.
  return (
    <EarnCloseSheet
      {...answers}
      testID="EarnFlexClosePlanSimpleModal"
      text={t('earn.flex.closeInstead.text')}
      title={t('earn.flex.closeInstead.title')}
    />
  );
}

/**
 * Resolves with no value: the caller needs to know just that the user agreed. The arrow function
 * keeps any argument of onConfirm from becoming the result. Closing the sheet rejects, which stops
 * the caller's await before the setting is changed.
 */
export function EarnFlexAutoSavingsModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirm
      confirmText={t('earn.flex.autoSavings.confirm')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="EarnFlexAutoSavingsModal"
      text={t('earn.flex.autoSavings.text')}
      title={t('earn.flex.autoSavings.title')}
    />
  );
}
