/*
 * Serves the KX card pages of the app and fills the demo accounts with cards. Money moves in two
 * requests: the first opens a transfer and mails a code, the second checks that code and makes the
 * transfer. Money going to the card also needs a second factor, as does a plan upgrade. The rules
 * on balances, limits and plans lie in `KxCards`, so the routes deal with codes, texts and the
 * shape of answers. The seed and the control call `KxCards` directly, without codes.
 */
import type {
  KxCardBalance,
  KxCardBankUrl,
  KxCardInfo,
  KxCardTransferStart,
} from '#/features/kxCard/core/kxCardApi';
import type { KxCardStatus } from '#/features/kxCard/core/kxCardStatus';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { DAY } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { htmlPage } from '../../server/htmlPage';
import type { Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { siteOf } from '../../server/visitor';
import { KX_CARD_PLANS, KX_CARD_TICKERS, KxCards, type KxCardWay } from './KxCards';

const PATH = '/v2/kx-card';
/**
 * A page of this same server. `bank-url` puts the visitor's own origin before it, so the link
 * works on whatever host the app uses.
 */
const BANK_PAGE = '/provider/payvelto/cards';
/**
 * Counted after trimming, in UTF-16 units, so an emoji may take two or more.
 */
const NAME_LENGTH_MAX = 24;

export function kxCardRoutes({ get, post }: Routes, exchange: Exchange) {
  const { accounts, emailCodes, ledger, product } = exchange;
  const cards = product(KxCards);

  // Asks `has` and not `holder`: an account without a card must get an answer here, not a 403.
  get(`${PATH}/status`, ({ account }): { data: KxCardStatus } => ({
    data: { cardFlowStatus: cards.has(account) ? 'card_received_virtual' : 'not_started' },
  }));
  get(PATH, ({ account }) => ({ data: cards.holder(account).cards }));
  get(`${PATH}/info`, (): { data: KxCardInfo } => ({
    data: { bank: 'Payvelto', tickers: KX_CARD_TICKERS },
  }));
  get(`${PATH}/plans`, () => ({ data: KX_CARD_PLANS }));
  get(`${PATH}/plans/my`, ({ account }) => ({ data: cards.holder(account).plan }));

  get(`${PATH}/balance`, ({ account }): { data: KxCardBalance[] } => {
    // Without this an account that has no card would get a list of zero balances instead of a 403.
    cards.holder(account);
    // The order of the tickers decides which is the main one: the first, USDT.
    const data = KX_CARD_TICKERS.map((ticker, index) => ({
      ticker,
      total: ledger.holding(account, 'kxCard', ticker).available.toFixed(),
      isMain: index === 0,
    }));
    return { data };
  });

  get(`${PATH}/bank-url`, ({ request }): { data: KxCardBankUrl } => ({
    data: { url: siteOf(request).origin + BANK_PAGE },
  }));
  get(BANK_PAGE, ({ reply }) =>
    reply
      .type('text/html; charset=utf-8')
      .send(htmlPage('Payvelto', '<p>The bank issues further cards here.</p>')),
  );

  // Serves both a new transfer and a request for another code. The transfer is looked up under the
  // account, so nobody can have codes sent for someone else's.
  const codeSend = (account: Account, id: unknown) => {
    const transfer = cards.transfers.get(account, id);
    // No code goes out for a transfer that is made already or that the balance no longer covers.
    cards.transferCheck(transfer);
    const { amount, ticker, way } = transfer;
    const money = `${amount.toFixed()} ${ticker}`;
    // The key holds the transfer's id, so a code confirms that one transfer and no other. The mail
    // goes to the main account's address, also when a subaccount makes the transfer.
    emailCodes.send(`kx-card/${transfer.id}`, {
      to: accounts.mainOf(account).email,
      subject: {
        en: 'Confirm your KX card transfer',
        uk: 'Підтвердьте переказ KX-картки',
        zh: '确认您的 KX 卡转账',
      },
      text:
        way === 'withdraw'
          ? {
              en: `${money} to your KX card.`,
              uk: `${money} на вашу KX-картку.`,
              zh: `${money} 转入您的 KX 卡。`,
            }
          : {
              en: `${money} from your KX card.`,
              uk: `${money} з вашої KX-картки.`,
              zh: `${money} 从您的 KX 卡转出。`,
            },
    });
  };

  for (const way of ['withdraw', 'deposit'] as const) {
    post(`${PATH}/payment/${way}`, ({ account, body }): { data: KxCardTransferStart } => {
      const { id } = cards.transferOpen(account, way, body.ticker, body.amount);
      codeSend(account, id);
      return { data: { transactionId: id, otpSource: 'email' } };
    });

    post(`${PATH}/payment/${way}/:id/confirm`, async (call) => {
      const transfer = cards.transfers.get(call.account, call.params.id);
      // The way in the path decides whether a second factor is asked for. Without this check a
      // withdrawal could be confirmed on the deposit path with the email code alone.
      if (transfer.way !== way) fail(404, 'Not found');
      // Comes before the codes, so a repeated confirmation gets its 409 without being asked for
      // anything.
      cards.transferCheck(transfer);
      // The code comes first: a mistyped one must not use up the passkey's signature.
      if (!emailCodes.isRight(`kx-card/${transfer.id}`, call.body.otp)) {
        failField('otp', 'The code from the email is wrong or too old');
      }
      // Waits, so the state may change meanwhile; `transferMake` therefore checks the transfer
      // once more.
      if (way === 'withdraw') await twoFaConfirm(call, exchange, 'factor');
      cards.transferMake(transfer);
    });
  }

  post(`${PATH}/payment/resend-otp`, ({ account, body }) => codeSend(account, body.id));

  post(`${PATH}/plans/upgrade`, async (call) => {
    // Refuses an account without a card before it spends a second factor on nothing.
    cards.holder(call.account);
    await twoFaConfirm(call, exchange, 'factor');
    return { data: cards.upgrade(call.account) };
  });

  post(`${PATH}/settings/card/:id/status`, ({ account, body: { status }, params }) => {
    // The bank's side may know more states, but a user can only lock a card or open it again.
    if (status !== 'active' && status !== 'locked') return failField('status', 'Unknown status');
    // Changes the stored record and answers with it. Locking concerns the card alone: transfers
    // look at the account's wallet and not at its cards.
    return { data: Object.assign(cards.card(account, params.id), { status }) };
  });

  post(`${PATH}/settings/card/:id/rename`, ({ account, body, params }) => {
    // A name that is no string, or is nothing but spaces, becomes empty and is refused below.
    const name = typeof body.name === 'string' ? body.name.trim() : '';
    if (!name || name.length > NAME_LENGTH_MAX) {
      failField('name', `Use 1 to ${NAME_LENGTH_MAX} characters`);
    }
    return { data: Object.assign(cards.card(account, params.id), { name }) };
  });
}

/**
 * From the oldest to the newest, because the deposit takes back USDT that the first transfer
 * brought: 400 − 57.2 leaves 342.8 on the card.
 */
const SEEDED: [days: number, way: KxCardWay, amount: string, ticker: string][] = [
  [52, 'withdraw', '400', 'USDT'],
  [31, 'withdraw', '0.0021', 'BTC'],
  [12, 'deposit', '57.2', 'USDT'],
];

export function kxCardSeed({ demo, product }: Exchange, seed: Seeding) {
  const cards = product(KxCards);
  // Cards come before the transfers below, which would otherwise be refused with a 403.
  for (const account of [demo.main, seed.account('totp'), seed.account('both')]) {
    cards.issue(account, 'Everyday');
  }
  // The second card fills the two places of the Basic plan, and shows how a locked one looks.
  cards.issue(demo.main, 'Travel').status = 'locked';
  for (const [days, way, amount, ticker] of SEEDED) {
    // Opened and made in one step at a moment in the past, with no code to wait for.
    seed.ago(days * DAY, () =>
      cards.transferMake(cards.transferOpen(demo.main, way, ticker, amount)),
    );
  }
}

export function kxCardControls({ product }: Exchange) {
  return {
    /** The bank issues a KX card. */
    'kx-card-issue': ({ name = 'Everyday' }: { name?: string }, { account }: Whose) =>
      product(KxCards).issue(account, name),
  };
}

/**
 * Adds this control to the typed list by declaration merging, so its arguments are checked
 * wherever it is called.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof kxCardControls> {}
}
