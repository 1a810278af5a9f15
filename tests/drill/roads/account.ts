import { codes, pressed, type Roads } from '../Road';

export const roads: Roads = {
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
    ],
  },
};
