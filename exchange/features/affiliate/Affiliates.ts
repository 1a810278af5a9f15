/*
 * Keeps the affiliates, their levels and the campaigns through which they invite users. `admit`
 * starts an affiliate at the first level with two campaigns, and `create` adds further ones. Each
 * campaign is held twice, in `campaigns` by id and in the shared `Invitations` by code, and both
 * must change together. A level grants a share that the campaign splits between the invited user's
 * discount and the affiliate's bonus. When `Rewards` closes a day, the levels are set anew from
 * what the invited users have traded.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import type {
  AffiliateCampaignDuration,
  AffiliateCampaignType,
} from '#/features/affiliate/core/affiliateEnums';
import type { AffiliateLevel } from '#/features/affiliate/core/api/affiliateProfile';
import type { Account } from '../../engine/accounts';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { fail, failField } from '../../engine/fail';
import { type CampaignTerms, type Invitation, Invitations } from '../../engine/invitations';
import { Records } from '../../engine/records';
import { AVATARS } from './avatars';
import { accrualsSum, Rewards } from './Rewards';

/**
 * Must stay in rising order of volume and begin with '0': `levelsSet` takes the last one reached
 * and counts on there being one.
 */
export const LEVELS: AffiliateLevel[] = [
  { position: 1, tradingVolume: '0', bonus: '0.4', discount: '0.2' },
  { position: 2, tradingVolume: '5000000', bonus: '0.45', discount: '0.225' },
  { position: 3, tradingVolume: '20000000', bonus: '0.5', discount: '0.25' },
  { position: 4, tradingVolume: '50000000', bonus: '0.55', discount: '0.275' },
  { position: 5, tradingVolume: '100000000', bonus: '0.6', discount: '0.3' },
];

/**
 * Months count as 30 days each, but a year as 365. Null stands for no end.
 */
const DURATION_DAYS: Record<AffiliateCampaignDuration, number | null> = {
  '1M': 30,
  '2M': 60,
  '3M': 90,
  '6M': 180,
  '1Y': 365,
  unlimited: null,
};

const NAME_LENGTH_MAX = 40;

/**
 * Campaigns keep a reference to this object, so a level set here takes effect in all of them at
 * once.
 */
export type Affiliate = { account: Account; avatar: string; level: AffiliateLevel; since: number };

/**
 * The bonus is missing on purpose: it follows from the level and the discount, and a stored copy
 * would go stale when the level changes.
 */
type Terms = {
  name: string;
  discount: Decimal;
  duration: AffiliateCampaignDuration;
  isAnonymous: boolean;
};

type Body = Record<string, unknown>;

export class Campaign implements CampaignTerms {
  readonly id = randomUUID();
  readonly clicks: number[] = [];
  isPaused = false;

  constructor(
    readonly affiliate: Affiliate,
    readonly type: AffiliateCampaignType,
    readonly code: string,
    readonly createdAt: number,
    public terms: Terms,
  ) {}

  get account() {
    return this.affiliate.account;
  }

  get discount() {
    return this.terms.discount;
  }

  /** The rest of the level's share: what a new level adds goes to the affiliate. */
  get bonus() {
    // At the first level a discount of 0.1 leaves 0.4 − 0.1 = 0.3. At the second level the same
    // campaign gives 0.45 − 0.1 = 0.35, and the invited user's part stays as it was.
    return new Decimal(this.affiliate.level.bonus).minus(this.discount);
  }

  get discountDays() {
    return DURATION_DAYS[this.terms.duration];
  }

  get publicName() {
    return this.terms.isAnonymous ? 'A Korvex partner' : this.account.nickname;
  }
}

class Campaigns extends Records<Campaign> {
  remove({ id }: Campaign): void {
    this.items.delete(id);
  }
}

function shareRead(body: Body, field: 'bonus' | 'discount'): Decimal {
  const value = body[field];
  // Takes a string with one digit before the point and up to eight after it, so '0.1' passes,
  // while '.1', '-0.1' and the number 0.1 don't. The upper limits are set by `termsRead`.
  const isShare = typeof value === 'string' && /^\d(\.\d{1,8})?$/.test(value);
  return isShare ? new Decimal(value) : failField(field, 'Enter a share between 0 and 1');
}

function labelRead({ isAnonymous, name }: Body): Pick<Terms, 'name' | 'isAnonymous'> {
  // Spaces around the name are dropped before it is measured, so a name of spaces alone counts as
  // empty.
  const text = typeof name === 'string' ? name.trim() : '';
  if (text === '' || text.length > NAME_LENGTH_MAX) {
    failField('name', `Enter a name of up to ${NAME_LENGTH_MAX} characters`);
  }
  if (typeof isAnonymous !== 'boolean') failField('isAnonymous', 'Choose whether to be named');
  return { name: text, isAnonymous };
}

function termsRead(body: Body, level: AffiliateLevel): Terms {
  const percent = (share: string) => `${new Decimal(share).times(100)}%`;
  const discount = shareRead(body, 'discount');
  if (discount.gt(level.discount)) {
    failField('discount', `Invited users can get ${percent(level.discount)} at most`);
  }
  // The parts must meet the level's share exactly: at the first level a discount of 0.1 goes only
  // with a bonus of 0.3. Decimals make such a comparison possible, where floating-point numbers
  // could miss by a rounding error.
  if (!shareRead(body, 'bonus').plus(discount).eq(level.bonus)) {
    failField('bonus', `The two parts must add up to ${percent(level.bonus)}`);
  }
  const duration = String(body.duration) as AffiliateCampaignDuration;
  // Asks for the key and not for its value, because 'unlimited' is valid and has null as its
  // value.
  if (!Object.hasOwn(DURATION_DAYS, duration)) failField('duration', 'Choose a duration');
  return { ...labelRead(body), discount, duration };
}

