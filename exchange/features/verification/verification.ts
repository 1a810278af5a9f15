/*
 * Serves identity checks over HTTP: tiers, proof of address, a personal form, and applications
 * filled in on provider pages. A signed-in call gets a short-lived ticket, and the provider's
 * side, which has no session, trades it for the account it was made for. What is handed in then
 * changes the shared `Verifications` product, which holds the statuses that the other routes read.
 * Check tokens live in one store, while each application page keeps its own links. The controls
 * set statuses directly, without the steps.
 */
import type { KycFormA, KycFormATemplate } from '#/features/kyc/core/api/kycFormA';
import {
  type AccountKycFlow,
  KybInfoStatus,
  type KycPoaStatus,
  type KycTierStatus,
  KycTierStepType,
} from '#/features/kyc/core/kycEnums';
import type { Whose } from '../../controlClient';
import type { Account } from '../../engine/accounts';
import { countries } from '../../engine/countries';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import type { Seeding } from '../../engine/seeding';
import { Tickets } from '../../engine/tickets';
import type { Call, Routes } from '../../server/routes';
import { siteOf } from '../../server/visitor';
import { BillingAddresses } from '../billingAddress';
import { applicationPage, CHECK_PAGE, noticePage, pageSend } from './pages';
import { TIER_BASIC, tierIn } from './tiers';
import { Verifications } from './Verifications';

const TOKEN_LIFETIME = 10 * 60_000;
const LINK_LIFETIME = 60 * 60_000;

/** Each token lets the check's page hand in one thing: a tier's documents, or a proof of address. */
class CheckTokens {
  /**
   * Not readonly, since `expireAll` swaps the whole store. Read it through `tokens.tickets` at
   * each use; a kept reference would go on accepting the old tokens.
   */
  tickets: Tickets<{ account: Account; tierId: string | null }>;

  constructor(private readonly exchange: Exchange) {
    this.tickets = new Tickets(exchange.clock, TOKEN_LIFETIME);
  }

  /**
   * The new store knows none of the tokens given out before, so handing in with one gets the same
   * 401 as a token that ran out.
   */
  expireAll(): void {
    this.tickets = new Tickets(this.exchange.clock, TOKEN_LIFETIME);
  }
}

export function verificationSeed({ product }: Exchange, seed: Seeding) {
  product(Verifications).forget(seed.account('unverified'));
}

/** The tiers, and the stand-in for the outside service that checks documents. */
export function identityCheckRoutes({ get, post }: Routes, { product }: Exchange) {
  const verifications = product(Verifications);
  const tokens = product(CheckTokens);

  get('/v2/tiers', ({ account, language }) => ({
    data: verifications.of(account).tiers.map((tier) => tierIn(language, tier)),
  }));

  post('/v2/tiers', ({ body, session }) => {
    const account = verifications.applicantOf(session);
    const country = countries.find(({ alpha3code }) => alpha3code === body.country);
    // One test covers both an unknown code and a country that isn't allowed. It comes before
    // `tierBegin`, so a refusal here leaves the tier as it was.
    if (!country?.kycAllowed)
      return failField('country', 'We can’t verify residents of this country');
    // Throws when the tier can't be begun, and then no token is made.
    verifications.tierBegin(account, body.tierId, country.code);
    return { data: { accessToken: tokens.tickets.make({ account, tierId: String(body.tierId) }) } };
  });

  // The null tier marks the token as one for a proof of address, which the documents route below
  // tells apart.
  post('/v2/kyc/accessToken/zephra', ({ session }) => {
    const account = verifications.applicantOf(session);
    return { data: { accessToken: tokens.tickets.make({ account, tierId: null }) } };
  });

  get('/v2/kyc/poa/status', ({ account }) => ({
    data: { status: verifications.of(account).proofOfAddress },
  }));

  get('/websdk/websdk.html', ({ reply }) => pageSend(reply, CHECK_PAGE));

  post('/provider/identity/documents', ({ body, request }) => {
    // Written as a negation so that a missing or non-numeric size, which becomes NaN, is refused
    // too. It stands before `take`, so an empty file doesn't use up the token.
    if (!(Number(body.size) > 0)) fail(422, 'This file is empty');
    const token = request.headers.authorization?.replace('Bearer ', '');
    const { account, tierId } =
      tokens.tickets.take(token) ?? fail(401, 'This check has expired. Close it and start again');
    if (tierId === null) verifications.proofOfAddressHandIn(account);
    else verifications.stepComplete(account, tierId, KycTierStepType.Sumsub);
  });
}

