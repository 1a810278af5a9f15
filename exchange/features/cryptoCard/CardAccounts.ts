/*
 * Keeps each customer's card accounts and moves them from application to approval,
 * re-verification, closure and back. A customer's record is made on first use and shared by all
 * methods, which change it in place. Opening an account checks the provider, terms and identity
 * and then starts a review that the scheduler finishes. The result of an identity check arrives
 * through verificationComplete, which opens the way to a dollar account or sends expiring
 * documents to review. Status changes made here go through statusSet, so that an older review
 * can't overwrite them.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { CryptoCardProviderFlag } from '#/features/cryptoCard/core/api/cryptoCardService';
import { KycPoaStatus } from '#/features/kyc/core/kycEnums';
import type {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
import type { Account } from '../../engine/accounts';
import { SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import type { Cancel } from '../../engine/scheduler';
import { Verifications } from '../verification/Verifications';
import { CardMoney } from './CardMoney';
import type { CardAccount, Cardholder } from './cardTypes';
import { FEES, PROVIDERS, TERMS } from './offer';

/** How long a provider takes over an application, a new document or a migration. */
export const PROVIDER_REVIEW_TIME = 10 * SECOND;

/**
 * Applies to a new dollar account; a failed check on a new document can be repeated.
 */
const VERIFICATION_TRIES = 3;

/**
 * An account in one of these states was approved before, so it stays usable while its document is
 * renewed. verificationComplete uses the same list to find the accounts a check is meant for.
 */
const REVERIFYING: CryptoCardAccountStatus[] = [
  'kyc_document_expiring',
  'kyc_document_expired',
  'kyc_reverification_pending',
  'kyc_reverification_rejected',
];

export function cardAccountIsUsable({ status }: CardAccount): boolean {
  return status === 'finished' || REVERIFYING.includes(status);
}

/**
 * Sets, maps and lists are made anew for each account and must not be shared, as they are changed
 * in place.
 */
function cardAccountMake(owner: Account, provider: CryptoCardAccountProvider): CardAccount {
  const { currency } = FEES[provider];
  return {
    id: randomUUID(),
    owner,
    provider,
    currency,
    status: 'not_initiated',
    acceptedTerms: new Set(),
    cards: [],
    payments: [],
    currencies: [currency, 'USDT', 'USDC'],
    blockedMerchants: new Map(),
    cashback: { isGlobal: false, categoryIds: [], currency: 'USDT', claimed: new Decimal(0) },
    promos: new Map(),
    promoCodes: new Map(),
    pizzaDay: null,
  };
}

export function providerRead(name: unknown): CryptoCardAccountProvider {
  return PROVIDERS.find((each) => each === name) ?? fail(404, 'There is no such card provider');
}

/**
 * The code follows from the email alone and is stored nowhere, so changing the prefix, the hash or
 * the length would invalidate codes already handed out.
 */
export function referralCodeOf({ email }: Account): string {
  return createHash('sha256').update(`card/${email}`).digest('hex').slice(0, 8).toUpperCase();
}

/** Who has applied for which card account, and what came of it. */
export class CardAccounts {
  isInMaintenance = false;
  readonly flags: Record<CryptoCardAccountProvider, CryptoCardProviderFlag> = {
    wallester: { visible: true, enabled: true, disposable_card: { visible: true, enabled: true } },
    brenholt: { visible: true, enabled: true },
  };
  private readonly holders = new Map<Account, Cardholder>();
  /**
   * The way to call off each account's latest review.
   */
  private readonly reviews = new Map<CardAccount, Cancel>();

  constructor(private readonly exchange: Exchange) {}

  holder(owner: Account): Cardholder {
    // The first call makes one account per provider with random ids. It has to be stored at once,
    // or the next call would give other ids and lose any change.
    const holder = this.holders.get(owner) ?? {
      cardAccounts: PROVIDERS.map((provider) => cardAccountMake(owner, provider)),
      verification: null,
      failedVerifications: 0,
      isOnboarded: false,
      referrer: null,
      claimedSkins: new Set(),
    };
    this.holders.set(owner, holder);
    return holder;
  }

