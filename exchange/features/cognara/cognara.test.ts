/** @jest-environment node */
import { DAY, HOUR, SECOND } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { testExchangeStart } from '../../testExchange';
import { Strategies } from './Strategies';

const API = '/ai-trading/v1';
const email = 'ann@korvex.test';
const TEMPLATE = {
  allocatedCapital: '500',
  leverage: 2,
  strategyId: 'card-btc-trend',
  templateId: 'btc-trend',
};

/**
 * Ann begins with 2000 USDT and accepted terms, since a launch is refused without them. `demo` is
 * a second user, for checking that strategies and chats stay private.
 */
async function start() {
  const { control, exchange, me: demo, signIn } = await testExchangeStart();
  const ann = await signIn(email, { main: { USDT: '2000' } });
  await ann.post(`${API}/user-terms`);
  const activate = (changes = {}) =>
    ann.post(`${API}/strategies/activate`, { ...TEMPLATE, ...changes });
  const launch = async (changes = {}) => {
    const { data } = await activate(changes);
    // Longer than the three seconds of activating, so the strategy is active when its path is
    // returned.
    await control('clock', { advance: 5 * SECOND });
    return `${API}/strategies/${data.id}`;
  };
  const wallets = () => [ann.balance('USDT'), ann.balance('USDT', 'bots')].map(String);
  return { activate, ann, control, demo, exchange, launch, wallets };
}

test('an activation that breaks a rule moves nothing', async () => {
  const { activate, ann, control, wallets } = await start();
  // In turn: below the template's floor of 100, more than the wallet holds, too many decimals,
  // above the cap of 5 for medium risk, and not a listed leverage.
  for (const changes of [
    { allocatedCapital: '99.99' },
    { allocatedCapital: '2000.01' },
    { allocatedCapital: '100.001' },
    { leverage: 10 },
    { leverage: 4 },
  ]) {
    // The changes stand on both sides so that a failure shows which case it was.
    expect([changes, (await activate(changes)).status]).toEqual([changes, 422]);
  }
  // Makes the acceptance from `start` outdated, so an otherwise valid launch is refused.
  await control('cognara-terms-revise');
  expect(await activate()).toMatchObject({ code: 'terms_not_accepted', status: 403 });
  expect(wallets()).toEqual(['2000', '0']);

  await ann.post(`${API}/user-terms`);
  // Three launches of 500 fill the slots while still activating. The fourth fails for want of a
  // slot, not of money: 500 is left in `main`.
  for (const status of [200, 200, 200, 409]) expect((await activate()).status).toBe(status);
  expect(wallets()).toEqual(['500', '1500']);
});

test('only realised profit is claimed, a withdrawal waits for the position and keeps the floor, a stop returns the rest', async () => {
  const { ann, control, demo, exchange, launch, wallets } = await start();
  // Pinned before the launch so that the entry is exact: 500 × 2 / 100000 = 0.01 BTC.
  exchange.markets.pricePin('BTC', '100000');
  const path = await launch();
  await control('cognara-open', { email });
  // The amount is well within the 400 above the floor, so only the open position can be the
  // reason.
  expect(await ann.post(`${path}/withdraw`, { amount: '1' })).toMatchObject({
    code: 'position_open',
    status: 409,
  });
  // Nothing is realised yet, so even the smallest claim is too much.
  expect((await ann.post(`${path}/claim`, { amount: '0.01' })).status).toBe(422);
  expect((await demo.post(`${path}/stop`)).status).toBe(404);

  // 0.01 BTC gains 4%, less the fees of 0.55 and 0.58.
  exchange.markets.pricePin('BTC', '105000');
  // The price is 5% up, but the fill is at the take-profit of 104000: 40 - 0.55 - 0.58 = 38.87.
  // The clock hasn't been advanced since the pin, so this relies on the catch-up when a strategy
  // is read.
  expect((await ann.get(path)).data).toMatchObject({ claimableAmount: '38.87', position: null });
  // Applies to one movement only, so the same claim goes through the second time.
  await control('cognara-next-movement', { email, status: 'failed' });
  expect((await ann.post(`${path}/claim`, { amount: '38.87' })).data.status).toBe('failed');
  await ann.post(`${path}/claim`, { amount: '38.87' });
  // Capital of 500 less the floor of 100 leaves 400, so one cent more is refused. Afterwards
  // `main` holds 1500 + 38.87 + 400.
  expect((await ann.post(`${path}/withdraw`, { amount: '400.01' })).status).toBe(422);
  await ann.post(`${path}/withdraw`, { amount: '400' });
  expect(wallets()).toEqual(['1938.87', '100']);

  await ann.post(`${path}/stop`);
  // Refused while the first stop is still waiting to pay out; the last 100 arrives once the clock
  // has moved on.
  expect((await ann.post(`${path}/stop`)).status).toBe(409);
  await control('clock', { advance: 5 * SECOND });
  expect(wallets()).toEqual(['2038.87', '0']);
});

