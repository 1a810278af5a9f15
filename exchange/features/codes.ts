/*
 * Turns part of a customer's balance into a text that another customer can cash in. A request is
 * checked and stored first; after the second factor, confirm debits the creator and gives the code
 * its text, and activate later credits whoever enters that text and closes the code. Requests,
 * codes and the index by text are kept in memory in Codes, and the routes and the demo seed both
 * work through it. A text can be activated once confirm has put it in the index.
 */
import { randomUUID } from 'node:crypto';
import type { CodeCreateResult, CodeRecord } from '#/features/codes/core/api/codes';
import type { CodeStatus } from '#/features/codes/core/codesEnums';
import type { Account } from '../engine/accounts';
import { DAY, HOUR, secondsOf } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import { moneyRead } from '../engine/money/Movements';
import { Records } from '../engine/records';
import { secretDigest } from '../engine/secrets';
import type { Seeding } from '../engine/seeding';
import { ConfirmedActions } from '../server/confirmedActions';
import type { Routes } from '../server/routes';
import { twoFaConfirm } from '../server/twoFaConfirm';
import { Descriptions } from './descriptions';
import { type Handover, handoverCheck, handoverDebit } from './funds/handovers';
import { Restrictions } from './funds/restrictions';
import { Verifications } from './verification/Verifications';

const EMAIL_CODE_TYPE = 'code';
const WRONG_PASSWORDS_MOST = 5;
const PASSWORD_LENGTH = { min: 6, max: 64 };

/** A code that waits for its creator's second factor. */
type CodeRequest = Handover & {
  id: string;
  description: string | null;
  /**
   * Made from the password together with the id, so the id must stay the same from the request to
   * the code.
   */
  passwordDigest: string | null;
};

/**
 * Has no isConfirmed, because a code comes into being through the confirmation itself.
 */
export type Code = Omit<CodeRequest, 'isConfirmed'> & {
  kind: 'code';
  text: string;
  status: CodeStatus;
  source: CodeRecord['source'];
  /**
   * Counts over the whole life of the code, whoever tries; nothing here sets it back.
   */
  wrongPasswords: number;
  /** Its creator, when the funds were taken back. */
  activation: { account: Account; at: number } | null;
};

/** Money locked in a text, for the first customer who brings it. */
export class Codes {
  readonly records = new Records<Code>();
  readonly requests = new Records<CodeRequest>();
  /**
   * Keyed by the text in capitals, the form that activate looks up. Used codes stay in it, so a
   * second try hears that the code was used and not that it doesn't exist.
   */
  private readonly byText = new Map<string, Code>();

  constructor(private readonly exchange: Exchange) {}

  /**
   * Returns a sentence for the customer while a code they created is still active, and undefined
   * when nothing stands in the way. Codes they merely activated don't count.
   */
  owes(account: Account): string | undefined {
    const isOpen = this.records.of(account).some(({ status }) => status === 'active');
    return isOpen
      ? 'One of your codes hasn’t been used. Take its funds back, then try again.'
      : undefined;
  }

  /** The codes that an account has created or activated. */
  of(account: Account): Code[] {
    // Whoever activated a code sees it in their history as well. One that its creator took back
    // matches both conditions but is listed once.
    return this.records.list(
      (code) => code.account === account || code.activation?.account === account,
    );
  }

  /** Moves nothing. */
  request(account: Account, body: Record<string, unknown>): CodeRequest {
    const { clock, currencies, product } = this.exchange;
    const {
      amount,
      currency: { kind, ticker },
    } = moneyRead(currencies, body.ticker, body.amount);
    // Fiat is turned away here, for instance EUR.
    if (kind !== 'coin' && kind !== 'stable')
      failField('ticker', `There are no codes in ${ticker}`);
    // Made before the rest, because the password digest needs it.
    const id = randomUUID();
    const { min, max } = PASSWORD_LENGTH;
    // Leaving the password out means a code without one; an empty string is refused as too short.
    const password = body.password === undefined ? null : String(body.password);
    if (password !== null && (password.length < min || password.length > max))
      failField('password', `Use ${min} to ${max} characters`);
    const request = {
      id,
      account,
      amount,
      ticker,
      description: product(Descriptions).read(body.description),
      passwordDigest: password && secretDigest(id, password),
      createdAt: clock.now(),
      isConfirmed: false,
    };
    // Checked before it is stored, so a refused request leaves nothing behind to confirm.
    handoverCheck(this.exchange, request);
    return this.requests.add(request);
  }

  confirm(request: CodeRequest, source: Code['source'] = 'mobile'): Code {
    // The rest is carried over, including the id, without which the password digest would no
    // longer match.
    const { isConfirmed: _, ...draft } = request;
    // The scanner knows a code by this form: it ends in letters.
    const text = `KX${randomUUID()}${draft.ticker.replace(/[^A-Z]/g, '')}`.toUpperCase();
    // Its createdAt comes after the spread and so replaces the time of the request: the code dates
    // from its confirmation.
    const code: Code = {
      ...draft,
      kind: 'code',
      text,
      status: 'active',
      source,
      activation: null,
      wrongPasswords: 0,
      createdAt: this.exchange.clock.now(),
    };
    // The debit runs before the code is stored. If it throws, for a request confirmed twice or a
    // balance spent meanwhile, no code exists that could be cashed in.
    handoverDebit(this.exchange, request, ({ account, amount, ticker }) =>
      this.exchange.ledger.debit(account, 'main', ticker, amount, code, 'codeCreated'),
    );
    this.byText.set(text, code);
    return this.records.add(code);
  }

