/*
 * Covers moving money about: converting, transfers, withdrawals, payments, an address check and
 * borrowing. Starts that need a token, an id, a deposit or a loan create it on the exchange first
 * and then return the path to open. The two roads on an existing loan share a pair of helpers:
 * loanTake makes the loan before the page opens, and loanOpen then gets from the borrowing page to
 * its details. Steps that ask for a confirmation code run codes before the press that submits it.
 */
import { Decimal } from '../../../exchange/engine/decimal';
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { transferWithLoan } from '../../../exchange/features/balanceTransfer';
import { pinCreate, pinType } from '../../journeys/pin';
import { codes, pressed, type Roads, type Walker } from '../Road';

/**
 * Shared by the roads that need nothing but USDT in main. Roads about small balances or loans
 * bring their own.
 */
const BALANCES = { main: { USDT: '1000' } };

/**
 * Makes the loan by calling the exchange directly, with none of the borrowing screens involved.
 * Both roads that use it fund margin with USDT and no ETH. In the repayment road 0.2 of the 0.5 is
 * paid back first, which leaves the loan open to be picked again and repaid in full.
 */
async function loanTake({ email, session }: Walker): Promise<string> {
  const { exchange } = session.exchange;
  // The account has to exist by now; the assertion hides a lookup that found nothing.
  const account = exchange.accounts.byEmail(email)!;
  transferWithLoan(exchange, { account, amount: new Decimal('0.5'), ticker: 'ETH', to: 'main' });
  return '/crypto-borrow';
}

/**
 * Expects the borrowing page to be open with its terms not yet accepted, since loanTake never
 * passes that screen. The terms go first, then the list of active loans, then the ETH entry, which
 * has to match the ticker borrowed in loanTake.
 */
async function loanOpen(walker: Walker): Promise<void> {
  await pressed('TermsCheckbox', 'TermsAgree')(walker);
  await walker.page.getByText('Active loans').click();
  await pressed('BorrowActiveItem-ETH')(walker);
}

/**
 * In these roads hasTotp goes together with the window that asks for both codes, EmailTotpModal.
 * Roads without it meet EmailOnlyModal instead, so changing the flag means changing the step name
 * too.
 */
