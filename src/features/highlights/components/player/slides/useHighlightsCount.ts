/*
 * Counts a number's text up by picking one of the ready-made texts on each frame and writing it to
 * a live value, so only the landing renders.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { useReducedMotion } from '#/platform/useReducedMotion';
import { type Live, liveMake } from '#/shared/other/core/live';
import { highlightsCountMake } from '../../../utils/highlightsNumbers';
import { useHighlightsFrames } from '../highlightsContexts';

const COUNT_MS = 1700;
const DELAY_MS = 150;

const easeOut = (share: number) => 1 - (1 - share) ** 4;

/** A number on its way up from zero, written for each frame without a render. */
export function useHighlightsCount(text: string): Live<string> {
  const { texts, landStep } = useMemo(() => highlightsCountMake(text), [text]);
  const isStill = useReducedMotion();
  const [live] = useState(() => liveMake(isStill ? text : texts[0]!));
  // Below zero at first, so the first text stands for 150 ms.
  const elapsed = useRef(-DELAY_MS);
  const [hasLanded, setHasLanded] = useState(isStill);

  useEffect(() => {
    if (hasLanded || isStill) live.set(text);
  }, [hasLanded, isStill, live, text]);

  useHighlightsFrames((sincePrevious = 0) => {
    elapsed.current += sincePrevious;
    const share = Math.min(1, Math.max(0, elapsed.current / COUNT_MS));
    // At 850 ms the share is 0.5 and eases to 0.9375: of 101 texts, number 94 shows.
    const step = Math.round(easeOut(share) * (texts.length - 1));
    live.set(texts[step]!);
    // Landing stops the frames, and the effect writes the exact text.
    if (step >= landStep) setHasLanded(true);
  }, !hasLanded && !isStill);
  return live;
}
