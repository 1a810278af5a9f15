/*
 * Checks addresses for risk and charges for it with a free daily allowance or a fee of 1 USDT. A
 * request is validated, charged and stored as pending; a scheduled callback later writes the
 * findings into the same record, or marks it failed and returns what was taken. Verdicts set
 * beforehand for an address, by the seed or a test control, steer the outcome; otherwise a hash of
 * the address decides. The routes turn the stored checks into records in the user's language.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { AmlRiskLevel } from '#/features/aml/core/amlEnums';
import type { AmlCheckRecord, AmlConditions, AmlPricing } from '#/features/aml/core/api/amlChecks';
import type { Account } from '../engine/accounts';
import { DAY, HOUR, SECOND, secondsOf } from '../engine/clock';
import type { Exchange } from '../engine/Exchange';
import { failField } from '../engine/fail';
import type { Language, Phrase } from '../engine/languages';
import { addressRead, type Network } from '../engine/money/networks';
import { addressMake } from '../engine/money/networkTable';
import { Records } from '../engine/records';
import type { Seeding } from '../engine/seeding';
import { pageMake } from '../server/page';
import type { Routes } from '../server/routes';
import { Allowances } from './funds/allowances';

/**
 * Charge and refund both spread this object, so they can't differ in amount or currency.
 */
const FEE = { amount: '1', ticker: 'USDT' };
export const CHECK_TIME = 4 * SECOND;
const REVIEW_TIME = 2 * DAY;

/** What the risk database says of an address. "review" is a low risk that a person must confirm. */
type Verdict = AmlRiskLevel | 'fail' | 'review';

type Check = Omit<Required<AmlCheckRecord>, 'createdAt'> & {
  account: Account;
  /** Milliseconds since 1970. */
  createdAt: number;
};

/** The lowest score of a level, and the sources of funds in the order of their shares. */
const PROFILES: Record<AmlRiskLevel, [score: number, sources: string[]]> = {
  low: [2, ['Licensed exchanges', 'Private wallets', 'Mining']],
  normal: [30, ['Licensed exchanges', 'Unlicensed exchanges', 'Gambling']],
  high: [58, ['Mixers', 'Unlicensed exchanges', 'Scams']],
  severe: [80, ['Stolen funds', 'Sanctioned addresses', 'Mixers']],
};

/** Of the addresses that nobody has named, most are clean. */
const ODDS: AmlRiskLevel[] = ['low', 'low', 'low', 'low', 'low', 'normal', 'normal', 'high'];

/** An address always gets the same findings. */
function findingsOf(address: string, known?: AmlRiskLevel) {
  const [pick = 0, spread = 0, share = 0] = createHash('sha256').update(address).digest();
  // A byte modulo 8 hits each entry equally often, so five in eight unnamed addresses come out
  // low.
  const level = known ?? ODDS[pick % ODDS.length]!;
  const [score, names] = PROFILES[level];
  // The main share is 55 to 84, the second takes 70% of the rest rounded up, and the third is what
  // remains, so the sum is 100. A share byte of 10 gives 65, 25 and 10.
  const first = 55 + (share % 30);
  const second = Math.ceil((100 - first) * 0.7);
  const percents = [first, second, 100 - first - second];
  const sources = names.map((name, index) => ({ name, percent: percents[index]! }));
  // Adds 0 to 19, which keeps the levels apart: low 2–21, normal 30–49, high 58–77, severe 80–99.
  return { level, riskScore: score + (spread % 20), sources };
}

export class AmlChecks {
  readonly records = new Records<Check>();
  /**
   * Keyed by address in the form that addressRead returns, since create looks it up that way.
   */
  readonly verdicts = new Map<string, Verdict>();

  constructor(private readonly exchange: Exchange) {}

  /** A network is named only where its currency has several. */
  currencies(): { label: string; value: string; network: Network }[] {
    const { networks } = this.exchange;
    return networks.list
      .filter(({ isBank }) => !isBank)
      .map((network) => {
        const { code, ticker } = network;
        // With several networks, USDT on TRC20 gets the value USDT_TRC20, while a ticker with one
        // network stands alone. create matches on the value, not on the label.
        return networks.of(ticker).length > 1
          ? { label: `${ticker}(${code})`, value: `${ticker}_${code}`, network }
          : { label: ticker, value: ticker, network };
      });
  }

  owes(account: Account): string | undefined {
    // Only a paid check still under way counts; a free one has the fee '0'.
    const isOpen = this.records
      .of(account)
      .some(({ fee, status }) => status === 'pending' && fee !== '0');
    return isOpen
      ? 'One of your address checks isn’t finished yet. Wait for its result, then try again.'
      : undefined;
  }

  freeLeft(account: Account): number {
    return this.exchange.product(Allowances).left(account, 'freeAmlChecks');
  }

