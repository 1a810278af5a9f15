/*
 * Plays both sides of money handed from one person to another, as checks and as codes, and adds
 * the purchase of a gift card. On the giving side the walker creates the check or code through the
 * screens and then takes it back. On the receiving side the demo account makes it directly on the
 * exchange, and the road starts at the address that claims it.
 */
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { Checks } from '../../../exchange/features/checks/Checks';
import { Codes } from '../../../exchange/features/codes';
import { codes, pressed, type Roads } from '../Road';

/**
 * Pays for what the walker gives away or buys. The road that claims a friend's check sets no
 * balances, as the 10 USDT come from the demo account.
 */
const BALANCES = { main: { USDT: '1000' } };

export const roads: Roads = {
  check: {
    start: '/kx-check/create',
    balances: BALANCES,
    hasTotp: true,
    steps: [
      { type: { CheckAmountInput: '100' }, press: 'ChecksSetAmount Submit' },
      'ChecksAddNote Submit',
      'ChecksSelectType Submit',
      'ChecksReviewConfirmModal Confirm',
      { before: codes, press: 'EmailTotpModal Submit' },
      'CheckCancel',
      'ChecksCancelConfirmModal Confirm',
    ],
  },
  'check from a friend': {
    // Making a check takes two calls: request returns a draft, and confirm turns that draft into
    // the check whose id goes into the path. Both run on the exchange itself, so no code is asked
    // for.
    start: async ({ session }) => {
      const { demo, product } = session.exchange.exchange;
      const checks = product(Checks);
      const draft = checks.request(demo.main, { amount: '10', ticker: 'USDT', type: 1 });
      return `/kx-check/activate/intro/${checks.confirm(draft).id}`;
    },
    steps: [
      'ChecksClaimButton',
      'ChecksExternalDetails Submit',
      {
        // The country is picked from a list by clicks, so it cannot go with the names under type.
        // It is chosen before they are filled in.
        before: async ({ page }) => {
          await page.getByTestId('CheckRecipient/country').getByRole('button').click();
          await page.getByText('Austria').click();
        },
        type: { 'CheckRecipient/firstName': 'Ann', 'CheckRecipient/lastName': 'Lee' },
        press: 'ChecksRecipientDetails Submit',
      },
      {
        before: pressed('CheckNetwork/TRC20'),
        type: { CheckAddress: addressMake('TRC20', 'friend') },
        press: 'ChecksWalletAddress Submit',
      },
      'ChecksClaimExternalConfirmModal Confirm',
    ],
  },
  code: {
    start: async ({ session }) => {
      // Its promotion would lie over the list of codes.
      await session.control('permissions', { permissions: { quickSend: 'hidden' } });
      // Returned only after the permission is changed, so the page opens with the promotion
      // already hidden.
      return '/codes';
    },
    balances: BALANCES,
    steps: [
      'CodesCreate',
      'Currency/USDT',
      { type: { CodeAmount: '50' }, press: 'CodeCreate Submit' },
      { before: codes, press: 'EmailOnlyModal Submit' },
      'CodeReturnFunds',
      'CodeReturnFundsModalReturn',
    ],
  },
  'code from a friend': {
    start: async ({ session }) => {
      const { demo, product } = session.exchange.exchange;
      const made = product(Codes);
      // The same two calls as for a check, but here it is the text of the confirmed code that the
      // address carries.
      const code = made.confirm(made.request(demo.main, { amount: '1', ticker: 'USDT' }));
      return `/codes/activate?code=${code.text}`;
    },
    balances: BALANCES,
    steps: ['CodeActivate Submit', 'Done'],
  },
  'gift card': {
    start: '/gift-cards/all?category=games&country=LT',
    balances: BALANCES,
    hasTotp: true,
    steps: [
      'TabPage-games GiftCardItem-pixelmoor',
      { before: pressed('GiftCardAmount/20'), press: 'GiftCardAbout Submit' },
      'GiftCardPay',
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
};
