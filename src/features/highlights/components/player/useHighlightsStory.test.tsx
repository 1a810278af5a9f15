/*
 * Tests the story hook with fake timers: how pausing and the quiz use a slide's time, and how a
 * wipe delays the change of slides.
 */
import { act, renderHook } from '@testing-library/react';
import { captureInit } from '#/shared/capture/core/captureRuntime';
import type { HighlightsRecord } from '../../core/api/highlights';
import { useHighlightsStory } from './useHighlightsStory';

const QUIZ = { type: 'favourite_pair', correctPair: 'A_B', pairs: ['A_B', 'C_D'] };

/**
 * Opens the story unpaused on a record with only the fields given here; `pass` moves the clock
 * within `act`, so state is settled before the checks.
 */
function storyOpen(slides: object[]) {
  const onTreeNeeded = jest.fn();
  const share = { goals: [], ownGoal: null };
  const highlights = { share, slides } as unknown as HighlightsRecord;
  const { rerender, result } = renderHook(
    ({ isPaused }) => useHighlightsStory({ highlights, isPaused, onTreeNeeded }),
    { initialProps: { isPaused: false } },
  );
  return {
    onTreeNeeded,
    pass: (time: number) => act(() => jest.advanceTimersByTime(time)),
    pauseSet: (isPaused: boolean) => rerender({ isPaused }),
    result,
  };
}

captureInit({ onEvent: jest.fn(), onException: jest.fn(), onLog: jest.fn() });
jest.useFakeTimers();

test('a held slide has the rest of its time left; an unanswered quiz is revealed, once', () => {
  const { pass, pauseSet, result } = storyOpen([{ type: 'activity', activeDays: 1 }, QUIZ]);
  // 7000 and 2900 ms make 9900, just short of the slide's end, and 300 more pass it; the paused
  // minute doesn't count.
  pass(7000);
  pauseSet(true);
  pass(60_000);
  pauseSet(false);
  pass(2900);
  expect(result.current.index).toBe(0);
  pass(300);
  expect(result.current.index).toBe(1);

  pass(10_100);
  expect(result.current.quiz).toEqual({ answer: null, isRevealed: true });
  // The quiz was revealed without an answer when its time ran out, so a late answer changes
  // nothing.
  act(() => result.current.revealQuiz('C_D'));
  expect(result.current.quiz.answer).toBeNull();
});

test('a wipe hides the change of slides, and whoever asks for another one meanwhile', () => {
  const { onTreeNeeded, pass, result } = storyOpen([
    { type: 'activity', activeDays: 1 },
    { type: 'cover', nickname: null },
    { type: 'tree' },
  ]);
  expect(onTreeNeeded).toHaveBeenLastCalledWith(false);
  act(() => result.current.next());
  // The wipe of the first call is still busy, so this one is dropped and the story ends up on
  // slide 1, not 2.
  act(() => result.current.next());
  pass(200);
  expect(result.current.index).toBe(0);
  expect(result.current.wipe.end.get()).toBeGreaterThan(0);
  pass(600);
  expect(result.current.index).toBe(1);
  expect(result.current.leaving).toBeNull();
  expect(result.current.wipe.end.get()).toBe(0);
  // The slide now shown comes just before the tree, so the pictures are wanted already.
  expect(onTreeNeeded).toHaveBeenLastCalledWith(true);
});