/**
 * Reads the form or throws at the first bad field, so the caller gets either a complete form or
 * none. The birth date is read first and its errors come before those of the names.
 */
function formARead(body: Call['body'], now: number): KycFormA {
  // Spaces alone count as empty, but the text is kept untrimmed, and its length is measured that
  // way.
  const text = (field: string, lengthMax: number) => {
    const value = body[field];
    if (typeof value !== 'string' || !value.trim()) return failField(field, 'Fill in this field');
    return value.length > lengthMax ? failField(field, 'This is too long') : value;
  };
  const dateOfBirth = text('dateOfBirth', 10);
  // Midnight in UTC keeps the day the same whatever the server's time zone, and matches `toJSON`,
  // which writes UTC.
  const born = new Date(`${dateOfBirth}T00:00:00Z`);
  // Writing the date back catches days that don't exist. '1990-02-31' may roll over to 1990-03-03,
  // which doesn't start with the input; an engine that calls it invalid gives null from `toJSON`,
  // and the `?.` turns that into a refusal as well.
  if (!born.toJSON()?.startsWith(dateOfBirth)) failField('dateOfBirth', 'Enter a valid date');
  // `setUTCFullYear` changes `born` itself and returns the new time, so this compares the 18th
  // birthday with now, and `born` is no longer the birth date afterwards. Somebody born on
  // 2004-02-29 passes from 2022-03-01, 00:00 UTC, as 2022 has no 29 February.
  if (born.setUTCFullYear(born.getUTCFullYear() + 18) > now) {
    failField('dateOfBirth', 'You must be at least 18');
  }
  return {
    firstName: text('firstName', 100),
    lastName: text('lastName', 100),
    dateOfBirth,
    nationality: text('nationality', 100),
    address: text('address', 250),
  };
}

export function formARoutes({ post }: Routes, { clock, product }: Exchange) {
  const verifications = product(Verifications);
  // Gives at least one tier or throws, so the routes below need no check for an empty list.
  const awaiting = (account: Account) => {
    const tiers = verifications.tiersAwaiting(account, KycTierStepType.FormA);
    return tiers.length > 0 ? tiers : fail(409, 'None of your levels is waiting for this form');
  };

  post('/v2/tiers/forma/init', ({ session }): { data: KycFormATemplate } => {
    const account = verifications.applicantOf(session);
    awaiting(account);
    const billing = product(BillingAddresses).byAccount.get(account);
    const known = billing && {
      firstName: billing.firstName,
      lastName: billing.lastName,
      address: `${billing.line1}, ${billing.zip} ${billing.city}`,
    };
    // A form handed in earlier wins over the billing address, which fills in names and address but
    // no birth date or nationality. With neither, the template is empty.
    return { data: verifications.of(account).formA ?? known ?? {} };
  });

  post('/v2/tiers/forma', ({ body, session }) => {
    const account = verifications.applicantOf(session);
    const tiers = awaiting(account);
    // `formARead` throws before the assignment, so a bad field leaves the earlier form and the
    // tiers' steps as they were.
    verifications.of(account).formA = formARead(body, clock.now());
    // One form serves each tier that waits for it.
    for (const { id } of tiers) verifications.stepComplete(account, id, KycTierStepType.FormA);
  });
}

type Application = {
  path: string;
  title: string;
  labels: string[];
  /** Refuses the request when the account can't apply now. */
  check: (account: Account) => unknown;
  handIn: (account: Account) => void;
};

