import { addressMake } from '../../../exchange/engine/money/networkTable';
import { codes, pressed, type Roads } from '../Road';

const BALANCES = { main: { USDT: '1000' } };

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
      'BorrowActiveItem-ETH',
      'BorrowDetails/repay',
      'BorrowMethod/partially',
      { type: { 'BorrowPartiallyRepay/amount': '0.2' }, press: 'BorrowPartiallyRepay/submit' },
      'BorrowActiveItem-ETH',
      'BorrowDetails/close',
      'BorrowCloseModal Confirm',
    ],
  },
};
