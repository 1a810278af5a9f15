import type { Account } from '../engine/accounts';
import type { Phrase } from '../engine/languages';

/** What a code by e-mail is asked for with POST /v2/verification: an action, and what it is done to. */
export type EmailCodePurpose = { type: string; typeId: string };

type Check = (account: Account, typeId: string) => unknown;

/**
 * Refuses what can't be done anyway, before a code for it is sent and before one is used up: nobody
 * should look for codes, only to read then that it was in vain.
 */
export class ConfirmedActions {
  private readonly checks = new Map<string, Check>();

  checkWith(type: string, check: Check): void {
    this.checks.set(type, check);
  }

  check(account: Account, { type, typeId }: EmailCodePurpose): void {
    this.checks.get(type)?.(account, typeId);
  }
}

/** What a code by e-mail confirms: whoever hasn't asked for it should notice. */
export const CONFIRMED = new Map<string, Phrase>([
  [
    'add-to-whitelist',
    {
      en: 'Adds an address to your whitelist.',
      uk: 'Додає адресу до вашого білого списку.',
      zh: '用于向您的白名单添加地址。',
    },
  ],
  ['check', { en: 'Creates a check.', uk: 'Створює чек.', zh: '用于创建支票。' }],
  ['code', { en: 'Creates a code.', uk: 'Створює код.', zh: '用于创建兑换码。' }],
  [
    'create-password',
    { en: 'Sets your password.', uk: 'Задає ваш пароль.', zh: '用于设置您的密码。' },
  ],
  [
    'delete-account',
    { en: 'Deletes your account.', uk: 'Видаляє ваш акаунт.', zh: '用于删除您的账户。' },
  ],
  [
    'deposit_refund',
    { en: 'Returns a deposit.', uk: 'Повертає поповнення.', zh: '用于退回充值。' },
  ],
  [
    'link-wallet',
    {
      en: 'Links a wallet to your account.',
      uk: 'Під’єднує гаманець до вашого акаунта.',
      zh: '用于将钱包连接到您的账户。',
    },
  ],
  [
    'mining-pool-payout',
    {
      en: 'Changes where your mining pool pays out.',
      uk: 'Змінює, куди майнінг-пул виплачує кошти.',
      zh: '用于更改矿池的发放地址。',
    },
  ],
  [
    'p2p-withdraw',
    {
      en: 'Sells crypto by P2P express.',
      uk: 'Продає крипту через P2P-експрес.',
      zh: '用于通过 P2P 快捷交易卖出加密货币。',
    },
  ],
  [
    'quick_send_withdraw',
    { en: 'Sends a quick transfer.', uk: 'Надсилає швидкий переказ.', zh: '用于快捷转账。' },
  ],
  [
    'withdraw',
    {
      en: 'Withdraws money from your account.',
      uk: 'Виводить гроші з вашого акаунта.',
      zh: '用于从您的账户提现。',
    },
  ],
]);