  create(account: Account, ticker: unknown, typed: unknown): Check {
    const { clock, product, scheduler, withdrawals } = this.exchange;
    const { network, value } =
      this.currencies().find((each) => each.value === ticker) ??
      failField('ticker', 'Choose a currency');
    // Currency and address are settled before anything is charged, so a refused request uses up
    // neither allowance nor money.
    const address = addressRead(network, typed);
    // The id is made first, so that the debit can name a check that is stored only after it.
    const id = randomUUID();
    const isFree = this.freeLeft(account) > 0;
    if (isFree) product(Allowances).use(account, 'freeAmlChecks');
    else withdrawals.debit({ ...FEE, account, type: 'aml_check', details: { checkId: id } });
    const check = this.records.add({
      id,
      account,
      address,
      ticker: value,
      status: 'pending',
      level: null,
      riskScore: null,
      sources: [],
      fee: isFree ? '0' : FEE.amount,
      createdAt: clock.now(),
    });
    // Read once here: a verdict set later doesn't change a check already pending.
    const verdict = this.verdicts.get(address);
    scheduler.after(verdict === 'review' ? REVIEW_TIME : CHECK_TIME, () => {
      if (verdict === 'fail') return this.fail(check);
      const findings = findingsOf(address, verdict === 'review' ? 'low' : verdict);
      Object.assign(check, findings, { status: 'success' });
    });
    return check;
  }

  /** A check without a result costs nothing. */
  private fail(check: Check): void {
    const { deposits, product } = this.exchange;
    const { account, createdAt, fee, id } = check;
    // createdAt tells the allowance when the check was used, as free checks are counted by the
    // day.
    if (fee === '0') product(Allowances).restore(account, 'freeAmlChecks', createdAt);
    else deposits.credit({ ...FEE, account, type: 'aml_check', details: { checkId: id } });
    check.status = 'fail';
    // Cleared only after the refund: with '0' set earlier, a paid check would get back a free one
    // instead of its money.
    check.fee = '0';
  }
}

/**
 * The English name is also the key, so it must match the spelling in PROFILES; a name without a
 * match is shown as it is.
 */
const SOURCES: Phrase[] = [
  { en: 'Gambling', uk: 'Азартні ігри', zh: '赌博' },
  { en: 'Licensed exchanges', uk: 'Ліцензовані біржі', zh: '持牌交易所' },
  { en: 'Mining', uk: 'Майнінг', zh: '挖矿' },
  { en: 'Mixers', uk: 'Міксери', zh: '混币器' },
  { en: 'Private wallets', uk: 'Приватні гаманці', zh: '私人钱包' },
  { en: 'Sanctioned addresses', uk: 'Підсанкційні адреси', zh: '受制裁地址' },
  { en: 'Scams', uk: 'Шахрайство', zh: '诈骗' },
  { en: 'Stolen funds', uk: 'Викрадені кошти', zh: '被盗资金' },
  { en: 'Unlicensed exchanges', uk: 'Неліцензовані біржі', zh: '无牌交易所' },
];

function checkRecord(check: Check, language: Language): AmlCheckRecord {
  const { account, createdAt, ...record } = check;
  const sources = check.sources.map(({ name, percent }) => ({
    name: SOURCES.find(({ en }) => en === name)?.[language] ?? name,
    percent,
  }));
  return { ...record, createdAt: secondsOf(createdAt), sources };
}

export function amlRoutes({ get, post }: Routes, { product }: Exchange) {
  const checks = product(AmlChecks);

  get('/v2/aml/conditions', (): { data: AmlConditions } => ({
    data: { tickers: checks.currencies().map(({ label }) => label) },
  }));

  get('/v2/aml/pricing', ({ account }): { data: AmlPricing } => ({
    data: {
      price: FEE.amount,
      freeAmlChecksEnabled: false,
      freeAmlChecksAvailable: checks.freeLeft(account),
    },
  }));

  get('/v2/aml/requests', (call) => {
    const { id } = call.query;
    const own = checks.records.of(call.account).filter((check) => !id || check.id === id);
    return pageMake(
      call,
      own.map((check) => checkRecord(check, call.language)),
    );
  });

  post('/v2/aml/create-request', ({ account, body, language }) => ({
    data: checkRecord(checks.create(account, body.ticker, body.address), language),
  }));
}

/**
 * Each verdict occurs once. The review needs 2 days and began 26 hours ago, so it is the one still
 * pending, with 22 hours to go.
 */
const SEEDED: [age: number, ticker: string, verdict: Verdict][] = [
  [64.3 * DAY, 'BTC', 'severe'],
  [41.7 * DAY, 'USDT_ERC20', 'high'],
  [23.2 * DAY, 'SOL', 'fail'],
  [12.6 * DAY, 'ETH', 'normal'],
  [3.1 * DAY, 'USDT_TRC20', 'low'],
  [26 * HOUR, 'BTC', 'review'],
];

export function amlSeed({ demo, product }: Exchange, seed: Seeding) {
  const checks = product(AmlChecks);
  for (const [age, ticker, verdict] of SEEDED) {
    const { network } = checks.currencies().find(({ value }) => value === ticker)!;
    const address = addressMake(network.code, `aml/${verdict}`);
    // Has to come before create, which reads the verdict at once.
    checks.verdicts.set(address, verdict);
    seed.ago(age, () => checks.create(demo.main, ticker, address));
  }
}

export function amlControls({ product }: Exchange) {
  return {
    /** Decides how the next checks of an address end. */
    'aml-verdict': ({ address, verdict }: { address: string; verdict: Verdict }) => {
      product(AmlChecks).verdicts.set(address, verdict);
    },
  };
}

declare module '../controlClient' {
  interface Controls extends ReturnType<typeof amlControls> {}
}
