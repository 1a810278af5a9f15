import { randomUUID } from 'node:crypto';
import type { AffiliateOffer } from '#/features/auth/core/api/authContract';
import type { Account } from './accounts';
import { DAY } from './clock';
import { Decimal } from './decimal';
import type { Exchange } from './Exchange';
import { failField } from './fail';
import type { Deposit } from './money/Deposits';

/** What the code of an affiliate's campaign brings about. Shares are of an invited user's fees. */
export type CampaignTerms = {
  readonly code: string;
  readonly account: Account;
  readonly bonus: Decimal;
  readonly discount: Decimal;
  /** `null` for ever. */
  readonly discountDays: number | null;
  /** Takes no new users; those that it has go on as before. */
  readonly isPaused: boolean;
  /** The affiliate's name, as invited users may know it. */
  readonly publicName: string;
  /** When its link was followed. */
  readonly clicks: number[];
};

/** Who has brought whom. Times are milliseconds since 1970; `null` for what hasn't happened since. */
export type Invitation = {
  id: string;
  /** The invited user's main account. */
  account: Account;
  inviter: Account;
  /** `null` for a referral. */
  campaign: CampaignTerms | null;
  /** The affiliate isn't told who it is. */
  isAnonymous: boolean;
  createdAt: number;
  verifiedAt: number | null;
  firstDepositAt: number | null;
  /** When the user went over to another partner. */
  endedAt: number | null;
};

const NO_SUCH_CODE = 'This code does not exist';
/** Money that users bring, as opposed to what products pay them. */
const FUNDING_TYPES = new Set([null, 'p2p', 'crypto_buy']);

/** Codes, and who came through which. An account has one invitation in force at most. */
export class Invitations {
  /** By their codes. */
  readonly campaigns = new Map<string, CampaignTerms>();
  /** The product that verifies users puts its rule here. */
  isVerified: (account: Account) => boolean = () => false;
  private readonly list: Invitation[] = [];
  private readonly inForce = new Map<Account, Invitation>();
  private readonly chosenCodes = new Map<Account, string>();

  constructor(private readonly exchange: Exchange) {
    exchange.deposits.changed.listen((deposit) => this.depositHear(deposit));
    exchange.events.listen(({ account, name }) => {
      if (name === 'kycStatusUpdate') this.verificationHear(account);
    });
  }

  /** The code with which an account refers friends; sub-accounts share their main account's. */
  codeOf(account: Account): string {
    const main = this.exchange.accounts.mainOf(account);
    return this.chosenCodes.get(main) ?? `KV${String(main.id).padStart(6, '0')}`;
  }

  codeSet(account: Account, code: string): void {
    this.chosenCodes.set(account, code);
  }

  /** What a code offers: `null` for a plain referral code, nothing when nobody can come through it. */
  offer(code: unknown): AffiliateOffer | null | undefined {
    const source = this.sourceOf(code);
    if (!source || source.campaign?.isPaused) return undefined;
    return (
      source.campaign && {
        name: source.campaign.publicName,
        feeDiscount: source.campaign.discount.times(100).toFixed(),
        discountDays: source.campaign.discountDays,
      }
    );
  }

  /** The same, for somebody who has followed the code's link. */
  linkFollow(code: unknown): AffiliateOffer | null | undefined {
    this.campaigns.get(String(code))?.clicks.push(this.exchange.clock.now());
    return this.offer(code);
  }

  /** A new account has come through a code. One that has closed since the form was sent is ignored. */
  signUp(account: Account, code: unknown, isAnonymous = false): Invitation | undefined {
    const source = this.offer(code) === undefined ? undefined : this.sourceOf(code);
    return source && this.begin({ account, ...source, isAnonymous });
  }

  /** An account goes over to a campaign. Coming back to one doesn't renew its discount. */
  join(account: Account, code: unknown, isAnonymous: boolean): Invitation {
    const source = this.sourceOf(code) ?? failField('code', NO_SUCH_CODE);
    const { campaign, inviter } = source;
    if (inviter === account) failField('code', 'This is your own code');
    if (!campaign) failField('code', 'This is a referral code, which works only when signing up');
    if (campaign.isPaused) failField('code', 'This campaign is paused');
    const current = this.inForce.get(account);
    if (current?.campaign === campaign) failField('code', 'You have joined this campaign already');

    if (current) current.endedAt = this.exchange.clock.now();
    const earlier = this.list.find(
      (each) => each.account === account && each.campaign === campaign,
    );
    if (!earlier) return this.begin({ account, ...source, isAnonymous });
    this.inForce.set(account, Object.assign(earlier, { endedAt: null, isAnonymous }));
    return earlier;
  }

  /** The invitation that is in force for an account, or for its main account. */
  of(account: Account): Invitation | undefined {
    const isMain = account.mainAccountExternalId === null;
    return this.inForce.get(isMain ? account : this.exchange.accounts.mainOf(account));
  }

  /** Everybody whom an account has ever brought, the newest first. */
  by(inviter: Account): Invitation[] {
    return this.list
      .filter((each) => each.inviter === inviter)
      .reverse()
      .sort((a, b) => b.createdAt - a.createdAt);
  }

  /** `null` when it never ends. */
  discountEnd({ campaign, createdAt }: Invitation): number | null {
    if (!campaign) return createdAt;
    return campaign.discountDays === null ? null : createdAt + campaign.discountDays * DAY;
  }

  /** The share of its fees that an invited user gets back now. */
  discountOf(invitation: Invitation | undefined): Decimal {
    if (!invitation?.campaign) return new Decimal(0);
    const end = this.discountEnd(invitation);
    const isOver = end !== null && this.exchange.clock.now() >= end;
    return isOver ? new Decimal(0) : invitation.campaign.discount;
  }

  private sourceOf(code: unknown): Pick<Invitation, 'inviter' | 'campaign'> | undefined {
    const campaign = this.campaigns.get(String(code));
    if (campaign) return { inviter: campaign.account, campaign };
    const inviter = this.exchange.accounts
      .all()
      .find((each) => each.mainAccountExternalId === null && this.codeOf(each) === code);
    return inviter && { inviter, campaign: null };
  }

  private begin(draft: Pick<Invitation, 'account' | 'inviter' | 'campaign' | 'isAnonymous'>) {
    const invitation: Invitation = {
      ...draft,
      id: randomUUID(),
      createdAt: this.exchange.clock.now(),
      verifiedAt: null,
      firstDepositAt: null,
      endedAt: null,
    };
    this.list.push(invitation);
    this.inForce.set(draft.account, invitation);
    this.verificationHear(draft.account);
    return invitation;
  }

  private verificationHear(account: Account): void {
    const invitation = this.inForce.get(account);
    if (invitation && this.isVerified(account)) invitation.verifiedAt ??= this.exchange.clock.now();
  }

  private depositHear({ account, changedAt, status, type }: Deposit): void {
    if (!FUNDING_TYPES.has(type) || (status !== 'success' && status !== 'partially')) return;
    const invitation = this.of(account);
    if (invitation && changedAt >= invitation.createdAt) invitation.firstDepositAt ??= changedAt;
  }
}
