/*
 * Connects checks to HTTP, with one set of routes for the account that writes a check and one for
 * whoever holds its id, and adds the demo data and the test controls. Writing takes two calls:
 * create stores a request and moves no money, then confirm demands the second factor and turns the
 * request into a check, whose id becomes the token in its link. From there the recipient's routes
 * read, unlock and claim it by that id, while the writer can mail, download or cancel it. The
 * rules on money and status live in Checks; the handlers here find the record, pass the body on
 * and shape the answer.
 */
import type { CheckNetwork } from '#/features/checks/core/api/checkClaims';
import type {
  CheckConfirmResult,
  CheckCreateResult,
  CheckDetails,
} from '#/features/checks/core/api/checks';
import { CheckStatusCode, isCheckActive } from '#/features/checks/core/checksEnums';
import type { Whose } from '../../controlClient';
import { DAY, HOUR, secondsOf } from '../../engine/clock';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { outsideDestination } from '../../engine/money/networks';
import type { Seeding } from '../../engine/seeding';
import { ConfirmedActions } from '../../server/confirmedActions';
import { pageMake } from '../../server/page';
import type { Call, Routes } from '../../server/routes';
import { twoFaConfirm } from '../../server/twoFaConfirm';
import { siteOf } from '../../server/visitor';
import { handoverCheck } from '../funds/handovers';
import { Restrictions } from '../funds/restrictions';
import { CHECK_WORTH_MIN, type Check, Checks, checkLinkPath, securityTypeOf } from './Checks';
import { checkPdf, checkPicture } from './checkPapers';

/**
 * The create answer gives this to the client, which asks for its codes under it. It must equal the
 * type that confirm passes to twoFaConfirm, or the codes would belong to another purpose.
 */
const EMAIL_CODE_TYPE = 'check';

/** The same for the writer and for a guest: it tells neither the code nor who wrote the check. */
function checkRecord(check: Check): CheckDetails {
  // The fields are picked by name, so one added to Check stays private until it is listed here.
  // The address is filled just while a claim is under way: before it, and again once the check is
  // claimed, the recipient's address reads as an empty string.
  const { amount, claim, id, isPasswordReassigned, note, status, statusReason, ticker } = check;
  return {
    id,
    amount: amount.toFixed(),
    ticker,
    status,
    statusReason,
    securityType: securityTypeOf(check),
    isPasswordReassigned,
    address: claim && status === CheckStatusCode.Submitted ? claim.address : '',
    note,
    createdAt: secondsOf(check.createdAt),
    expiresAt: secondsOf(check.expiresAt),
  };
}

export function checkWriterRoutes({ get, post }: Routes, exchange: Exchange) {
  const { currencies, product } = exchange;
  const checks = product(Checks);

  // The link starts with the site that the request came to, so the QR code in the picture leads
  // back to the same host. Both the PDF and the canvas route draw through here. The ticker of a
  // check must stay among the currencies, since the lookup has no fallback.
  const pictureOf = async (check: Check, { request }: Pick<Call, 'request'>) => {
    const link = siteOf(request).origin + checkLinkPath(check);
    const currency = currencies.find(({ ticker }) => ticker === check.ticker)!;
    return { link, picture: await checkPicture(check, currency, link) };
  };

  // A currency whose withdrawal is restricted for this account is left out, because a check takes
  // funds out of it.
  get('/v2/kx-checks/currencies', ({ account }) => {
    const { withdraw } = product(Restrictions).assets(account);
    return { data: checks.tickers().filter((ticker) => !withdraw.includes(ticker)) };
  });

  get('/v2/kx-checks/additional-data/:ticker', ({ account: _, params }) =>
    checks.tickers().includes(params.ticker)
      ? { data: { minAmount: CHECK_WORTH_MIN } }
      : fail(404, 'There are no checks in this currency'),
  );

  // Without a state everything is listed. 'active' keeps the active statuses, and any other value
  // keeps the rest, so 'history' needs no case of its own. An empty ticker filters nothing.
  get('/v2/kx-checks', (call) => {
    const { state, ticker } = call.query;
    const found = checks.records
      .of(call.account)
      .filter((check) => !ticker || check.ticker === ticker)
      .filter(({ status }) => !state || isCheckActive(status) === (state === 'active'));
    return pageMake(call, found.map(checkRecord));
  });

  // The id returned here is that of the pending request; the balance stays as it was until
  // confirm.
  post('/v2/kx-checks/create', ({ account, body }): { data: CheckCreateResult } => ({
    data: { transactionId: checks.request(account, body).id, type: EMAIL_CODE_TYPE },
  }));

  // Lets ConfirmedActions test a pending request again by its type and id. The lookup takes the
  // account too, so a request is found just for the customer who made it.
  exchange
    .product(ConfirmedActions)
    .checkWith(EMAIL_CODE_TYPE, (account, id) =>
      handoverCheck(exchange, checks.requests.get(account, id)),
    );

  // The order matters: the request is looked up first, so an unknown id fails before any factor is
  // asked for, and the money moves in the last step, after twoFaConfirm has passed. Two
  // simultaneous calls with the same codes still lead to a single debit, which the tests rely on.
  post('/v2/kx-checks/confirm', async (call): Promise<{ data: CheckConfirmResult }> => {
    const request = checks.requests.get(call.account, call.body.id);
    await twoFaConfirm(call, exchange, 'factorAndEmail', {
      type: EMAIL_CODE_TYPE,
      typeId: request.id,
    });
    return { data: { checkToken: checks.confirm(request).id } };
  });

  // Looked up under the caller's account, so another customer gets a 404. A check that is being
  // claimed or is already cancelled answers 409.
  post('/v2/kx-checks/cancel', ({ account, body }) =>
    checks.cancel(checks.records.get(account, body.check)),
  );

  // A code in the body becomes an access code: afterwards the check reads as securityType 2 with
  // isPasswordReassigned set, and the recipient has to replace that code before claiming.
  post('/v2/kx-checks/:id/send-by-email', ({ account, body, params }) =>
    checks.mail(checks.records.get(account, params.id), body),
  );

  get('/v2/kx-checks/:id/download', async (call) => {
    const check = checks.records.get(call.account, call.params.id);
    const { link, picture } = await pictureOf(check, call);
    return call.reply.type('application/pdf').send(await checkPdf(check, picture, link));
  });

  // The file name is the check's id, with or without the .png ending. A browser may keep the
  // picture for a day (86400 seconds), which works because nothing drawn on it changes with the
  // status; 'private' keeps it out of shared caches.
  get('/v1/canvas/check/:file', async (call) => {
    const { picture } = await pictureOf(checks.get(call.params.file.replace(/\.png$/, '')), call);
    return call.reply
      .type('image/png')
      .header('cache-control', 'private, max-age=86400')
      .send(picture);
  });
}

