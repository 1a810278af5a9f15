import type { KycFormA } from '#/features/kyc/core/api/kycFormA';
import {
  AccountKycFlow,
  KybInfoStatus,
  KycPoaStatus,
  KycTierCondition,
  KycTierStatus as Status,
  type KycTierStepType as Step,
} from '#/features/kyc/core/kycEnums';
import type { KycTier } from '#/features/kyc/core/kycTier';
import type { FeatureMap } from '#/shared/other/features/FeatureMap';
import type { Account } from '../../engine/accounts';
import type { Exchange } from '../../engine/Exchange';
import { fail } from '../../engine/fail';
import { Notices } from '../../engine/notices';
import type { Cancel } from '../../engine/scheduler';
import type { Session } from '../../engine/sessions';
import { TIER_BANK, TIER_BASIC, TIER_CARD, TIERS, type TierOffer } from './tiers';

/** How long the reviewers take, in milliseconds. They approve everything. */
export const REVIEW_TIME = 10_000;

const UNTIL_VERIFIED: FeatureMap = {
  cryptoBuy: 'disabled',
  cryptoCard: 'disabled',
  deposit: 'disabled',
  withdraw: 'disabled',
};

const APPROVED = {
  title: { en: 'Verification passed', uk: 'Верифікацію пройдено', zh: '认证已通过' },
  text: {
    en: 'We’ve checked and approved what you sent.',
    uk: 'Ми перевірили й схвалили надіслане вами.',
    zh: '您提交的资料已审核通过。',
  },
};
const REFUSED = {
  title: { en: 'Verification not passed', uk: 'Верифікацію не пройдено', zh: '认证未通过' },
  text: {
    en: 'Open verification to see what you can do.',
    uk: 'Відкрийте верифікацію, щоб побачити, що можна зробити.',
    zh: '请打开认证页面查看后续操作。',
  },
};

/** What the reviewers' decisions mean to the user. */
const NEWS: Partial<Record<string, typeof APPROVED>> = {
  [Status.Completed]: APPROVED,
  [KybInfoStatus.Approved]: APPROVED,
  [Status.AdditionalVerification]: REFUSED,
  [Status.Disapproved]: REFUSED,
  [Status.Rejected]: REFUSED,
};

const HANDED_IN: Status[] = [Status.Submitted, Status.Completed, Status.Rejected];

type Tier = KycTier & { steps: NonNullable<KycTier['steps']> };

/** All that is known of who one customer is. */
type Dossier = {
  flow: AccountKycFlow;
  tiers: Tier[];
  formA: KycFormA | null;
  kyb: KybInfoStatus;
  proofOfAddress: KycPoaStatus;
  /** The reviews under way, by what they are about. */
  reviews: Map<string, Cancel>;
};

function tierMake({ steps, ...offer }: TierOffer, isCompleted: boolean, country: string): Tier {
  return {
    ...offer,
    state: isCompleted ? { status: Status.Completed, country } : { status: Status.NotStarted },
    steps: steps.map((type) => ({ type, completed: isCompleted })),
  };
}

function dossierMake(isVerified: boolean, country: string): Dossier {
  const offers = TIERS.filter(({ id }) => !isVerified || id !== TIER_CARD);
  return {
    flow: AccountKycFlow.Regular,
    tiers: offers.map((offer) =>
      tierMake(offer, isVerified && [TIER_BASIC, TIER_BANK].includes(offer.id), country),
    ),
    formA: null,
    kyb: KybInfoStatus.NotStarted,
    proofOfAddress: KycPoaStatus.NotStarted,
    reviews: new Map(),
  };
}

/**
 * Who has proved what. Seeded accounts start verified; sub-accounts share their main account's,
 * unless they were set apart.
 */
export class Verifications {
  private readonly dossiers = new Map<Account, Dossier>();

  constructor(private readonly exchange: Exchange) {}

  /** Whose verification counts for the account. */
  holderOf(account: Account): Account {
    return this.dossiers.has(account) ? account : this.exchange.accounts.mainOf(account);
  }

  /**
   * The account on whose verification a session may work. A sub-account's own login can't reach its
   * main account's.
   */
  applicantOf({ account, owner }: Session): Account {
    const holder = this.holderOf(account);
    const isOwn = holder === account || holder === owner;
    return isOwn ? account : fail(403, 'Your main account manages this verification');
  }

  /** Gives a sub-account a verification of its own, which it has yet to begin. */
  setApart(account: Account): void {
    this.dossiers.set(account, dossierMake(false, account.country));
  }

