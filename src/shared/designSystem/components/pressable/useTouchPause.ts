import { type RefObject, useLayoutEffect, useRef } from 'react';
import { questionPause, touchPause } from '#/platform/touchPause';

/** Milliseconds from the first picture of something new until it can be pressed. */
export const TouchPause = {
  /** It has come to rest, and was to be seen on its way. */
  Arrived: 160,
  /** It stands in its place at once, or was there before and has been uncovered. */
  Standing: 300,
  /** It moves in, and has been in its place for a moment. */
  Moving: 500,
  /** It moves in, and what it asks to confirm has been in sight for 600 milliseconds. */
  Confirmation: 800,
};

/** The same for what a press has brought or uncovered: until it has all but come to rest. */
const ASKED = new Map([
  [TouchPause.Standing, 0],
  [TouchPause.Moving, 300],
]);

/** `TouchPause` as it counts now, after a press or without one. */
export function viewPause(view: RefObject<unknown>, duration: number) {
  touchPause(view.current, duration, ASKED.get(duration));
}

/** Holds back presses on a view for a moment when it comes, and whenever `shown`, its subject, changes. */
export function useTouchPause(view: RefObject<unknown>, shown: unknown, duration: number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the change that counts
  useLayoutEffect(() => viewPause(view, duration), [view, shown, duration]);
}

type ButtonsPause = {
  isConfirmation: boolean;
  /** Buttons that come later than their screen or sheet belong to another step. */
  isEmpty?: boolean;
  question: string | undefined;
};

/** Holds back presses on a group of buttons when they come, and on those that answer when the question changes. */
export function useButtonsPause(
  view: RefObject<unknown>,
  { isConfirmation, isEmpty, question }: ButtonsPause,
) {
  const duration = isConfirmation ? TouchPause.Confirmation : TouchPause.Standing;
  useTouchPause(view, isEmpty, duration);
  useQuestionPause(view, question, duration);
}

/** Holds back presses on the buttons that answer, whenever the question changes. */
export function useQuestionPause(
  view: RefObject<unknown>,
  question: string | undefined,
  duration: number,
) {
  const asked = useRef(question);
  useLayoutEffect(() => {
    if (asked.current === question) return;
    asked.current = question;
    questionPause(view.current, duration);
  }, [view, question, duration]);
}