  /** The account in a currency, opened or not. */
  of(owner: Account, currency = 'EUR'): CardAccount {
    return (
      this.holder(owner).cardAccounts.find((each) => each.currency === currency) ??
      fail(404, 'Card account not found')
    );
  }

  /** Only its owner finds it. */
  get(owner: Account, id: unknown): CardAccount {
    // Somebody else's id ends in the same 404 as one that doesn't exist.
    return (
      this.holder(owner).cardAccounts.find((each) => each.id === id) ??
      fail(404, 'Card account not found')
    );
  }

  /** The same, for whatever needs an account in good standing. */
  usable(owner: Account, id: unknown): CardAccount {
    const cardAccount = this.get(owner, id);
    return cardAccountIsUsable(cardAccount)
      ? cardAccount
      : fail(409, 'Your card account isn’t active');
  }

  enabledRequire({ provider }: CardAccount): void {
    if (!this.flags[provider].enabled) fail(403, 'This card isn’t offered at the moment');
  }

  identityRequire(owner: Account): void {
    if (!this.exchange.product(Verifications).isVerified(owner)) {
      fail(422, 'Verify your identity to get a card', { code: 'ACC022' });
    }
  }

  /** A new status ends the review that was under way. */
  statusSet(cardAccount: CardAccount, status: CryptoCardAccountStatus, details?: string): void {
    // Without this, a review started earlier would still set the account to finished, even after a
    // refusal. An approval passes through here too, so cancel has to bear being called once its
    // task has fired.
    this.reviews.get(cardAccount)?.();
    // Leaving out details clears the earlier ones, so an old reason for refusal doesn't outlive
    // its status.
    Object.assign(cardAccount, { status, details });
    if (status === 'finished') cardAccount.documentExpiryDate = undefined;
  }

  open(cardAccount: CardAccount): void {
    const { owner, provider, status } = cardAccount;
    const { isOnboarded } = this.holder(owner);
    this.enabledRequire(cardAccount);
    // On the wait list, approved proof of address starts the review. Without it the account stays
    // where it is, and no error is raised.
    if (status === 'wait_list') {
      const isProven =
        this.exchange.product(Verifications).of(owner).proofOfAddress === KycPoaStatus.Approved;
      if (isProven) this.review(cardAccount, 'pending');
      return;
    }
    // A refusal is final, except with brenholt once a later check has passed and set isOnboarded
    // again. Such an account goes on to the same checks as a new one.
    if (status === 'rejected') {
      if (provider !== 'brenholt' || !isOnboarded)
        fail(422, 'Your application was declined', { code: 'ACC024' });
    } else if (status !== 'not_initiated') {
      fail(409, 'You have this card account already', { code: 'ACC006' });
    }
    this.termsRequire(cardAccount);
    this.identityRequire(owner);
    if (provider === 'brenholt' && !isOnboarded) {
      fail(422, 'Pass the check for the dollar card first', { code: 'ACC023' });
    }
    this.review(cardAccount, 'pending');
  }

  /** Takes the result of the verifier's check: for a new dollar account, or for a new document. */
  verificationComplete(owner: Account): void {
    const holder = this.holder(owner);
    // No check at all counts the same as one that isn't finished.
    const result = holder.verification?.result ?? 'open';
    const reverifying = holder.cardAccounts.filter(({ status }) => REVERIFYING.includes(status));
    // Also true when no account is being re-verified.
    const isHandedIn = reverifying.every(({ status }) => status === 'kyc_reverification_pending');
    // The check has been used already and nothing waits for it, so a repeated call ends quietly
    // instead of asking for a new check.
    if (!holder.verification && holder.isOnboarded && isHandedIn) return;
    if (result === 'open') fail(422, 'Finish the identity check first', { code: 'ACC023' });
    // verificationRefuse always throws, so from here on the check has passed.
    if (result === 'failed') this.verificationRefuse(owner, reverifying);
    // With no document to renew, the check was for a dollar account. Its result is kept, so it can
    // still serve for a document later.
    if (reverifying.length === 0) {
      this.termsRequire(this.of(owner, 'USD'));
      holder.isOnboarded = true;
      return;
    }
    // One check serves both: it may have been made for a dollar account.
    holder.isOnboarded = true;
    // The check is used up: the next document to expire needs a new one.
    holder.verification = null;
    for (const cardAccount of reverifying) this.review(cardAccount, 'kyc_reverification_pending');
  }