  of(account: Account): Dossier {
    const main = this.holderOf(account);
    const dossier = this.dossiers.get(main) ?? dossierMake(main.isSeeded, main.country);
    this.dossiers.set(main, dossier);
    return dossier;
  }

  /** Makes the account one that has never begun. */
  forget(account: Account): void {
    const main = this.holderOf(account);
    for (const cancel of this.of(main).reviews.values()) cancel();
    this.dossiers.set(main, dossierMake(false, main.country));
    this.announce(main);
  }

  isVerified(account: Account): boolean {
    return this.of(account).tiers.some(({ state }) => state.status === Status.Completed);
  }

  /** Whether a level that the account has reached opens this to it. */
  opens(account: Account, feature: string): boolean {
    return this.of(account).tiers.some(
      ({ features, state }) => state.status === Status.Completed && features?.includes(feature),
    );
  }

  /** For endpoints that move money in or out. */
  require(account: Account): void {
    if (!this.isVerified(account)) fail(403, 'Verify your identity first');
  }

  /** The products that the account can't use yet. */
  permissions(account: Account): FeatureMap {
    return this.isVerified(account) ? {} : UNTIL_VERIFIED;
  }

  tier(account: Account, id: unknown): Tier {
    return this.of(account).tiers.find((tier) => tier.id === id) ?? fail(404, 'Level not found');
  }

  /** A tier on which the user may still work. */
  tierOpen(account: Account, id: unknown): Tier {
    const tier = this.tier(account, id);
    if (HANDED_IN.includes(tier.state.status)) fail(409, 'This level has been handed in already');
    if (tier.conditions.includes(KycTierCondition.Approved) && !this.isVerified(account)) {
      fail(403, 'Pass another level first');
    }
    return tier;
  }

  tierBegin(account: Account, id: unknown, country: string): void {
    const { state } = this.tierOpen(account, id);
    state.country = country;
    if (state.status !== Status.NotStarted) return;
    state.status = Status.Applied;
    this.announce(account);
  }

  /** The tiers that wait for nothing but this step. */
  tiersAwaiting(account: Account, type: Step): Tier[] {
    return this.of(account).tiers.filter(
      ({ state, steps }) =>
        !HANDED_IN.includes(state.status) && steps.find((step) => !step.completed)?.type === type,
    );
  }

  /** The last step hands the tier in. */
  stepComplete(account: Account, id: string, type: Step): void {
    const tier = this.tierOpen(account, id);
    for (const step of tier.steps) step.completed ||= step.type === type;
    if (tier.steps.every((step) => step.completed)) this.tierHandIn(account, id);
    else this.announce(account);
  }

  tierHandIn(account: Account, id: string): void {
    this.tierSet(account, id, Status.Submitted);
    this.review(account, id, () => this.tierSet(account, id, Status.Completed));
  }

  /** A tier that is given back to the user has to be done again from its first step. */
  tierSet(account: Account, id: string, status: Status, reason?: string): void {
    const tier = this.tier(account, id);
    tier.state = { ...tier.state, status, reason };
    for (const step of tier.steps) step.completed = HANDED_IN.includes(status);
    this.settle(account, id, status);
  }

  kybSet(account: Account, status: KybInfoStatus): void {
    this.of(account).kyb = status;
    this.settle(account, 'kyb', status);
  }

  kybHandIn(account: Account): void {
    this.kybSet(account, KybInfoStatus.Pending);
    this.review(account, 'kyb', () => this.kybSet(account, KybInfoStatus.Approved));
  }

  proofOfAddressSet(account: Account, status: KycPoaStatus): void {
    this.of(account).proofOfAddress = status;
    this.settle(account, 'address', status);
  }

  proofOfAddressHandIn(account: Account): void {
    this.proofOfAddressSet(account, KycPoaStatus.Submitted);
    this.review(account, 'address', () => this.proofOfAddressSet(account, KycPoaStatus.Approved));
  }

  announce(customer: Account): void {
    const { accounts, events } = this.exchange;
    const main = this.holderOf(customer);
    for (const account of [main, ...accounts.subAccounts(main)]) {
      events.emit({ account, name: 'kycStatusUpdate', payload: {} });
    }
  }

  private review(account: Account, subject: string, approve: () => void): void {
    this.of(account).reviews.set(subject, this.exchange.scheduler.after(REVIEW_TIME, approve));
  }

  /** A decision ends the review that was under way. */
  private settle(account: Account, subject: string, status: string): void {
    this.of(account).reviews.get(subject)?.();
    this.announce(account);
    const news = NEWS[status];
    if (!news) return;
    const notice = { kind: 'verification', route: 'korvex://kyc', ...news } as const;
    this.exchange.product(Notices).send(this.holderOf(account), notice);
  }
}
