/*
 * Reports what the user does in the story, from its opening to the sharing of a picture. Each
 * function turns the app's own records into the flat fields of one event, so callers don't deal
 * with event names. Of a slide only its kind is sent, not its amounts.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { HighlightsSlideRecord } from '../core/api/highlights';
import type { HighlightsGoal } from '../core/api/highlightsEnums';

export const HighlightsCaptureSlideAction = {
  Back: 'back',
  Close: 'close',
  Next: 'next',
  QuizAnswer: 'quiz_answer',
} as const;
export type HighlightsCaptureSlideAction = EnumValue<typeof HighlightsCaptureSlideAction>;

type SlideClick = {
  action: HighlightsCaptureSlideAction;
  index: number;
  /**
   * Given for an answer to the quiz; otherwise both answer fields are undefined.
   */
  quiz?: { answer: string; correctPair: string };
  slide: HighlightsSlideRecord | undefined;
  total: number;
};

export function highlightsCaptureOpen(isTapped: boolean): void {
  captureEvent('highlights_open', { source: isTapped ? 'app' : 'link' });
}

export function highlightsCaptureSlideClick({
  action,
  index,
  quiz,
  slide,
  total,
}: SlideClick): void {
  // `index` counts from zero, the event from one: index 0 of 8 is slide 1 of 8.
  captureEvent('highlights_slide_click', {
    action,
    answer: quiz?.answer,
    correctAnswer: quiz?.correctPair,
    slide: slide?.type,
    slideNumber: index + 1,
    slidesTotal: total,
  });
}

/** The user's own words stay with the exchange. */
export function highlightsCaptureGoalSubmit(
  goals: readonly HighlightsGoal[],
  error?: unknown,
): void {
  // Any `error` but undefined, even null, makes this a failure; only a real `Error` adds its name,
  // without its message.
  captureEvent('highlights_goal_submit', {
    goals,
    isSuccess: error === undefined,
    ...(error instanceof Error && { error: error.name }),
  });
}

export const HighlightsCaptureShareAction = { Close: 'close', Share: 'share' } as const;
export type HighlightsCaptureShareAction = EnumValue<typeof HighlightsCaptureShareAction>;

export function highlightsCaptureShare(
  slide: HighlightsSlideRecord,
  action: HighlightsCaptureShareAction,
): void {
  captureEvent('highlights_share', { action, slide: slide.type });
}
