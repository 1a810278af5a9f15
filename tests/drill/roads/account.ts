/*
 * Lists walks through account settings: signing in, second factors, keys, withdrawal and payout
 * addresses, webhooks and sub-accounts. The drill gives each walk a new account, already signed
 * in, and opens the path that `start` holds or returns. It then takes the steps in order, running
 * `before`, filling in `type` and tapping `press`; a bare string is only a tap. Later steps rely
 * on what earlier ones left open or created, so their order matters.
 */
import { TOTP } from 'otpauth';
import { addressMake } from '../../../exchange/engine/money/networkTable';
import { Pool } from '../../../exchange/features/miningPool/Pool';
import { authenticatorAdd } from '../../journeys/authenticatorAdd';
import { codes, pressed, type Roads } from '../Road';

/**
 * Keys have to differ from those in the other files of this folder: the drill merges them all into
 * one object, where a later road replaces one of the same name.
 */
export const roads: Roads = {
  'sign-in': {
    start: async ({ page }) => {
      // The walker arrives signed in, so the session has to go before the login page is opened.
      await page.context().clearCookies();
      return '/auth/login';
    },
    steps: [
      {
        // The address differs with each walker, so it can't stand in a fixed `type`. A second try
        // after a refusal skips `before`, and so needs the form still filled in.
        before: async ({ email, page }) => {
          await page.getByTestId('LoginEmail').fill(email);
          await page.getByTestId('LoginPassword').fill('Demo-2468');
        },
        press: 'LoginSubmit',
      },
    ],
  },
  'authenticator app': {
    start: '/settings/2fa',
    steps: [
      { before: pressed('TwoFaTotp'), press: 'TotpStart' },
      {
        before: async ({ page, session }) => {
          const secret = (await page.getByTestId('TotpSecret').innerText()).replaceAll(' ', '');
          // The code has to fit the exchange's clock, which may differ from the machine's. Codes
          // change every 30 seconds: 59,000 ms falls in step 1, 60,000 ms in step 2.
          const timestamp = session.exchange.exchange.clock.now();
          const field = page.getByTestId('TotpEnableForm').getByRole('textbox');
          await field.fill(new TOTP({ secret }).generate({ timestamp }));
        },
        press: 'TotpEnableForm Submit',
      },
      'TotpEnableSuccessModal ModalClose',
      'TotpDisableButton',
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
  passkey: {
    start: async ({ page }) => {
      // Comes before the settings page is opened, so that it is in place when the first step
      // creates a passkey.
      await authenticatorAdd(page);
      return '/settings/2fa';
    },
    steps: [
      { before: pressed('TwoFaPasskeys'), press: 'PasskeyCreate' },
      {
        // Opens the passkey that the step before created; its row is found by test id, the button
        // only by its role.
        before: ({ page }) => page.getByTestId('PasskeyItem').getByRole('button').first().click(),
        press: 'PasskeyDelete',
      },
    ],
  },
  'API key': {
    start: '/',
    hasTotp: true,
    steps: [
      { before: pressed('HomeAccount', 'AccountApi'), press: 'Api/keys' },
      'Create',
      { before: codes, press: 'TotpModal Submit' },
      'ApiKeyGenerate Submit',
      'ApiKeyRow',
      'ApiKeyRemove',
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
  'key for a partner': {
    start: async ({ session }) => (await session.control('partner-link')).path,
    hasTotp: true,
    steps: [
      'OAuthAllow',
      {
        before: pressed('OAuthConsent/termsAccepted', 'OAuthConsent/withdrawalAccepted'),
        press: 'OAuthAccept',
      },
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
  'address for withdrawals': {
    start: '/',
    hasTotp: true,
    steps: [
      { before: pressed('HomeAccount', 'AccountWhitelist'), press: 'WhitelistAdd' },
      {
        before: pressed('WhitelistCurrency', 'WhitelistCurrencyModal Currency/BTC'),
        type: { WhitelistAddressInput: addressMake('BTC', 'cold') },
        press: 'AddAddress Submit',
      },
      { before: codes, press: 'EmailTotpModal Submit' },
    ],
  },
  'payout of a mining pool': {
    start: async ({ email, session }) => {
      const { accounts, product } = session.exchange.exchange;
      // Walkers are numbered, so pool names don't clash: the seventh gets "drill7".
      const name = email.split('@')[0];
      // Made directly in the exchange, before any press is watched, so it doesn't count among the
      // requests of a step.
      product(Pool).create(accounts.byEmail(email)!, name);
      return `/mining-pool/${name}/dashboard`;
    },
    hasTotp: true,
    steps: [
      { before: pressed('TooltipClose', 'Settings'), press: 'PayoutDestination' },
      {
        before: pressed('Destination/external_address'),
        type: {
          'MiningPoolPayoutDestination/form/AddressInput FieldInput': addressMake('BTC', 'cold'),
        },
        press: 'SaveAddress',
      },
      'MiningPoolAddressConfirmModal Confirm',
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
  webhook: {
    start: '/',
    hasTotp: true,
    steps: [
      { before: pressed('HomeAccount', 'AccountApi'), press: 'Api/webhook' },
      'Webhook Create',
      { type: { WebhookAddress: 'https://example.com/hook' }, press: 'Submit' },
      { before: codes, press: 'TotpModal Submit' },
      'WebhookKeysModal Confirm',
      'WebhookRemove',
      { before: codes, press: 'TotpModal Submit' },
    ],
  },
  'sub-account': {
    start: '/',
    balances: { main: { USDT: '1000' } },
    hasTotp: true,
    steps: [
      { before: pressed('HomeAccount', 'AccountSubaccount'), press: 'SubAccountCreateOpen' },
      {
        before: pressed('SubAccountCreate/terms'),
        type: { SubAccountAlias: 'Swing' },
        press: 'SubAccountCreate Submit',
      },
      { before: codes, press: 'TotpModal Submit' },
      'SubAccountField',
      'SubAccountTransferOpen',
      { type: { 'SubAccountTransfer/amount': '250' }, press: 'SubAccountTransfer Submit' },
      'SubAccountActions',
      'SubAccountAction/lock',
      'SubAccountLockModal Confirm',
      'SubAccountActions',
      'SubAccountAction/unlock',
      'SubAccountUnlockModal Confirm',
    ],
  },
};
