/** @jest-environment node */
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { Invitations } from '../../engine/invitations';
import { pngDraw } from '../../pictures/drawing';
import { testExchangeStart } from '../../testExchange';
import { FlexEarn } from '../earn/FlexEarn';
import { yearPicture } from './yearPicture';

const PATH = '/v2/activities/highlights-2026';

// Follows one account from its slides through a choice of goals to a finished step, then compares
// it with a newcomer.
test('a year is told from the account’s own records, and goals choose steps that get done', async () => {
  const { control, guest, me, signIn } = await testExchangeStart();
  expect((await guest.get(PATH)).status).toBe(401);

  const { data: year } = await me.get(PATH);
  const typesOf = (slides: { type: string }[]) => slides.map(({ type }) => type);
  // Counts the different kinds of slides, not the slides.
  expect(new Set(typesOf(year.slides)).size).toBe(15);
  expect(year.share).toMatchObject({ variant: 'stats', goals: [] });

  // Two spaces are trimmed to nothing, so the own goal is refused for lack of words.
  const refused = await me.put(`${PATH}/goals`, { goals: ['own_goal'], ownGoal: '  ' });
  expect(refused.status).toBe(422);
  // The account is verified and has a deposit, so neither of those steps shows. The invitation is
  // done at once, because that check doesn't ask when it happened.
  const { data: tree } = await me.put(`${PATH}/goals`, { goals: ['passive_income'] });
  expect(tree.steps).toEqual([
    { step: 'open_lending_plan', state: 'available' },
    { step: 'invite_friends', state: 'done' },
  ]);
  // The plan is opened after the goal was chosen; one from before would leave the lending step
  // undone.
  const plan = { amount: '100', withReinvest: true };
  expect((await me.post('/v2/smart/flex-plans/investments/USDT/invest', plan)).status).toBe(200);
  expect((await me.get(`${PATH}/tree`)).data.steps[0].state).toBe('done');
  expect((await me.get(PATH)).data.share.goals).toEqual(['passive_income']);

  // The control takes the verification away again, so this account gets the opening slides and the
  // tree of somebody unverified.
  const stranger = await signIn('new@korvex.test', { main: {} });
  await control('kyc-forget', { email: 'new@korvex.test' });
  const { data: first } = await stranger.get(PATH);
  expect(typesOf(first.slides)).toEqual(['cover', 'days_with_us', 'potential', 'goal', 'tree']);
  // Nothing was chosen, so auto-invest comes from the default goals. Only verification is open at
  // once, since the other two steps involve money.
  expect((await stranger.get(`${PATH}/tree`)).data.steps.slice(0, 3)).toEqual([
    { step: 'pass_kyc', state: 'available' },
    { step: 'first_deposit', state: 'available_after_verification' },
    { step: 'set_up_auto_invest', state: 'available_after_verification' },
  ]);
});

test('a year knows nothing of the years before', async () => {
  const { exchange, me } = await testExchangeStart();
  const slides = async () => (await me.get(PATH)).data.slides;
  const before = await slides();
  // More than 365 days back, so whatever is dated here must fall outside the year that is told.
  const at = exchange.clock.now() - 366 * DAY;
  const [position] = exchange.product(FlexEarn).records.of(me.account);
  // An amount of 1000 is large enough to change the lending slide if it were counted by mistake.
  position!.payments.unshift({ at, amount: new Decimal(1000), isReinvested: false });
  // With all invitations moved out of the year, the slide must vanish rather than show a zero.
  for (const invitation of exchange.product(Invitations).by(me.account)) invitation.createdAt = at;
  const after = await slides();
  const slideOf = (type: string, all = after) =>
    all.find((each: (typeof after)[number]) => each.type === type);
  expect(slideOf('lending')).toEqual(slideOf('lending', before));
  expect(slideOf('referral')).toBeUndefined();
});

test('the shared picture takes an own goal as words, whatever they are', () => {
  // Closes the text element and opens an image, which would become real markup if the words went
  // in unescaped.
  const goal = '</text><image href="file:///etc/passwd"/>';
  const svg = yearPicture('en', { goals: ['own_goal'], level: 2, ownGoal: goal, variant: 'stats' });
  expect(svg).not.toContain('<image');
  // Drawing it shows that the SVG can still be parsed with such words inside.
  expect(pngDraw(svg, 0.1).length).toBeGreaterThan(0);
});