test('after months on the clock the wallet holds exactly the strategies’ shares, and no money is made up', async () => {
  const { ann, control, exchange, launch, wallets } = await start();
  // One strategy reinvests and the other doesn't, so both ways of booking a gain are covered.
  await launch({ leverage: 5, reinvestMode: true });
  await launch({ leverage: 5, strategyId: 'card-sol-range', templateId: 'sol-range' });
  await control('clock', { advance: 90 * DAY });
  const strategies = exchange.product(Strategies).of(ann.account);
  // Read after `of`, which may fill a position and write its result to `bots`. Balances taken
  // earlier could miss that result.
  const [main, bots] = wallets();
  // More than one entry and one exit each, so that the sums below rest on real trading.
  expect(strategies.every(({ orders }) => orders.length > 2)).toBe(true);
  expect(
    String(Decimal.sum(...strategies.flatMap(({ capital, profit }) => [capital, profit]))),
  ).toBe(bots);
  // Transfers only shift money between the two wallets, so the total may differ from the starting
  // 2000 by the realised results alone, fees included.
  expect(Decimal.sum(2000, ...strategies.map(({ realized }) => realized))).toEqual(
    Decimal.sum(main!, bots!),
  );
});

test('a chat offers cards for what was asked; they expire, and a launch closes the chat', async () => {
  const { ann, control, demo } = await start();
  const sessionId = (await ann.post(`${API}/sessions`)).data.id;
  const messages = `${API}/sessions/${sessionId}/messages`;
  const cardsFor = async (content: string) =>
    (await ann.post(messages, { content })).data.messages[1].cards;
  // Sends the session and no template id, so the card must come from the chat.
  const activate = ({ id }: { id: string }) =>
    ann.post(`${API}/strategies/activate`, {
      allocatedCapital: '100',
      leverage: 1,
      sessionId,
      strategyId: id,
    });

  expect(await cardsFor('Is the end near?')).toEqual([]);
  // Covers the reading of a wish in one sentence: 2x is not taken as the amount, Solana becomes
  // SOL, the comma is dropped, and low risk gives a leverage of 1 despite the 2x.
  const [old] = await cardsFor('2x on Solana with 1,200 USDT, low risk');
  // The one that lost least isn't recommended.
  expect(old).toMatchObject({
    bestOption: Number(old.estimatedRoiPct) > 0,
    leverage: 1,
    recommendedCapital: '1200',
    tickers: ['SOL_PERP'],
  });
  expect((await demo.get(messages)).status).toBe(404);
  // One hour is the full lifetime of a card, so `old` has run out while the new BTC cards are
  // fresh.
  const [fresh, other] = await control('clock', { advance: HOUR }).then(() => cardsFor('BTC'));
  expect(await activate(old)).toMatchObject({ code: 'card_expired', status: 422 });
  expect((await activate(fresh)).status).toBe(200);
  // This card hasn't expired and two slots are free, so the refusal comes from the chat being
  // closed by the first launch. The same goes for the message after it.
  expect((await activate(other)).status).toBe(409);
  expect((await ann.post(messages, { content: 'More' })).status).toBe(409);
});
