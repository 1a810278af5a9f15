/*
 * Builds the invented referral and affiliate history that the exchange starts with. One Crowd
 * signs people up through codes and books their trades, and both the friends' referrals and the
 * affiliate's campaigns draw on it. Each sign-up and trade runs inside seed.ago, which places it a
 * given time back and hands on what the callback returns. Order matters: codes are set before
 * anyone joins through them, and a person joins before trading. Nothing is random, so the days,
 * stages and volumes repeat at each start.
 */
import type { Account } from '../../engine/accounts';
import { DAY, HOUR } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { Exchange } from '../../engine/Exchange';
import { type Invitation, Invitations } from '../../engine/invitations';
import type { Seeding } from '../../engine/seeding';
import { Affiliates } from './Affiliates';
import { Rewards, STABLE } from './Rewards';

const NAMES = `Mateo Ingrid Kofi Yuki Sofia Darius Leila Jonas Priya Emil Chloe Arman Noor Viktor
  Elif Marco Hana Felix Zara Oskar Lucia Ravi Freya`.split(/\s+/);

const CAMPAIGNS = [
  { code: 'annavideo', name: 'Video reviews', bonus: '0.3', discount: '0.1', duration: '6M' },
  { code: 'annasummer', name: 'Trading contest', bonus: '0.25', discount: '0.15', duration: '2M' },
  { code: 'annanews', name: 'Newsletter', bonus: '0.35', discount: '0.05', duration: '1Y' },
];

/** Through which of Anna's codes her users came, in turn. */
const CODES = [
  'cryptoanna',
  'annavideo',
  'cryptoanna',
  'ANNA2026',
  'annavideo',
  'annasummer',
  'cryptoanna',
];

/** So many days ago her users traded: each of these days ends in a payment. */
const TRADING_DAYS = [
  86, 78, 69, 55, 44, 36, 29, 27, 26, 24, 22, 21, 19, 17, 16, 14, 13, 11, 9, 8, 6, 5, 3, 2, 1,
];

/** The same uneven numbers from 0 to 1 at every start. */
function scatter(index: number): number {
  // Index 3 gives (279 + 51) % 101 = 27, so about 0.27. The remainder is at most 100, so the
  // result stays below 1.
  return ((index * index * 31 + index * 17) % 101) / 101;
}

/** Invented people who come through codes and trade. Nobody can sign in as one of them. */
class Crowd {
  private count = 0;

  constructor(
    private readonly exchange: Exchange,
    private readonly seed: Seeding,
  ) {}

  /** Stage 0 has only signed up, 1 is verified, 2 and above have deposited. */
  invite(code: string, days: number, stage: number, known?: Account): Invitation {
    const { accounts, clock, product } = this.exchange;
    const number = ++this.count;
    return this.seed.ago(days * DAY, () => {
      // The running number keeps nicknames and emails apart when the 23 names repeat: 1 gives
      // Ingrid11 and 24 gives Ingrid34.
      const nickname = `${NAMES[number % NAMES.length]}${10 + number}`;
      const draft = { email: `${nickname.toLowerCase()}@example.com`, nickname };
      const account = known ?? accounts.create({ ...draft, isSeeded: stage > 0 }, clock.now());
      const invitation = product(Invitations).signUp(account, code, number % 6 === 0)!;
      if (stage > 1) invitation.firstDepositAt = clock.now() + 2 * HOUR;
      return invitation;
    });
  }

  trade(invitation: Invitation, days: number, volume: number, ticker = STABLE): void {
    const { markets, product } = this.exchange;
    this.seed.ago(days * DAY, () => {
      const traded = new Decimal(Math.round(volume));
      // The fee is a thousandth of the volume, turned into the ticker at its rate: 36,800 in
      // STABLE pays 36.8.
      const fee = traded.div(1000).div(ticker === STABLE ? 1 : markets.rate(ticker));
      product(Rewards).accrue(invitation, ticker, fee.toDecimalPlaces(8), traded);
    });
  }
}

