import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { ModalClosedError, modalPresent } from '#/shared/designSystem';
import { PinConfirmModal } from '../../components/PinConfirmModal';
import { authPinIsSet } from '../../core/pin/AuthPinRecord';
import { authPinQuery } from '../../core/pin/authPinQuery';

/** Asks for the app's PIN, if there is one. False when the user gives up. */
export async function pinConfirm(): Promise<boolean> {
  if (!authPinIsSet(await queryEnsure(authPinQuery()))) return true;
  try {
    await modalPresent(PinConfirmModal);
    return true;
  } catch (error) {
    if (error instanceof ModalClosedError) return false;
    throw error;
  }
}