/** Applications that are filled in outside the app: a business's, and the external flow's. */
export function applicationRoutes({ get, post }: Routes, { clock, product }: Exchange) {
  const verifications = product(Verifications);

  /** Adds an application's page; gives what makes a link to it. */
  const pageAdd = ({ path, title, labels, check, handIn }: Application) => {
    // A store for each page, so a link made for one application doesn't open another.
    const links = new Tickets<Account>(clock, LINK_LIFETIME);
    const expired = 'This link has expired. Open the application from the app again.';
    // `find` leaves the link in place, so the page can be loaded again. Handing in below uses
    // `take`, which ends it.
    get(`${path}/:link`, ({ params, reply }) =>
      links.find(params.link)
        ? pageSend(reply, applicationPage(title, labels))
        : pageSend(reply, noticePage(title, expired), 410),
    );
    post(`${path}/:link`, ({ params }) => {
      const account = links.take(params.link) ?? fail(410, expired);
      // Checked again, because things may have changed since the link was made. With two open
      // business links, handing in the first makes the second fail here.
      check(account);
      handIn(account);
    });
    return ({ request, session }: Pick<Call, 'request' | 'session'>) => {
      const account = verifications.applicantOf(session);
      check(account);
      return { data: { link: `${siteOf(request).origin}${path}/${links.make(account)}` } };
    };
  };

  // 'inited' is missing on purpose of the rule: an account that has a link but handed nothing in
  // may ask for another. A rejected business may not.
  const KYB_HANDED_IN: KybInfoStatus[] = ['pending', 'approved', 'rejected'];
  const kybLink = pageAdd({
    path: '/provider/identity/business',
    title: 'Business application',
    labels: ['Company name', 'Registration number'],
    // The result doesn't matter to `pageAdd`; a refusal works by throwing.
    check: (account) =>
      KYB_HANDED_IN.includes(verifications.of(account).kyb) &&
      fail(409, 'Your application has been handed in already'),
    handIn: (account) => verifications.kybHandIn(account),
  });

  get('/v2/kyb/info', ({ account }) => ({ data: { status: verifications.of(account).kyb } }));

  post('/v2/kyb/link', (call) => {
    // Must come before `kybSet`. It throws for an application already handed in, whose status
    // would otherwise fall back to inited.
    const answer = kybLink(call);
    verifications.kybSet(call.account, KybInfoStatus.Inited);
    return answer;
  });

  // What `pageAdd` returns is itself the handler of this route. The business route above wraps it,
  // because it has a status to set as well.
  post(
    '/v2/kyc/link',
    pageAdd({
      path: '/provider/identity/person',
      title: 'Identity verification',
      labels: ['Full name', 'Document number'],
      check: (account) => verifications.tierOpen(account, TIER_BASIC),
      handIn: (account) => verifications.tierHandIn(account, TIER_BASIC),
    }),
  );
}

export function verificationControls({ product }: Exchange) {
  const verifications = product(Verifications);
  return {
    /** Decides about a tier, the basic one unless another is named. The status then stays. */
    'kyc-tier': (
      body: { status: KycTierStatus; tierId?: string; reason?: string },
      { account }: Whose,
    ) => verifications.tierSet(account, body.tierId ?? TIER_BASIC, body.status, body.reason),
    /** Makes the account one that has never begun. */
    'kyc-forget': (_: object, { account }: Whose) => verifications.forget(account),
    'kyc-flow': ({ flow }: { flow: AccountKycFlow }, { account }: Whose) => {
      verifications.of(account).flow = flow;
      // Follows the assignment, so that what is announced has the new flow.
      verifications.announce(account);
    },
    'kyc-proof-of-address': ({ status }: { status: KycPoaStatus }, { account }: Whose) =>
      verifications.proofOfAddressSet(account, status),
    'kyc-tokens-expire': (_: object) => product(CheckTokens).expireAll(),
    kyb: ({ status }: { status: KybInfoStatus }, { account }: Whose) =>
      verifications.kybSet(account, status),
  };
}

/**
 * Derives the control names and their arguments from the function above, so a control added there
 * is typed for callers too.
 */
declare module '../../controlClient' {
  interface Controls extends ReturnType<typeof verificationControls> {}
}