function referralsMake({ demo, product }: Exchange, seed: Seeding, crowd: Crowd): void {
  product(Invitations).codeSet(demo.main, 'ALEX24');
  product(Invitations).codeSet(demo.family, 'MARTA7');
  // Sign-ups run from 358 days ago to 14.8, with stages 0 to 3 in rotation, so indexes 3, 7, 15
  // and 19, which trade below, are at stage 3.
  const referrals = Array.from({ length: 23 }, (_, index) =>
    crowd.invite('ALEX24', 358 - index * 15.6, index % 4),
  );
  const friend = (name: string, days: number) =>
    crowd.invite('ALEX24', days, 3, seed.account(name, {}, { age: days * DAY }));
  const [olena, tomas] = [friend('olena', 210), friend('tomas', 45)];
  // Each trade is younger than its trader's sign-up: index 3 joined 311.2 days ago and trades 280
  // days ago.
  crowd.trade(referrals[3]!, 280, 21_400);
  crowd.trade(olena, 190, 36_800);
  crowd.trade(referrals[7]!, 190, 9100);
  crowd.trade(olena, 96, 15_250, 'BTC');
  crowd.trade(referrals[15]!, 96, 12_600);
  crowd.trade(tomas, 38, 28_900);
  crowd.trade(referrals[19]!, 38, 4300, 'ETH');
}

function affiliatesMake({ clock, product }: Exchange, seed: Seeding, crowd: Crowd): void {
  const affiliates = product(Affiliates);
  const invitations = product(Invitations);
  const anna = seed.account('affiliate', { spot: { USDT: '500' } }, { nickname: 'Crypto Anna' });
  const weekly = seed.account('blockweekly', {}, { nickname: 'Block Weekly' });
  invitations.codeSet(anna, 'ANNA2026');
  // Admission at 120 days comes before the campaigns at 100, 96 and 92, and those before the first
  // user at 89.5.
  seed.ago(120 * DAY, () => {
    affiliates.admit(anna, { code: 'cryptoanna', discount: '0.2' });
    affiliates.admit(weekly, { code: 'blockweekly', duration: '3M' }).avatar = 'peak';
  });
  // The contest is picked by its place, so reordering CAMPAIGNS would pause another one.
  const [, contest] = CAMPAIGNS.map(({ code, ...terms }, index) =>
    seed.ago((100 - index * 4) * DAY, () =>
      affiliates.create(anna, { ...terms, isAnonymous: false }, code),
    ),
  );

  const users = Array.from({ length: 60 }, (_, index) => {
    const code = CODES[index % CODES.length]!;
    const days = 89.5 - index * 1.48 - scatter(index);
    const stage = [3, 3, 0, 3, 1, 2, 3, 0, 3, 1][index % 10]!;
    const { clicks } = invitations.campaigns.get(code)!;
    // The first click falls at the sign-up itself and the others 0.6 days apart before it; there
    // are 3 to 12 of them.
    for (let click = 0; click < 3 + scatter(index) * 9; click++) {
      clicks.push(clock.now() - Math.round((days + click * 0.6) * DAY));
    }
    return { index, days, stage, invitation: crowd.invite(code, days, stage) };
  });
  for (const [turn, day] of TRADING_DAYS.entries()) {
    const traders = users.filter(({ days, index, stage }) => {
      // The first two have lost interest since.
      const isKeen = index < 2 ? day > 60 : (index + turn) % 3 === 0 || index === 3;
      // The margin of 0.1 days, 2.4 hours, keeps a trade after the sign-up and after the first
      // deposit set 2 hours later.
      return stage === 3 && days > day + 0.1 && isKeen;
    });
    for (const { index, invitation } of traders) {
      const ticker = index % 10 === 8 ? 'BTC' : STABLE;
      crowd.trade(invitation, day, 3000 + scatter(index + turn) * 26_000, ticker);
    }
  }
  // Paused last, since some users above join through this campaign's code.
  affiliates.pausedSet(contest!, true);
}

/** The demo account has referred friends for a year; "affiliate" has run campaigns for months. */
export function invitationsSeed(exchange: Exchange, seed: Seeding): void {
  // It has to hear of the fills.
  exchange.product(Affiliates);
  const crowd = new Crowd(exchange, seed);
  referralsMake(exchange, seed, crowd);
  affiliatesMake(exchange, seed, crowd);
}
