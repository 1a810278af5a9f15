/*
 * Confirms a claim of profit, tells that a withdrawal isn't available, and confirms stopping a
 * strategy. A claim sends the very amount on display, and its sheet resolves only when the handler
 * of the answer or of the error says that it has ended. For a stop, the promise of the request
 * goes to `ModalConfirmResult`, whose `onDone` resolves the sheet. The withdrawal notice sends no
 * request.
 */
import { useState } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonDelete,
  ButtonSimple,
  Modal,
  ModalConfirm,
  ModalConfirmResult,
  type ModalProps,
  Result,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  cognaraStrategyClaimMutation,
  cognaraStrategyStopMutation,
} from '../../core/api/cognaraCapital';
import type { CognaraStrategy } from '../../core/api/cognaraStrategies';
import { useCognaraStrategy } from '../../core/useCognaraStrategies';
import { cognaraMoneyFormat, cognaraPnlColor } from '../../utils/cognaraFormat';
import {
  cognaraActionFail,
  cognaraFundsErrorHandle,
  cognaraFundsMovementHandle,
} from '../../utils/cognaraFunds';

export function CognaraClaimModal({
  onReject,
  onResolve,
  payload: { id },
}: ModalProps<{ id: string }>) {
  const { data: strategy } = useCognaraStrategy(id);
  /** Stays on the sheet while the claim empties what can be claimed. */
  const [claimed, setClaimed] = useState<string>();
  // The amount being claimed wins over the live one: if 12 is on its way and the strategy
  // refreshes to 0 meanwhile, the sheet goes on showing 12.
  const amount = claimed ?? strategy?.claimableAmount;
  const claim = async () => {
    // Until the strategy has loaded there may be no amount, and then a press does nothing.
    if (!amount) return;
    setClaimed(amount);
    // Both outcomes come down to one boolean. There is no amount field to carry a message here, so
    // every refusal goes to `cognaraFundsErrorHandle`, unlike on the sheet where an amount is
    // typed.
    const isEnded = await mutationExecute(cognaraStrategyClaimMutation(), { amount, id }).then(
      (answer) => cognaraFundsMovementHandle(answer, t('cognara.strategy.funds.toast.claimed')),
      cognaraFundsErrorHandle,
    );
    // `claimed` is released only when the sheet stays, so that the next press takes the current
    // claimable amount. On the way out it is kept, or the figure would jump while the sheet
    // closes.
    if (isEnded) onResolve();
    else setClaimed(undefined);
  };
  return (
    <ModalConfirm
      confirmTestID="CognaraClaimConfirm"
      confirmText={t('cognara.strategy.funds.claim.button')}
      horizontal
      onClose={onReject}
      onConfirm={claim}
      testID="CognaraClaimModal"
    >
      <Result size="l">
        <Result.Title>{t('cognara.strategy.funds.claim.title')}</Result.Title>
        <Text color={cognaraPnlColor(amount)} variant="accent-l">
          {cognaraMoneyFormat(amount, strategy?.asset ?? CURRENCY_STABLE)}
        </Text>
        <Result.Text>{t('cognara.strategy.funds.claim.text')}</Result.Text>
      </Result>
    </ModalConfirm>
  );
}

/**
 * The button resolves, while closing the modal rejects. The arrow function keeps the press event
 * from being passed on as a result.
 */
export function CognaraWithdrawUnavailableModal({ onReject, onResolve }: ModalProps) {
  return (
    <Modal onClose={onReject} testID="CognaraWithdrawUnavailable">
      <Modal.Content>
        <Result size="l">
          <Result.Title>{t('cognara.strategy.funds.withdrawUnavailable.title')}</Result.Title>
          <Result.Text>{t('cognara.strategy.funds.withdrawUnavailable.text')}</Result.Text>
        </Result>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={() => onResolve()}
          testID="CognaraWithdrawUnavailableClose"
          text={t('cognara.stopModal.cancel')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * The strategy comes whole in the payload, but only its id is used. A refused stop goes through
 * `cognaraActionFail` inside the promise that `onConfirm` returns, so `ModalConfirmResult` gets
 * whatever that makes of the error.
 */
export function CognaraConfirmStopModal({
  onReject,
  onResolve,
  payload: { strategy },
}: ModalProps<{ strategy: CognaraStrategy }>) {
  return (
    <ModalConfirmResult
      action={{ onDone: () => onResolve(), whereToLook: t('cognara.stopModal.whereToLook') }}
      Button={ButtonDelete}
      closeText={t('cognara.stopModal.cancel')}
      confirmTestID="CognaraStopConfirm"
      confirmText={t('cognara.stopModal.button')}
      onClose={onReject}
      onConfirm={() =>
        mutationExecute(cognaraStrategyStopMutation(), { id: strategy.id }).catch(cognaraActionFail)
      }
      testID="CognaraConfirmStopModal"
      text={t('cognara.stopModal.text')}
      title={t('cognara.stopModal.title')}
    />
  );
}
