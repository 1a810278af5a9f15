/*
 * Walks through earning plans, the holding of KXT and a launchpad vote, each from opening to
 * undoing or withdrawing. The roads are plain data apart from the flexible plan, which invests
 * through a request first and so begins with a plan already running. Typed amounts stay below the
 * starting balances, which leaves room for the later steps of the same road.
 */
import type { Roads } from '../Road';

/**
 * The two KXT roads part at the unhold window. The first holds 200 of its 500, then picks the
 * instant way for 50. The second starts with 200 already held, confirms without that choice, and
 * so has a request in the queue to delete.
 */
export const roads: Roads = {
  'flexible earning': {
    start: '/earn/crypto-lending/create/flex/USDT',
    balances: { main: { USDT: '5000' } },
    steps: [
      { type: { 'Lending/open/flex/amount': '300' }, press: 'TabPage-flex Submit' },
      'EarnOpenFlexPlanModal Confirm',
      'Earn/success/plans',
      'Lending/active/flex/USDT',
      'Earn/details/withdraw',
      { type: { 'Earn/withdrawal/amount': '100' }, press: 'EarnFlexWithdrawal Submit' },
    ],
  },
  'flexible plan': {
    start: async ({ page }) => {
      // page.request shares its cookies with the browser page, so the investment is made as the
      // signed-in user. The 300 comes out of 5000, and the road later adds 200 before closing the
      // plan. An error status does not throw here; it would show only when the plan cannot be
      // found on the next screen.
      await page.request.post('/v2/smart/flex-plans/investments/USDT/invest', {
        data: { amount: '300' },
      });
      return '/balance/earn';
    },
    balances: { main: { USDT: '5000' } },
    steps: [
      {
        // The exact match leaves out longer texts that contain the ticker, and first() is needed
        // because a click on a locator that matches several elements throws.
        before: ({ page }) =>
          page.getByTestId('TabPage-earn').getByText('USDT', { exact: true }).first().click(),
        press: 'Earn/details/add',
      },
      { type: { 'Lending/open/flex/amount': '200' }, press: 'TabPage-flex Submit' },
      'EarnOpenFlexPlanModal Confirm',
      'Earn/success/done',
      'Earn/details/close',
      'EarnFlexClosePlan*Modal Confirm',
    ],
  },
  'fixed earning': {
    start: '/earn/crypto-lending/create/fixed/USDT',
    balances: { main: { USDT: '5000' } },
    steps: [
      'Lending/open/plan/*',
      { type: { 'Lending/open/fixed/amount': '1000' }, press: 'TabPage-fixed Submit' },
      'EarnOpenPlanModal Confirm',
      'Earn/success/plans',
      'Lending/active/fixed/USDT',
      'Earn/details/close',
      'EarnFixed*Modal Confirm',
    ],
  },
  KXT: {
    start: '/kxt/boost',
    balances: { main: { KXT: '500' } },
    steps: [
      'Boost/holdOpen',
      { type: { KxtAmount: '200' }, press: 'TokenHold Submit' },
      'Boost/unholdOpen',
      { type: { KxtAmount: '50' }, press: 'TokenUnhold Submit' },
      'KxtUnholdModal/instant',
      'KxtUnholdModal Confirm',
      'KxtUnholdConfirmModal Confirm',
    ],
  },
  'KXT by the queue': {
    start: '/kxt/boost',
    balances: { hold: { KXT: '200' } },
    steps: [
      'Boost/unholdOpen',
      { type: { KxtAmount: '50' }, press: 'TokenUnhold Submit' },
      'KxtUnholdModal Confirm',
      'KxtUnholdConfirmModal Confirm',
      'Boost/queue',
      'KxtUnholdRequest/delete',
      'ConfirmUnholdRequestCancelationModal Confirm',
    ],
  },
  launchpad: {
    start: '/launchpad',
    balances: { main: { USDT: '2000' }, hold: { KXT: '300' } },
    steps: [
      'LaunchpadProject/lumiq Details',
      'Vote',
      { type: { VoteAmount: '400' }, press: 'Submit' },
      'VotingConfirmModal Confirm',
      'Done',
      'CancelVote',
      'VotingCancellationModal Confirm',
    ],
  },
};
