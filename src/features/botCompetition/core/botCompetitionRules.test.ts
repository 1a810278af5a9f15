/*
 * Pins down the rules that choose what the competition's screens show: the phase, the action and
 * banner for each status, the progress towards a rank, and the user's own row. The rules are pure
 * functions, so plain objects and flags stand in for requests and the clock.
 */
import { BotType } from '#/shared/api/core/enums/botEnums';
import type { BotCompetitionPersonalBlock } from './botCompetitionApi';
import {
  BotCompetitionPhase,
  botCompetitionAction,
  botCompetitionBanner,
  botCompetitionDefaultBotType,
  botCompetitionOwnRow,
  botCompetitionPhase,
  botCompetitionRowIsOwn,
  botCompetitionVolumeProgress,
} from './botCompetitionRules';

/**
 * Object.values keeps the order of declaration, so the expected lists below read as not started,
 * live, ended, results. Reordering the phases breaks them.
 */
const PHASES = Object.values(BotCompetitionPhase);
const ROW = { rank: 4, nickname: 'ann', effectiveVolume: '50' };
const BLOCK: BotCompetitionPersonalBlock = {
  ...ROW,
  status: 'active',
  botType: BotType.SpotDca,
  volumeToNextRank: '150',
};

test('one published winner makes results, but not before the end', () => {
  const winners = { gridWinner: null, dcaWinner: ROW };
  expect(botCompetitionPhase(winners, { isBeforeEnd: false, isBeforeStart: false })).toBe(
    'results',
  );
  expect(botCompetitionPhase(winners, { isBeforeEnd: true, isBeforeStart: false })).toBe('live');
});

test.each([
  ['active', [null, 'trade', 'trade', 'trade'], ['joined', null, 'ended', 'results']],
  ['removed', [null, null, null, null], [null, null, 'ended', 'results']],
  [null, ['participate', 'participate', 'trade', 'trade'], [null, null, 'ended', 'results']],
] as const)(
  'the action and the banner of each phase for the status %s',
  (status, actions, banners) => {
    expect(PHASES.map((phase) => botCompetitionAction(phase, status))).toEqual(actions);
    expect(PHASES.map((phase) => botCompetitionBanner(phase, status === 'active'))).toEqual(
      banners,
    );
  },
);

// The second case needs decimal arithmetic, as 0.1 + 0.2 in plain numbers is not exactly 0.3. The
// third goes past its target: 50 of 40 is 1.25, held at 1.
test.each([
  ['50', '150', { current: '50', target: '200', ratio: 0.25 }],
  ['0.1', '0.2', { current: '0.1', target: '0.3', ratio: 1 / 3 }],
  ['50', '-10', { current: '50', target: '40', ratio: 1 }],
  ['0', '0', null],
  ['50', null, null],
])('the progress of %s with %s to go', (effectiveVolume, volumeToNextRank, progress) => {
  expect(botCompetitionVolumeProgress({ effectiveVolume, volumeToNextRank })).toEqual(progress);
});

// A removed user keeps a bot type in the block, yet falls back to the grid board.
test('only an active participant has a row, on the board of their own kind and at their rank', () => {
  const removed = { ...BLOCK, status: 'removed' } as const;
  expect(botCompetitionOwnRow(BLOCK, BotType.SpotDca)).toEqual(ROW);
  expect(botCompetitionOwnRow(BLOCK, BotType.SpotGrid)).toBeNull();
  expect(botCompetitionOwnRow(removed, BotType.SpotDca)).toBeNull();
  expect(botCompetitionRowIsOwn({ ...ROW, rank: 5 }, ROW)).toBe(false);
  expect([BLOCK, removed].map(botCompetitionDefaultBotType)).toEqual(['spot_dca', 'spot_grid']);
});
