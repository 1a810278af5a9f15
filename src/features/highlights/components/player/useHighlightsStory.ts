/*
 * Runs the story: which slide is shown, when it moves on and what hides the change. Presses and
 * the timer's end both lead to `show`, which picks a wipe or none, and `commit` then swaps the
 * slides, at once or when the wipe calls it. A busy wipe blocks further changes, so a pending
 * commit can rely on the index and surface it was made with. The timer stands still while the
 * story is paused or a wipe hides the swap.
 */
import { useEffect, useEffectEvent, useLayoutEffect, useMemo, useState } from 'react';
import { keyboardDismiss } from '#/platform/keyboard';
import { reducedMotion } from '#/platform/reducedMotion';
import { liveMake } from '#/shared/other/core/live';
import type { HighlightsRecord } from '../../core/api/highlights';
import { HighlightsSlideKind } from '../../core/api/highlightsEnums';
import { highlightsStore } from '../../core/highlightsStore';
import {
  HighlightsCaptureSlideAction,
  highlightsCaptureSlideClick,
} from '../../utils/highlightsCapture';
import type { HighlightsDirection } from './highlightsContexts';
import { HIGHLIGHTS_EXIT_MS } from './highlightsPresets';
import {
  type HighlightsQuiz,
  HighlightsWipeKind,
  highlightsSlideAllowsNext,
  highlightsSlideDuration,
  highlightsSlideIsTimed,
  highlightsSlideSurface,
  highlightsStartIndex,
  highlightsTreeIsNeeded,
  highlightsWipeKind,
} from './highlightsSlideRules';
import { useHighlightsGoals } from './useHighlightsGoals';
import { useHighlightsTimer } from './useHighlightsTimer';
import { useHighlightsWipe } from './useHighlightsWipe';

type HighlightsStoryOptions = {
  highlights: HighlightsRecord;
  isPaused: boolean;
  onTreeNeeded: (isNeeded: boolean) => void;
};

/**
 * `visit` rises with each change, so coming back to a slide counts as a new visit.
 */
type Visit = { index: number; visit: number };

