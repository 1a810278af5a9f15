import { fieldsList, textFind } from '#/shared/api/core/http/recordsFind';
import { p2pIbanIsValid } from '#/shared/currency/core/p2pIban';
import { p2pRequisiteCompact } from './p2pDestination';

type Payment = { baseAmount?: string; recipientName?: string; requisite?: string };

/** The name has to say whose card or account it is: the payer's own may be told, too. */
const SELLER = /recipient|seller|beneficiary/i;
const NO_ACCOUNT = /(id|token)$/i;
const RECIPIENT = /(recipient|seller|beneficiary)\.?(full)?name$/i;
const BASE_AMOUNT = /(base|fiat|pay|from)\.?amount$|amount(fiat|from|topay)$/i;

/** Whether money can be sent there: what is masked belongs to the payer. */
function isPayable(text: string): boolean {
  return /^\d{15,34}$/.test(p2pRequisiteCompact(text)) || p2pIbanIsValid(text);
}

function requisiteFind(order: object): string | undefined {
  const accounts = new Set(
    fieldsList(order).flatMap(([path, value]) =>
      typeof value === 'string' && SELLER.test(path) && !NO_ACCOUNT.test(path) && isPayable(value)
        ? value
        : [],
    ),
  );
  return accounts.size === 1 ? [...accounts][0] : undefined;
}

/**
 * An order with what its payer has to know. A `requisite` that is a record repeats what the payer has sent:
 * their own card or account, and nobody to pay. None is guessed.
 */
export function p2pOrderRead<Order extends object>(sent: Order & Payment): Order & Payment {
  const order = typeof sent.requisite === 'object' ? { ...sent, requisite: undefined } : sent;
  return {
    ...order,
    baseAmount: order.baseAmount ?? textFind(order, BASE_AMOUNT),
    recipientName: order.recipientName ?? textFind(order, RECIPIENT),
    requisite: order.requisite ?? requisiteFind(order),
  };
}
