/*
 * Lets a changed main balance through only if it comes with a text for the balance, which is cut
 * to the digits that are kept; another payload is reported and dropped.
 */
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { balanceAmountCut } from './balanceAmount';
import type { BalanceUpdateEvent } from './balanceUpdateEvent';

class BalanceUpdateSubscription extends SocketBackSimpleSubscription<BalanceUpdateEvent> {
  override onMessage(payload: BalanceUpdateEvent): void {
    if (hasBalanceText(payload)) {
      super.onMessage({ ...payload, balance: balanceAmountCut(payload.balance) });
    } else {
      captureException('balanceUpdate: payload without balance', { payload });
    }
  }
}

function hasBalanceText(payload: unknown): payload is BalanceUpdateEvent {
  // The optional chain makes null or undefined fail the check instead of throwing.
  const balance = (payload as Partial<BalanceUpdateEvent> | null | undefined)?.balance;
  return typeof balance === 'string' && balance !== '';
}

export const balanceUpdateSub = new BalanceUpdateSubscription('balanceUpdate');