/** Affiliates, their levels and their campaigns. */
export class Affiliates {
  readonly campaigns = new Campaigns();
  private readonly byAccount = new Map<Account, Affiliate>();
  private readonly invitations: Invitations;
  private readonly rewards: Rewards;

  constructor(private readonly exchange: Exchange) {
    this.invitations = exchange.product(Invitations);
    this.rewards = exchange.product(Rewards);
    // Levels change only here, at the close of a day, and not with each trade.
    this.rewards.dayClosed.listen(() => this.levelsSet());
  }

  find(account: Account): Affiliate | undefined {
    return this.byAccount.get(account);
  }

  get(account: Account): Affiliate {
    return this.find(account) ?? fail(403, 'You aren’t an affiliate');
  }

  /** With a primary campaign. The account's referral code becomes one too, on the same terms. */
  admit(
    account: Account,
    { code = this.codeMake(), discount = '0.1', duration = '1M' as AffiliateCampaignDuration } = {},
  ): Affiliate {
    // Both refusals come before anything is stored, so a failed call leaves no half-made
    // affiliate.
    if (this.find(account)) fail(409, 'This account is an affiliate already');
    if (account.mainAccountExternalId) fail(403, 'A sub-account can’t be an affiliate');
    const since = this.exchange.clock.now();
    const affiliate = { account, avatar: AVATARS[0]!, level: LEVELS[0]!, since };
    this.byAccount.set(account, affiliate);
    const terms = { discount: new Decimal(discount), duration, isAnonymous: false };
    this.add(affiliate, 'primary', code, { ...terms, name: 'Main campaign' });
    // The account's existing referral code is registered as a campaign, so links that are already
    // out lead to it.
    const referralCode = this.invitations.codeOf(account);
    this.add(affiliate, 'referral', referralCode, { ...terms, name: 'Referral link' });
    return affiliate;
  }

  /** Of one campaign or of all, the newest first. */
  invited(account: Account, campaign?: Campaign): Invitation[] {
    // Without a campaign given, invitations that belong to none are left out; they don't count
    // towards a level either.
    return this.invitations
      .by(account)
      .filter((each) => (campaign ? each.campaign === campaign : each.campaign !== null));
  }

  /** What invited users have traded, or earned the affiliate, in all. */
  total(invited: Invitation[], figure: 'worth' | 'volume'): Decimal {
    return accrualsSum(
      invited.flatMap((each) => this.rewards.of(each)),
      figure,
    );
  }

  create(account: Account, body: Body, code = this.codeMake()): Campaign {
    const affiliate = this.get(account);
    // The terms are read before `add` runs, so a faulty body registers nothing.
    return this.add(affiliate, 'general', code, termsRead(body, affiliate.level));
  }

  /** Nobody's terms change after they have joined. */
  edit(campaign: Campaign, body: Body): void {
    this.manageableCheck(campaign);
    this.unusedCheck(campaign, 'The terms of a campaign with users can’t be changed');
    const { affiliate, bonus, discount, terms } = campaign;
    // Fills in what the body leaves out. The bonus is written as a string, since `shareRead` takes
    // nothing else. Whoever changes the discount must send the matching bonus too: going from 0.1
    // to 0.2 at the first level with the old 0.3 would add up to 0.5 instead of 0.4.
    const present = { ...terms, bonus: bonus.toFixed(), discount: discount.toFixed() };
    campaign.terms = termsRead({ ...present, ...body }, affiliate.level);
  }

  relabel(campaign: Campaign, body: Body): void {
    this.manageableCheck(campaign);
    // Touches only the name and the anonymity, which is why it is allowed even after users have
    // joined.
    campaign.terms = { ...campaign.terms, ...labelRead({ ...campaign.terms, ...body }) };
  }

  pausedSet(campaign: Campaign, isPaused: boolean): void {
    if (campaign.type !== 'general') fail(409, 'This campaign is always active');
    campaign.isPaused = isPaused;
  }

  remove(campaign: Campaign): void {
    if (campaign.type !== 'general') fail(409, 'This campaign can’t be deleted');
    this.unusedCheck(campaign, 'A campaign with users can’t be deleted');
    this.campaigns.remove(campaign);
    // The code has to go as well, or it would still lead to the deleted campaign. After this it is
    // free again.
    this.invitations.campaigns.delete(campaign.code);
  }

  private add(affiliate: Affiliate, type: AffiliateCampaignType, code: string, terms: Terms) {
    const campaign = new Campaign(affiliate, type, code, this.exchange.clock.now(), terms);
    // An entry with the same code would be replaced here, so a code must be unused before it gets
    // this far; `codeMake` sees to that for its own.
    this.invitations.campaigns.set(code, campaign);
    return this.campaigns.add(campaign);
  }

  private codeMake(): string {
    const code = randomBytes(4).toString('hex');
    // Four random bytes give eight hex digits, and a code that is in use is drawn again.
    return this.invitations.campaigns.has(code) ? this.codeMake() : code;
  }

  private manageableCheck({ type }: Campaign): void {
    if (type === 'referral') fail(409, 'The referral campaign can’t be changed');
  }

  private unusedCheck(campaign: Campaign, message: string): void {
    if (this.invited(campaign.account, campaign).length > 0) fail(409, message);
  }

  private levelsSet(): void {
    for (const affiliate of this.byAccount.values()) {
      const volume = this.total(this.invited(affiliate.account), 'volume');
      // A volume of 25,000,000 reaches the first three thresholds, and the last of them gives
      // level 3. Exactly 5,000,000 is enough for level 2.
      affiliate.level = LEVELS.findLast(({ tradingVolume }) => volume.gte(tradingVolume))!;
    }
  }
}
