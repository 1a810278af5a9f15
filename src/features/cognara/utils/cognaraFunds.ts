// What the user is told of a request that moves a strategy's money.

import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import {
  ModalClosedError,
  toastErrorShow,
  toastInfoShow,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { CognaraFundMovement } from '../core/api/cognaraCapital';
import { CognaraFundMovementStatus } from '../core/api/cognaraEnums';
import {
  cognaraErrorIsMaintenance,
  cognaraFundsErrorIsFinal,
  cognaraFundsOutcomeIsUnknown,
} from '../core/api/cognaraErrors';
import type { CognaraStrategy } from '../core/api/cognaraStrategies';
import { cognaraStrategyIsLive, cognaraStrategyIsOpen } from '../core/cognaraStrategy';

export const CognaraWithdrawState = {
  Available: 'available',
  Disabled: 'disabled',
  Hidden: 'hidden',
  PositionOpen: 'positionOpen',
} as const;
export type CognaraWithdrawState = EnumValue<typeof CognaraWithdrawState>;

export const CognaraWithdrawResult = { Ended: 'ended', PositionOpen: 'positionOpen' } as const;
export type CognaraWithdrawResult = EnumValue<typeof CognaraWithdrawResult>;

export function cognaraFundsIsGain(amount: string | undefined): boolean {
  return convertDecimal(amount)?.gt(0) ?? false;
}

export function cognaraWithdrawStateOf(strategy: CognaraStrategy): CognaraWithdrawState {
  const { position, withdrawableAmount } = strategy;
  if (!cognaraStrategyIsLive(strategy)) return CognaraWithdrawState.Hidden;
  if (!cognaraStrategyIsOpen(strategy)) return CognaraWithdrawState.Disabled;
  if (position) return CognaraWithdrawState.PositionOpen;
  // How much can leave may be known to the exchange alone.
  return withdrawableAmount == null || cognaraFundsIsGain(withdrawableAmount)
    ? CognaraWithdrawState.Available
    : CognaraWithdrawState.Disabled;
}

/** Tells of an answer. True when the sheet may close. */
export function cognaraFundsMovementHandle(
  { status }: Partial<CognaraFundMovement>,
  successText: string,
): boolean {
  if (status === CognaraFundMovementStatus.Failed) {
    toastErrorShow(t('cognara.strategy.funds.toast.failed'));
    return false;
  }
  if (status === CognaraFundMovementStatus.Completed) toastSuccessShow(successText);
  else toastInfoShow(t('cognara.strategy.funds.toast.processing'));
  return true;
}

/** Tells of a failed request. True when the sheet should close. */
export function cognaraFundsErrorHandle(error: unknown): boolean {
  if (cognaraFundsOutcomeIsUnknown(error))
    toastInfoShow(t('cognara.strategy.funds.toast.processing'));
  else if (!apiErrorShowToast(error)) toastErrorShow(t('cognara.strategy.funds.toast.failed'));
  return cognaraFundsErrorIsFinal(error);
}

/** For the `catch` of an action's request: maintenance is a refusal, though its status says unknown. */
export function cognaraActionFail(error: unknown): never {
  if (!cognaraErrorIsMaintenance(error)) throw error;
  apiErrorShowToast(error);
  throw new ModalClosedError();
}