/** Which slide is shown, and how the story gets from one to the next. */
export function useHighlightsStory({ highlights, isPaused, onTreeNeeded }: HighlightsStoryOptions) {
  // What comes anew while the story plays must not move it.
  const [slides] = useState(highlights.slides);
  const [{ index, visit }, setShown] = useState<Visit>(() => ({
    index: highlightsStartIndex(slides, highlightsStore.getState().isTreeLit),
    visit: 0,
  }));
  const [leaving, setLeaving] = useState<Visit | null>(null);
  // Nothing resets this, so a quiz that is returned to is still revealed.
  const [quiz, setQuiz] = useState<HighlightsQuiz>({ answer: null, isRevealed: false });
  const [isWiping, setIsWiping] = useState(false);
  const [direction] = useState(() => liveMake(1));
  // Live and not state, because a commit that a wipe calls later comes from an older render and
  // must still read the current value.
  const [isCut] = useState(() => liveMake(false));
  const wipe = useHighlightsWipe();

  const { type } = slides[index]!;
  const surface = highlightsSlideSurface(type);
  const timer = useHighlightsTimer(
    !isPaused && !isWiping && highlightsSlideIsTimed(type),
    highlightsSlideDuration(type, quiz),
  );
  const goals = useHighlightsGoals(highlights.share);

  const commit = (next: number, isUncovering: boolean) => {
    direction.set(next > index ? 1 : -1);
    // Behind a wipe, and between colours, nobody sees a slide leave.
    const hasExit = !isCut.get() && highlightsSlideSurface(slides[next]!.type) === surface;
    // A slide stays for its exit only if no wipe hid the change and both slides have the same
    // surface.
    setLeaving(hasExit ? { index, visit } : null);
    setShown({ index: next, visit: visit + 1 });
    setIsWiping(false);
    goals.refusalsForget();
    onTreeNeeded(highlightsTreeIsNeeded(slides, next, isUncovering));
    timer.restart();
  };

  // An index outside the story is ignored, so the last slide stays when its time ends. With
  // reduced motion the slides change at once, without a wipe.
  const show = (next: number) => {
    const slide = slides[next];
    if (!slide || wipe.isBusy()) return;
    const kind = reducedMotion()
      ? HighlightsWipeKind.None
      : highlightsWipeKind(surface, highlightsSlideSurface(slide.type));
    const isBehindWipe = kind !== HighlightsWipeKind.None;
    // Stops the timer until `commit`, so no time runs out behind the wipe.
    setIsWiping(isBehindWipe);
    isCut.set(isBehindWipe);
    if (kind === HighlightsWipeKind.Cover) wipe.cover(() => commit(next, false));
    else if (kind === HighlightsWipeKind.Uncover) wipe.fill(() => commit(next, true));
    else commit(next, false);
  };

  const capture = (action: HighlightsCaptureSlideAction, answer?: string) => {
    const slide = slides[index];
    const isQuiz = slide?.type === HighlightsSlideKind.PairQuiz && answer !== undefined;
    highlightsCaptureSlideClick({
      action,
      index,
      quiz: isQuiz ? { answer, correctPair: slide.correctPair } : undefined,
      slide,
      total: slides.length,
    });
  };

  // Only the first reveal counts. A null answer means the time ran out, and isn't captured as an
  // answer.
  const revealQuiz = (answer: string | null) => {
    if (quiz.isRevealed) return;
    setQuiz({ answer, isRevealed: true });
    if (answer !== null) capture(HighlightsCaptureSlideAction.QuizAnswer, answer);
    // The revealed quiz gets time of its own before the story moves on.
    timer.restart();
  };

  // An effect event, so that the listener, set up once, still sees the current slide and quiz. An
  // unanswered quiz ends twice: first it is revealed, then the next slide is shown.
  const timeEnd = useEffectEvent(() => {
    if (timer.share.get() < 1) return;
    if (type === HighlightsSlideKind.PairQuiz && !quiz.isRevealed) revealQuiz(null);
    else show(index + 1);
  });
  useEffect(() => timer.share.listen(() => timeEnd()), [timer.share]);

  // The band moves on in the very frame in which the new slide is drawn beneath it.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each visit is another slide
  useLayoutEffect(() => wipe.slideStands(), [visit]);

  // Removes the leaving slide once its exit is over; another slide that leaves meanwhile starts
  // the wait anew.
  useEffect(() => {
    if (!leaving) return undefined;
    const timeout = setTimeout(() => setLeaving(null), HIGHLIGHTS_EXIT_MS);
    return () => clearTimeout(timeout);
  }, [leaving]);

  // A story that begins on the tree, or just before it, needs its pictures from the start.
  const treeNeededTell = useEffectEvent(() =>
    onTreeNeeded(highlightsTreeIsNeeded(slides, index, false)),
  );
  useEffect(() => treeNeededTell(), []);

  const directionContext = useMemo<HighlightsDirection>(
    () => ({ direction, hasExit: !isWiping, isCut }),
    [direction, isCut, isWiping],
  );

  return {
    back: () => {
      // Checked before capturing, so that a press which moves nothing isn't counted. While goals
      // are being sent, going back is barred, as their success moves the story on.
      if (goals.isSending || index === 0 || wipe.isBusy()) return;
      keyboardDismiss();
      capture(HighlightsCaptureSlideAction.Back);
      show(index - 1);
    },
    captureClose: () => capture(HighlightsCaptureSlideAction.Close),
    direction: directionContext,
    goals,
    goalsSend: async () => {
      // Moves on only after a successful send; a refusal or failure stays on the slide.
      if (await goals.send()) show(index + 1);
    },
    index,
    leaving,
    next: () => {
      if (!highlightsSlideAllowsNext(type) || wipe.isBusy()) return;
      capture(HighlightsCaptureSlideAction.Next);
      show(index + 1);
    },
    quiz,
    revealQuiz,
    share: timer.share,
    slides,
    surface,
    visit,
    wipe,
  };
}