  reactivate(owner: Account, id: unknown, ticker: unknown): CardAccount {
    const money = this.exchange.product(CardMoney);
    // Without an id, the first closed account is taken.
    const cardAccount =
      this.holder(owner).cardAccounts.find(
        (each) => each.status === 'closed' && (id === undefined || each.id === id),
      ) ?? fail(409, 'You have no closed card account');
    const paying = [money.chargeCurrencyRead(cardAccount, ticker)];
    // Charged before the status changes, so the account stays closed if the charge throws.
    money.charge(cardAccount, FEES[cardAccount.provider].reactivation, paying, 'reactivation');
    this.statusSet(cardAccount, 'finished');
    return cardAccount;
  }

  migrate(owner: Account): CardAccount {
    const cardAccount =
      this.holder(owner).cardAccounts.find(({ migration }) => migration === 'offered') ??
      fail(409, 'There is nothing to move');
    // Set at once, so a second request finds nothing on offer and gets the 409. The mark
    // disappears when the provider's time is up.
    cardAccount.migration = 'running';
    this.exchange.scheduler.after(PROVIDER_REVIEW_TIME, () => {
      cardAccount.migration = undefined;
    });
    return cardAccount;
  }

  /** Whose code it is. */
  referrerRead(owner: Account, code: unknown): Account {
    // Codes are in capitals, so ab12cd34 with spaces around it is found as AB12CD34. A missing
    // code becomes empty text, which matches none of the eight-character codes.
    const wanted = String(code ?? '')
      .trim()
      .toUpperCase();
    const referrer =
      this.exchange.accounts.all().find((each) => referralCodeOf(each) === wanted) ??
      fail(422, 'We don’t know this referral code', { code: 'REF001' });
    return referrer === owner
      ? fail(422, 'You can’t use your own code', { code: 'REF002' })
      : referrer;
  }

  /** Those who came with the user's code and have a card. */
  invitedCount(owner: Account): number {
    // Counts people, not cards: a friend with three cards adds one.
    return [...this.holders.values()].filter(
      ({ cardAccounts, referrer }) =>
        referrer === owner && cardAccounts.some(({ cards }) => cards.length > 0),
    ).length;
  }

  private termsRequire({ acceptedTerms }: CardAccount): void {
    if (TERMS.some(({ id }) => !acceptedTerms.has(id)))
      fail(422, 'Accept the card’s terms first', { code: 'ACC010' });
  }

  private review(cardAccount: CardAccount, status: CryptoCardAccountStatus): void {
    // Has to come before the new review is stored, because statusSet calls off whatever the map
    // holds and would otherwise cancel the new one.
    this.statusSet(cardAccount, status);
    const approve = () => this.statusSet(cardAccount, 'finished');
    this.reviews.set(cardAccount, this.exchange.scheduler.after(PROVIDER_REVIEW_TIME, approve));
  }

  /**
   * Records the failure and then throws. The first and second failure for a new account ask for
   * another try, and the third declines it. Failures with a new document raise the same count but
   * never decline the account by themselves; they mark the accounts as rejected for
   * re-verification, where they stay usable.
   */
  private verificationRefuse(owner: Account, reverifying: CardAccount[]): never {
    const holder = this.holder(owner);
    const applied = this.of(owner, 'USD');
    // Clearing the failed check makes the customer take a new one before the next attempt.
    holder.verification = null;
    holder.failedVerifications += 1;
    for (const cardAccount of reverifying)
      this.statusSet(cardAccount, 'kyc_reverification_rejected');
    const isLast = reverifying.length === 0 && holder.failedVerifications >= VERIFICATION_TRIES;
    // An application that has already left its first state isn't declined here, however many
    // checks have failed.
    if (!isLast || applied.status !== 'not_initiated') {
      fail(422, 'We couldn’t confirm your identity. Try again.', { code: 'ACC024' });
    }
    // Keeps open from accepting the declined account until a later check passes.
    holder.isOnboarded = false;
    this.statusSet(applied, 'rejected', 'The identity check failed three times.');
    return fail(422, 'Your application was declined', { code: 'ACC033' });
  }
}
