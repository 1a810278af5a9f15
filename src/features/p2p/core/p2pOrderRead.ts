import { textFind } from '#/shared/api/core/answers/fields';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import { p2pRequisiteCompact } from './p2pDestination';

type Payment = { baseAmount?: string; recipientName?: string; requisite?: string };

/** The name has to say whose card or account it is: the payer's own may be told, too. */
const ACCOUNT = /^(?!.*(id|token)$).*(recipient|seller|beneficiary)/i;
const RECIPIENT = /(recipient|seller|beneficiary)\.?(full)?name$/i;
const BASE_AMOUNT = /(base|fiat|pay|from)\.?amount$|amount(fiat|from|topay)$/i;

/** Whether money can be sent there: what is masked belongs to the payer. */
function isPayable(text: string): boolean {
  return /^\d{15,34}$/.test(p2pRequisiteCompact(text)) || p2pIbanIsValid(text);
}

/**
 * An order with what its payer has to know. A `requisite` that is a record repeats what the payer has sent:
 * their own card or account, and nobody to pay. None is guessed.
 */
export function p2pOrderRead<Order extends object>(sent: Order & Payment): Order & Payment {
  const order = typeof sent.requisite === 'object' ? { ...sent, requisite: undefined } : sent;
  return {
    ...order,
    baseAmount: textFind(order, 'baseAmount', BASE_AMOUNT),
    recipientName: textFind(order, 'recipientName', RECIPIENT),
    // An empty one says that there is none.
    requisite: order.requisite === '' ? '' : textFind(order, 'requisite', ACCOUNT, isPayable),
  };
}
