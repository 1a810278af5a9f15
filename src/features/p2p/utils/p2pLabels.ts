/*
 * Picks the translated texts of the P2P screens by destination kind and by direction, deposit or
 * not. Texts are looked up on each call, not once when the module loads. Where a function doesn't
 * name Iban, it shares the account wording, and so would a kind added later.
 */
import { FORMAT_MISSING, type FormatValue, formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { P2pDestinationKind, P2pType } from '../core/p2pEnums';

const { Card, Iban } = P2pDestinationKind;

/** With the ticker, never a symbol: it is what the user picks in their bank's app. */
export function p2pAmountFormat(amount: FormatValue, ticker: string): string {
  const text = formatNumber(amount);
  // The mark for a missing amount stands alone, without a ticker. Otherwise text `100` and ticker
  // `EUR` give `100 EUR`.
  return text === FORMAT_MISSING ? text : `${text} ${ticker}`;
}

export function p2pDestinationFieldLabel(kind: P2pDestinationKind, type: P2pType) {
  if (kind === Card) return t('p2pExpress.destination.cardNumber');
  if (kind === Iban) return t('p2pExpress.destination.iban');
  // In a deposit the user's account is the one that sends; in a withdrawal it receives.
  return type === P2pType.Deposit
    ? t('p2pExpress.destination.senderAccount')
    : t('p2pExpress.destination.recipientAccount');
}

export function p2pDestinationNameFieldLabel(type: P2pType) {
  return type === P2pType.Deposit
    ? t('p2pExpress.destination.senderNameOptional')
    : t('p2pExpress.destination.recipientNameOptional');
}

export function p2pDestinationSummaryLabel(kind: P2pDestinationKind) {
  if (kind === Iban) return t('p2pExpress.destination.iban');
  // Iban has returned above, so the account number is the wording for what is neither Card nor
  // Iban.
  return t(kind === Card ? 'p2pExpress.summary.cardNumber' : 'p2pExpress.summary.accountNumber');
}

export function p2pPayoutTitle(kind: P2pDestinationKind) {
  return t(
    kind === Card ? 'p2pExpress.summary.receiveOnCard' : 'p2pExpress.summary.receiveOnAccount',
  );
}

export function p2pTransferRecipientTitle(kind: P2pDestinationKind) {
  return t(kind === Card ? 'p2pExpress.transfer.toCard' : 'p2pExpress.transfer.toAccount');
}

export function p2pTransferAmountTitle(kind: P2pDestinationKind) {
  return t(kind === Card ? 'p2pExpress.transfer.amountCard' : 'p2pExpress.transfer.amountAccount');
}

export function p2pTransferRecipientInfo(kind: P2pDestinationKind, ticker: string) {
  const key =
    kind === Card ? 'p2pExpress.transfer.toCardInfo' : 'p2pExpress.transfer.toAccountInfo';
  return t(key, { ticker });
}

/**
 * The destination kind matters only when the type isn't Deposit; then the title is the same as the
 * payout's.
 */
export function p2pResultReceiveTitle(type: P2pType, kind: P2pDestinationKind) {
  return type === P2pType.Deposit ? t('p2pExpress.result.receive') : p2pPayoutTitle(kind);
}