/** None of these asks who is signed in. */
export function checkRecipientRoutes({ get, post }: Routes, { networks, product }: Exchange) {
  const checks = product(Checks);

  get('/v2/kx-checks/:id', ({ params }) => ({ data: checkRecord(checks.get(params.id)) }));

  // Offers the networks on which a claim can be paid out: those open for withdrawal, without bank
  // transfers. The fee is a fixed one, so percentFee is null.
  get('/v2/kx-checks/payment-settings/:ticker', ({ params }): { data: CheckNetwork[] } => ({
    data: networks
      .of(params.ticker)
      .filter(({ isBank, isWithdrawal }) => isWithdrawal && !isBank)
      .map(({ addressPattern, code, name, withdrawFee }) => ({
        code,
        name,
        addressPattern,
        fixedFee: withdrawFee.fixed,
        percentFee: null,
      })),
  }));

  // Wrong codes count towards the same limit as those sent with a claim: four here and a fifth in
  // a claim freeze the check.
  post('/v2/kx-checks/:id/validate', ({ body, params }) =>
    checks.unlock(checks.get(params.id), body.code),
  );

  // Swaps a mailed access code for one that the recipient chooses. Afterwards the old code no
  // longer opens the check.
  post('/v2/kx-checks/:id/change-password', ({ body, params }) =>
    checks.codeChange(checks.get(params.id), body),
  );

  // The void drops what claim returns, so none of it reaches the recipient.
  post('/v2/kx-checks/claim', ({ body }) => void checks.claim(checks.get(body.check), body));
}

/**
 * Writes seven checks that end up in seven different statuses. The test of the demo account
 * expects exactly one of each, so adding or removing a check here means changing that test.
 */
export function checksSeed({ demo, networks, product }: Exchange, seed: Seeding) {
  const checks = product(Checks);
  // Goes through request and confirm like a customer's check, so the seeded amounts must pass the
  // same rules and are debited from the demo account. Whatever is in more overrides the default
  // type 1.
  const write = (age: number, amount: string, ticker: string, more = {}) =>
    seed.ago(age, () =>
      checks.confirm(checks.request(demo.main, { amount, ticker, type: 1, ...more })),
    );
  // Claims on the first network of the currency, which must therefore have at least one. The
  // optional duration is handed to Checks.claim.
  const claim = (age: number, check: Check, duration?: number) => {
    const network = networks.of(check.ticker)[0]!;
    const { address } = outsideDestination(network, 'friend');
    const recipient = {
      firstName: 'Ann',
      lastName: 'Lee',
      country: 'LT',
      walletType: 'selfHosted',
    };
    seed.ago(age, () =>
      checks.claim(check, { ...recipient, address, network: network.code }, duration),
    );
  };

  write(48 * DAY, '0.01', 'ETH', { note: 'Thanks for the ride' });
  claim(20 * DAY, write(21 * DAY, '120', 'USDT', { note: 'My half of the cabin' }));
  const cancelled = write(12 * DAY, '0.5', 'SOL');
  seed.ago(11 * DAY, () => checks.cancel(cancelled));
  checks.freeze(write(3 * DAY, '0.02', 'ETH', { type: 2, securityCode: '246810' }));
  // On a congested network, so that it stays under way to be looked at.
  claim(HOUR, write(2 * DAY, '0.0005', 'BTC'), 30 * DAY);
  // The status is set straight on the record, as none of the calls in this seed leaves a check in
  // Initial.
  write(DAY, '25', 'USDC').status = CheckStatusCode.Initial;
  write(5 * HOUR, '0.75', 'SOL', { note: 'Happy birthday, Marta!' });
}

export function checksControls({ product }: Exchange) {
  const checks = product(Checks);
  // Without an id it takes the first of the account's records. If the account has none, checks.get
  // receives undefined.
  const named = ({ id }: { id?: string }, { account }: Whose) =>
    checks.get(id ?? checks.records.of(account)[0]?.id);
  return {
    /** Turns back the claim that is under way; without an id, that of the account's latest check. */
    'check-claim-return': (body: { id?: string }, whose: Whose) =>
      checks.claimReturn(named(body, whose)),
    'check-freeze': (body: { id?: string }, whose: Whose) => checks.freeze(named(body, whose)),
  };
}

/**
 * Merges the controls above into the shared interface, so a control added to the returned object
 * is typed for the client without being listed again.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof checksControls> {}
}
