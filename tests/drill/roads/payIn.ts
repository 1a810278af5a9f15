/*
 * Brings money in by card, by Google Pay and through P2P, and takes some out through P2P as well.
 * Much of this happens outside the main page, so small helpers handle the wallet's card choice,
 * the bank's frame and the file chooser. Each of them runs before a step's press and leaves the
 * screen ready for it. The Google Pay roads share one sequence: the pay button, the disclaimer,
 * the choice of a card, then the payment.
 */
import { framePress } from '../../journeys/session';
import { codes, pressed, type Roads, type Walker } from '../Road';

/**
 * The receipt is built in memory, so the walk needs no file on disk. It holds only the PDF header,
 * enough for a check of the name, type or first bytes but with no pages to read.
 */
const RECEIPT = {
  name: 'receipt.pdf',
  mimeType: 'application/pdf',
  buffer: Buffer.from('%PDF-1.7'),
};

async function walletCardChoose({ page }: Walker): Promise<void> {
  // Takes the page opened last in this browser context, which is where the card list is expected.
  // The list of pages is read at once, without waiting, so the wallet's window has to be open by
  // then. The assertion holds because the context contains at least the walker's own page.
  await page.context().pages().at(-1)!.getByLabel('Card').selectOption('4242');
}

async function bankApprove({ page }: Walker): Promise<void> {
  // The approval button lives in an iframe, which lookups on the outer page do not reach into,
  // hence the frame locator.
  const bank = page.getByTestId('Deposit3DS').frameLocator('iframe');
  await framePress(bank.getByRole('button', { name: 'Approve' }));
}

async function receiptPick({ page }: Walker): Promise<void> {
  // Both start together, with the wait listed first. If the click were awaited on its own, the
  // chooser could open before anyone listened for it, and the wait would then run until it timed
  // out.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByTestId('P2pReceipt').click(),
  ]);
  // The chooser belongs to this one click, so the receipt goes in here, before the step presses
  // P2pSend.
  await chooser.setFiles(RECEIPT);
}

/**
 * The two P2P roads fill in opposite ends of the form. The deposit types what is given, 1000; the
 * withdrawal switches the currency to GEL first and types what is received, 141.
 */
export const roads: Roads = {
  'deposit by Google Pay': {
    start: '/deposit?ticker=EUR',
    steps: [
      { type: { DepositAmount: '100' }, press: 'PlatformPayButton' },
      { before: pressed('SwissDisclaimer'), press: 'SwissDisclaimerAccept' },
      { before: walletCardChoose, press: 'WalletPay' },
      'DepositSuccess *',
    ],
  },
  'buying by card': {
    start: '/crypto/buy/BTC/EUR?amount=100',
    steps: [
      'BuyCryptoLandingStart',
      {
        before: pressed(
          'BuyCrypto/method',
          'Method/newCard',
          'AddCard/country',
          'Country/AT',
          'AddCard/savedCard',
        ),
        type: {
          'AddCard/cardNumber': '4000000000003220',
          'AddCard/expiryDate': '12/99',
          'AddCard/firstName': 'Ann',
          'AddCard/lastName': 'Lee',
          'AddCard/line1': 'Pylimo 1',
          'AddCard/city': 'Vilnius',
          'AddCard/zip': '01141',
        },
        press: 'AddCard/submit',
      },
      'BuyCrypto/submit',
      'TermsAccept',
      { type: { CardCvv: '123' }, press: 'BuyCryptoConfirm/pay' },
      { before: bankApprove, press: 'Done' },
    ],
  },
  'buying by Google Pay': {
    start: '/crypto/buy/BTC/EUR?amount=100',
    steps: [
      { before: pressed('BuyCryptoLandingStart'), press: 'BuyCrypto/submit' },
      'TermsAccept',
      'PlatformPayButton',
      { before: pressed('SwissDisclaimer'), press: 'SwissDisclaimerAccept' },
      { before: walletCardChoose, press: 'WalletPay' },
      'Done',
    ],
  },
  'frozen quote': {
    start: '/rfq',
    steps: [
      { before: pressed('AmountChip/100'), press: 'RfqFreeze Submit' },
      { before: pressed('RfqPayment/method', 'Method/GOOGLE_PAY'), press: 'MethodConfirm' },
      'RfqPayment/continue',
      'PlatformPayButton',
      { before: pressed('SwissDisclaimer'), press: 'SwissDisclaimerAccept' },
      { before: walletCardChoose, press: 'WalletPay' },
      'RfqSuccessModal *',
    ],
  },
  'P2P deposit': {
    start: '/p2p-express',
    balances: { main: { USDT: '100' } },
    steps: [
      'P2pType/deposit',
      { type: { 'P2pAmount/give': '1000' }, press: 'P2pAmount Submit' },
      {
        before: pressed('P2pDestination/consent'),
        type: { 'P2pDestination/cardNumber': '4242424242424242' },
        press: 'P2pDestination Submit',
      },
      { before: receiptPick, press: 'P2pSend' },
    ],
  },
  'P2P withdrawal': {
    start: '/p2p-express',
    balances: { main: { USDT: '100' } },
    steps: [
      {
        before: pressed('P2pType/withdraw', 'P2pFiat', 'Currency/GEL'),
        type: { 'P2pAmount/receive': '141' },
        press: 'P2pAmount Submit',
      },
      {
        before: pressed('P2pDestination/consent'),
        type: { 'P2pDestination/address': 'GE29NB0000000101904917' },
        press: 'P2pDestination Submit',
      },
      'Confirm',
      { before: codes, press: 'EmailOnlyModal Submit' },
    ],
  },
};
