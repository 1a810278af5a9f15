/*
 * Keeps the user's choice of goals and sends it. The choice starts from the share record, is
 * edited locally, and on `send` is passed through `recordFollow` together with the values it was
 * opened with. What comes back is sent, and then becomes the new starting point.
 */
import { useState } from 'react';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { recordRead } from '#/shared/api/core/query/recordRead';
import { recordFollow, toastErrorShow } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import {
  type HighlightsGoalsBody,
  type HighlightsShareRecord,
  highlightsGoalsMutation,
  highlightsQuery,
} from '../../core/api/highlights';
import { HighlightsGoal } from '../../core/api/highlightsEnums';
import { highlightsCaptureGoalSubmit } from '../../utils/highlightsCapture';

export type HighlightsGoalChoice = {
  goals: readonly HighlightsGoal[];
  /**
   * The text as typed; it is trimmed only for checking and sending.
   */
  ownGoal: string;
  /** How often the user went on without a goal since the slide came. */
  refusals: number;
  isSending: boolean;
  toggle: (goal: HighlightsGoal) => void;
  ownGoalChange: (text: string) => void;
  /** True once the exchange has them. */
  send: () => Promise<boolean>;
  refusalsForget: () => void;
  /** What the exchange has been told, before it tells it back. */
  sent: Partial<HighlightsGoalsBody>;
};

const without = (goals: HighlightsGoal[], goal: HighlightsGoal) =>
  goals.filter((other) => other !== goal);

/**
 * Drops the own goal if it has no words: a text of two spaces becomes an empty one and `Own`
 * leaves the list.
 */
function chosenOf({ goals, ownGoal }: Pick<HighlightsShareRecord, 'goals' | 'ownGoal'>) {
  const words = ownGoal?.trim() ?? '';
  return { goals: words ? goals : without(goals, HighlightsGoal.Own), ownGoal: words };
}

/**
 * Words that are typed but not chosen are sent as null.
 */
const bodyOf = ({ goals, ownGoal }: ReturnType<typeof chosenOf>) => ({
  goals,
  ownGoal: goals.includes(HighlightsGoal.Own) ? ownGoal.trim() : null,
});

/** Another phone may have chosen as well since the story began. */
const EDITS = { read: recordRead(highlightsQuery(), ({ share }) => share), values: chosenOf };

/** The goals that the user chooses, starting from those that the exchange knows. */
export function useHighlightsGoals(share: HighlightsShareRecord): HighlightsGoalChoice {
  const [opened, setOpened] = useState(() => chosenOf(share));
  const [goals, setGoals] = useState(opened.goals);
  const [ownGoal, setOwnGoal] = useState(opened.ownGoal);
  const [refusals, setRefusals] = useState(0);
  const [isSending, setIsSending] = useState(false);
  const [sent, setSent] = useState<Partial<HighlightsGoalsBody>>({});

  // Turning `Own` off keeps its text, so turning it on again brings the words back.
  const toggle = (goal: HighlightsGoal) =>
    setGoals(goals.includes(goal) ? without(goals, goal) : [...goals, goal]);

  const ownGoalChange = (text: string) => {
    setOwnGoal(text);
    // Words are a choice, and without them there is none.
    const others = without(goals, HighlightsGoal.Own);
    // `Own` is taken out before it is added, so typing on never lists it twice.
    setGoals(text.trim() ? [...others, HighlightsGoal.Own] : others);
  };

  const send = async () => {
    if (isSending) return false;
    if (!goals.length) {
      setRefusals(refusals + 1);
      return false;
    }
    setIsSending(true);
    try {
      // Within the `try`, so that a failure here ends in the same toast as a failed mutation.
      const { values } = await recordFollow(EDITS, { opened, typed: { goals, ownGoal } });
      const body = bodyOf(values);
      await mutationExecute(highlightsGoalsMutation(), body);
      setSent(body);
      // The next send compares against what was just sent, not against what the story began with.
      setOpened(chosenOf(body));
      setGoals(body.goals);
      // Taken from `values`, since `body` has null for words that aren't chosen and the field
      // would lose them.
      setOwnGoal(values.ownGoal);
      highlightsCaptureGoalSubmit(body.goals);
      setIsSending(false);
      return true;
    } catch (error) {
      // The choice and its starting point stay as they were, so the user can simply send again.
      highlightsCaptureGoalSubmit(goals, error);
      setIsSending(false);
      if (!apiErrorShowToast(error)) toastErrorShow(t('highlights.goal.failed'));
      return false;
    }
  };

  return {
    goals,
    isSending,
    ownGoal,
    ownGoalChange,
    refusals,
    refusalsForget: () => setRefusals(0),
    send,
    sent,
    toggle,
  };
}
