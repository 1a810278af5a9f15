/*
 * Checks the path of a market's order rules from the exchange's spelling to the form. Names are
 * first brought to the app's own, then the rules decide which form is shown, and which flags and
 * best prices it offers. Absent rules and an empty list of kinds are different cases throughout.
 */
import type { TradeOrderRestrictionConfig } from './TradeOrderRestrictionConfig';
import { tradeOrderRestrictionConfigTake } from './tradeOrderRestrictionConfigTake';
import {
  tradeOrderRestrictionBboState,
  tradeOrderRestrictionFlagState,
} from './tradeOrderRestrictionStates';
import {
  tradeOrderRestrictionChartLimitFormType,
  tradeOrderRestrictionResolveFormType,
} from './tradeOrderRestrictionTypes';

/**
 * The plain limit kind demands a best price role, while the advanced one demands nothing. The
 * order of the entries matters to the fallbacks below.
 */
const config: TradeOrderRestrictionConfig = {
  orderTypes: [
    { name: 'stop_market' },
    { bboRole: { options: ['counterparty', 'queue'], required: true }, name: 'limit' },
    { flags: { postOnly: { required: false } }, name: 'limit_advanced' },
  ],
};

// A wanted kind stays if it is listed or if there are no rules. Otherwise limit is preferred even
// when stop_market is listed first; without limit the first listed kind is taken, and an empty
// list still gives limit. A name that the app doesn't know becomes limit too.
test.each([
  ['stop_limit', undefined, 'stop_limit'],
  ['stop_limit', config, 'limit'],
  ['stop_market', config, 'stop_market'],
  ['stop_limit', { orderTypes: [{ name: 'stop_market' }, { name: 'market' }] }, 'stop_market'],
  ['stop_limit', { orderTypes: [] }, 'limit'],
  ['kind of an older version', undefined, 'limit'],
] as const)('%s under %j becomes %s', (wanted, rules, shown) => {
  const resolved = tradeOrderRestrictionResolveFormType(
    wanted as 'stop_limit',
    'spot',
    rules as TradeOrderRestrictionConfig,
  );
  expect(resolved).toBe(shown);
});

test('the chart passes over limit forms with demands that it has no field for', () => {
  // The limit kind comes first but requires a role, so the next limit form is taken.
  expect(tradeOrderRestrictionChartLimitFormType(config, 'spot')).toBe('limit_advanced');
  expect(tradeOrderRestrictionChartLimitFormType(undefined, 'spot')).toBe('limit');
  // An empty list leaves the chart no form at all, whereas missing rules leave it the plain limit.
  expect(tradeOrderRestrictionChartLimitFormType({ orderTypes: [] }, 'spot')).toBeUndefined();
});

test('flags follow the chosen best price, else the kind itself', () => {
  // The kind itself offers ioc and the queue role offers postOnly, so each answer shows which of
  // the two sets was read.
  const entry = {
    bboRole: {
      effects: { queue: { flags: { postOnly: { required: true } } } },
      options: ['queue' as const],
      required: false,
      value: 'counterparty' as const,
    },
    flags: { ioc: { required: false } },
    name: 'limit' as const,
  };
  const none = { available: false, required: false };
  expect(tradeOrderRestrictionFlagState(entry, null, 'ioc')).toEqual({
    available: true,
    required: false,
  });
  expect(tradeOrderRestrictionFlagState(entry, null, 'postOnly')).toEqual(none);
  expect(tradeOrderRestrictionFlagState(entry, 'queue', 'postOnly')).toEqual({
    available: true,
    required: true,
  });
  // The role has no effects here, so it offers no flags; the kind's own aren't used in its place.
  expect(tradeOrderRestrictionFlagState(entry, 'counterparty', 'postOnly')).toEqual(none);
  expect(tradeOrderRestrictionBboState(entry)).toEqual({
    options: ['queue'],
    required: false,
    value: 'counterparty',
  });
});

test('rules are understood in an exchange’s own spelling, and those that nobody understands forbid nothing', () => {
  // The cast is needed because these spellings are outside the declared types.
  const rules = {
    orderTypes: [
      {
        name: 'ADVANCED_LIMIT',
        flags: { reduce_only: { required: false } },
        bboRole: {
          options: ['QUEUE', 'CounterParty'],
          effects: { QUEUE: { flags: { post_only: { required: true } } } },
        },
      },
    ],
  } as unknown as TradeOrderRestrictionConfig;
  // The names map leads back from the app's role to the spelling that came in, such as queue to
  // 'QUEUE'.
  expect(tradeOrderRestrictionConfigTake(rules).orderTypes).toMatchObject([
    {
      name: 'limit_advanced',
      flags: { reduceOnly: { required: false } },
      bboRole: {
        options: ['queue', 'counterparty'],
        effects: { queue: { flags: { postOnly: { required: true } } } },
        names: { queue: 'QUEUE', counterparty: 'CounterParty' },
      },
    },
  ]);
  // The only entry has a name that matches no kind, so the whole list is dropped and the market
  // counts as one without rules.
  const strange = { orderTypes: [{ name: '7' }] } as unknown as TradeOrderRestrictionConfig;
  expect(tradeOrderRestrictionConfigTake(strange).orderTypes).toBeUndefined();
});