export const roads: Roads = {
  convert: {
    start: '/convert/USDT/BTC',
    balances: BALANCES,
    steps: [
      { type: { 'Convert/from/amount': '50' }, press: 'Convert/submit' },
      'ConvertConfirmModal Confirm',
      'Convert/SuccessModal ModalClose',
    ],
  },
  'small balances': {
    start: '/balance/wallet',
    balances: { main: { TRX: '2', XLM: '1' } },
    steps: [
      'ConvertDustEntry',
      'ConvertDustFlow/oneTime',
      { before: pressed('ConvertCurrencyPopular-KXT'), press: 'ConvertDustFlowModal Confirm' },
      'ConvertDustOneTimeSuccessModal ModalClose',
    ],
  },
  'small balances every week': {
    start: '/balance/wallet',
    balances: { main: { TRX: '2', XLM: '1' } },
    steps: [
      'ConvertDustEntry',
      'ConvertDustFlow/weekly',
      { before: pressed('ConvertCurrencyPopular-KXT'), press: 'ConvertDustFlowModal Confirm' },
    ],
  },
  'transfer between balances': {
    start: '/balance/main',
    balances: BALANCES,
    steps: [
      'BalanceCell-USDT',
      'BalanceDetails BalanceActionTransfer',
      { type: { 'Transfer/amount': '100' }, press: 'Transfer Submit' },
    ],
  },
  'quick transfer': {
    start: '/quicksend/chat?nickname=marta',
    balances: BALANCES,
    steps: [
      'QuickTransferUserCellNickname',
      { type: { QuickTransferFormAmount: '25' }, press: 'QuickTransferFormSend' },
      { before: codes, press: 'EmailOnlyModal Submit' },
      'QuickTransferSendNow',
      'QuickTransferDone',
    ],
  },
  'quick transfer taken back': {
    start: '/quicksend/chat?nickname=marta',
    balances: BALANCES,
    steps: [
      {
        before: pressed('QuickTransferUserCellNickname'),
        type: { QuickTransferFormAmount: '25' },
        press: 'QuickTransferFormSend',
      },
      { before: codes, press: 'EmailOnlyModal Submit' },
      'QuickTransferCancel',
    ],
  },
  withdrawal: {
    start: '/withdraw?ticker=USDT&network=TRC20',
    balances: BALANCES,
    hasTotp: true,
    steps: [
      {
        type: { 'Withdraw/address': addressMake('TRC20', 'friend'), 'Withdraw/amount': '100' },
        press: 'Withdrawal Submit',
      },
      'WithdrawReviewModal Confirm',
      { before: codes, press: 'EmailTotpModal Submit' },
      'Done',
    ],
  },
  'refund of a deposit': {
    start: async ({ email, session }) => {
      // The deposit arrives without a memo, and the road then asks for it back, giving an address
      // and a memo of its own. No balances are set, because this deposit is the money the road
      // works with.
      await session.control('deposit', { email, ticker: 'XRP', amount: '50', memo: null });
      // The clock moves only after the deposit is in, so the time that passes counts for it.
      // Swapping the two calls would leave the deposit brand new when the page opens.
      await session.control('clock', { advance: 10_000 });
      return '/history/main/investments';
    },
    hasTotp: true,
    steps: [
      { before: pressed('HistorySubTab/deposit'), press: 'HistoryMovement/*' },
      'DepositRefund',
      {
        type: {
          'DepositRefund/address': 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh',
          'DepositRefund/memo': '77',
        },
        press: 'HistoryDepositRefund Submit',
      },
      'HistoryDepositRefundReviewModal Confirm',
      { before: codes, press: 'EmailTotpModal Submit' },
    ],
  },
  'payment to a shop': {
    start: async ({ session }) => {
      // The path cannot be a constant, because the token is known only once the control has
      // answered.
      const { token } = await session.control('express-token', {});
      return `/express-withdraw?token=${token}`;
    },
    balances: BALANCES,
    hasTotp: true,
    steps: [
      'ExpressWithdraw Submit',
      'WithdrawReviewModal Confirm',
      { before: codes, press: 'EmailTotpModal Submit' },
      'Done',
    ],
  },
  'payment with the PIN': {
    start: async ({ email, session }) => {
      // The payment is created first, as its id is part of the address to open.
      const { id } = await session.control('kx-pay', { email });
      return `/kx-pay/${id}`;
    },
    balances: BALANCES,
    steps: [
      {
        // The first press on Pay leads to the PIN window, whose settings button opens the place to
        // create one. After that the step's own press submits the payment a second time, now with
        // a PIN set.
        before: async (walker) => {
          await pressed('KXPay Submit', 'KXPayPinModal Settings')(walker);
          await pinCreate(walker.page);
          // The key for 1 stands in for the whole keyboard. Waiting until it has left the page
          // keeps the next press on Pay from coming while the keyboard is still there.
          await walker.page.getByTestId('PinKeyboardDigit-1').waitFor({ state: 'detached' });
        },
        press: 'KXPay Submit',
      },
      {
        before: async (walker) => {
          // A second press on "Pay" types a digit, which is in sight.
          await pressed('PinKeyboardErase')(walker);
          // The last digit is left to the step's own press: 258 here and 0 there make 2580, which
          // has to be the PIN that pinCreate set. The stray digit must be erased first, or it
          // would become part of the entry.
          await pinType(walker.page, '258');
        },
        press: 'PinKeyboardDigit-0',
      },
      'KXPaySuccess Done',
    ],
  },
  'check of an address': {
    start: '/aml-service',
    balances: BALANCES,
    steps: [
      {
        before: async (walker) => {
          // The currency is chosen before the address is filled in, and its network, TRC20, is the
          // one the address is made for. Change one and the other has to follow.
          await pressed('AmlCheckCreate/currency', 'AmlCurrencySelectModalItem-USDT_TRC20')(walker);
          // The test id sits on a wrapper, so the text box is looked up inside it.
          const address = walker.page.getByTestId('AmlCheckCreate/address').getByRole('textbox');
          await address.fill(addressMake('TRC20', 'friend'));
        },
        press: 'AmlCheckCreate Submit',
      },
      'AmlCheckCreateConfirmModal Confirm',
    ],
  },
  borrowing: {
    start: '/crypto-borrow',
    balances: { main: { ETH: '2' }, margin: { USDT: '5000' } },
    steps: [
      { before: pressed('TermsCheckbox'), press: 'TermsAgree' },
      {
        before: pressed('BorrowNewCurrency', 'Currency/ETH'),
        type: { BorrowNewAmount: '0.5' },
        press: 'BorrowNewSubmit',
      },
      { before: pressed('BorrowConfirm/terms'), press: 'BorrowConfirm/submit' },
    ],
  },
  'repayment of a loan': {
    start: loanTake,
    balances: { spot: { ETH: '2' }, margin: { USDT: '5000' } },
    steps: [
      { before: loanOpen, press: 'BorrowDetails/repay' },
      'BorrowMethod/partially',
      { type: { 'BorrowPartiallyRepay/amount': '0.2' }, press: 'BorrowPartiallyRepay/submit' },
      'BorrowActiveItem-ETH',
      'BorrowDetails/repay',
      'BorrowMethod/fully',
      'BorrowFullyRepay/submit',
    ],
  },
  'loan closed with the collateral': {
    start: loanTake,
    balances: { margin: { USDT: '5000' } },
    steps: [{ before: loanOpen, press: 'BorrowDetails/close' }, 'BorrowCloseModal Confirm'],
  },
};