  /** After some wrong passwords only its creator can take the funds back. */
  private unlock(code: Code, password: unknown): void {
    // Returns if the code may be opened and throws otherwise. A missing password isn't counted as
    // a wrong one.
    if (!code.passwordDigest) return;
    if (!password) failField('password', 'This code needs its password');
    // Tested before the password is compared, so after the fifth wrong try the right one is
    // refused too.
    if (code.wrongPasswords >= WRONG_PASSWORDS_MOST) {
      failField('password', 'Too many wrong passwords. Ask for a new code');
    }
    if (code.passwordDigest === secretDigest(code.id, password)) return;
    // Must come before failField, which throws.
    code.wrongPasswords += 1;
    failField('password', 'Wrong password');
  }

  activate(account: Account, body: Record<string, unknown>): Code {
    const { clock, ledger, product } = this.exchange;
    // Spaces around the text and small letters are forgiven, as the index holds capitals.
    const code =
      this.byText.get(String(body.code).trim().toUpperCase()) ??
      failField('code', 'There is no such code');
    if (code.status !== 'active') failField('code', 'This code has been used already');
    const isOwn = code.account === account;
    // The creator gets their own funds back, so verification, deposit restrictions and the
    // password don't apply.
    if (!isOwn) {
      product(Verifications).require(account);
      product(Restrictions).check(account, 'deposit', code.ticker);
      this.unlock(code, body.password);
    }
    // There is no await between the status test and the new status, so two simultaneous calls
    // can't both be paid. If the credit throws, the code stays active.
    ledger.credit(account, 'main', code.ticker, code.amount, code, 'codeActivated');
    code.status = isOwn ? 'inactive' : 'used';
    code.activation = { account, at: clock.now() };
    return code;
  }
}

/** Its time, by what the viewer did with it. */
export function codeDate({ account, activation, createdAt }: Code, viewer: Account): number {
  // The creator sees when the code was made, even after taking it back; the customer who cashed it
  // in sees when that happened.
  return activation && account !== viewer ? activation.at : createdAt;
}

export function codeRecord(code: Code, viewer: Account): CodeRecord {
  const { amount, description, id, source, status, ticker } = code;
  const date = secondsOf(codeDate(code, viewer));
  return {
    id,
    code: code.text,
    amount: amount.toFixed(),
    ticker,
    date,
    status,
    source,
    hasPassword: !!code.passwordDigest,
    description,
  };
}

export function codesRoutes({ post }: Routes, exchange: Exchange) {
  const codes = exchange.product(Codes);

  post('/v2/codes', ({ account, body }): { data: CodeCreateResult } => ({
    data: { id: codes.request(account, body).id, type: EMAIL_CODE_TYPE },
  }));

  exchange
    .product(ConfirmedActions)
    .checkWith(EMAIL_CODE_TYPE, (account, id) =>
      handoverCheck(exchange, codes.requests.get(account, id)),
    );

  // The money is debited after the second factor has passed. The request is found under the
  // caller's account, so nobody can confirm another's.
  post('/v2/codes/confirm', async (call) => {
    const request = codes.requests.get(call.account, call.body.typeId);
    await twoFaConfirm(call, exchange, 'factorAndEmailOrEmail', {
      type: EMAIL_CODE_TYPE,
      typeId: request.id,
    });
    return { data: codeRecord(codes.confirm(request), call.account) };
  });

  post('/v2/codes/activate', ({ account, body }) => ({
    data: codeRecord(codes.activate(account, body), account),
  }));
}

/**
 * Repeated in turn by codesSeed. The tests count active codes by currency, so the order matters.
 */
const SEEDED = [
  { amount: '20', ticker: 'USDT', description: 'Lunch on Friday' },
  { amount: '0.05', ticker: 'SOL' },
  { amount: '15.5', ticker: 'USDT', password: 'sunflower' },
  { amount: '12', ticker: 'XRP' },
  { amount: '0.002', ticker: 'ETH', description: 'Concert ticket' },
  { amount: '10', ticker: 'USDC' },
  { amount: '5', ticker: 'USDT' },
];

export function codesSeed({ demo, product }: Exchange, seed: Seeding) {
  const codes = product(Codes);
  const friend = seed.account('penpal');
  // Makes 45 codes from the oldest to the newest, four days apart. The extra hours vary the time
  // of day and stay below eleven, so they never change the order: index 1 is 4 days and 7 + 3 = 10
  // hours old.
  for (let index = 44; index >= 0; index -= 1) {
    const body = SEEDED[index % SEEDED.length]!;
    const age = index * 4 * DAY + ((index * 7) % 11) * HOUR + 3 * HOUR;
    const { text } = seed.ago(age, () =>
      codes.confirm(codes.request(demo.main, body), index % 3 ? 'mobile' : 'web'),
    );
    // Leaves the codes 0, 2, 4 and 6 active.
    if (index < 8 && index % 2 === 0) continue;
    // Indexes such as 3, 8 and 13 are taken back by their creator and end as inactive; the others
    // go to the friend and end as used.
    const taker = index % 5 === 3 ? demo.main : friend;
    // One hour after the code was made. As the youngest is three hours old, this still lies in the
    // past.
    seed.ago(age - HOUR, () => codes.activate(taker, { ...body, code: text }));
  }
}
