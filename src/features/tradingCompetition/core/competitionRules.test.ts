/*
 * Pins down the rules of a competition without rendering anything: which action a user is offered,
 * how prizes are grouped and added up, which market counts, and how tags are removed.
 */
import {
  TradingCompetitionParticipantStatus as Participant,
  TradingCompetitionStatus as Status,
} from '#/shared/api/core/enums/tradingCompetitionEnums';
import {
  competitionAction,
  competitionMarket,
  prizeFund,
  prizeGroups,
  replaceHtml,
} from './competitionRules';

// An ended or canceled status is tested before the user's own. The status 9 matches neither those
// nor upcoming, so it offers the same as an active one.
test.each([
  [Status.Upcoming, null, 'join'],
  [Status.Active, null, 'join'],
  [Status.Ended, null, null],
  [Status.Canceled, null, null],
  [Status.Upcoming, Participant.Active, null],
  [Status.Active, Participant.Active, 'trade'],
  [Status.Active, Participant.Banned, null],
  [9 as Status, null, 'join'],
  [9 as Status, 7 as Participant, 'trade'],
])('status %s with the user’s %s offers %s', (status, userStatus, action) => {
  expect(competitionAction({ status, userStatus })).toBe(action);
});

test('prizes are grouped by their text, across gaps, and only money counts for the fund', () => {
  const prizes = ['100', '0.1', '100', 'Phone 15', '100.00'].map((prize, index) => ({
    place: index + 1,
    prize,
  }));
  // Groups follow the text, so 100 and 100.00 stay apart, and they are ordered by their first
  // place. The fund counts both: 100 + 0.1 + 100 + 100 is 300.1, without the phone.
  expect(prizeGroups(prizes)).toEqual([
    { prize: '100', from: 1, to: 3 },
    { prize: '0.1', from: 2, to: 2 },
    { prize: 'Phone 15', from: 4, to: 4 },
    { prize: '100.00', from: 5, to: 5 },
  ]);
  expect(prizeFund(prizes).toFixed()).toBe('300.1');
});

test('a list of markets holds over the single one, even when it is empty', () => {
  const market = 'BTC_USDT';
  expect(competitionMarket({ market, markets: ['ETH_USDT', market] })).toBe('ETH_USDT');
  expect(competitionMarket({ market })).toBe(market);
  // An empty list isn't a missing one: the single market serves only when the list is null or
  // undefined.
  expect(competitionMarket({ market, markets: [] })).toBeUndefined();
  expect(competitionMarket({})).toBeUndefined();
});

test('tags go and entities stay', () => {
  expect(replaceHtml('<p>Buy <b>low</b> &amp; sell</p>')).toBe('Buy low &amp; sell');
});
