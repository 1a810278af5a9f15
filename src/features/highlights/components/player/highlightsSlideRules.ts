import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { HighlightsSlideRecord } from '../../core/api/highlights';
import { HighlightsSlideKind } from '../../core/api/highlightsEnums';
import { HighlightsSurface } from './highlightsFrame';

const SLIDE_MS = 10_000;
const QUIZ_RESULT_MS = 5000;
/** A press of this length holds the story; a shorter one turns the page. */
export const HIGHLIGHTS_HOLD_MIN_MS = 260;

const SURFACES: Record<HighlightsSlideKind, HighlightsSurface> = {
  [HighlightsSlideKind.Activity]: HighlightsSurface.Dark,
  [HighlightsSlideKind.AutoInvest]: HighlightsSurface.Neon,
  [HighlightsSlideKind.Cover]: HighlightsSurface.Neon,
  [HighlightsSlideKind.Goal]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Joined]: HighlightsSurface.Neon,
  [HighlightsSlideKind.Lending]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Zephra]: HighlightsSurface.Neon,
  [HighlightsSlideKind.ZephraTop]: HighlightsSurface.Dark,
  [HighlightsSlideKind.PairQuiz]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Persona]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Potential]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Products]: HighlightsSurface.Neon,
  [HighlightsSlideKind.Referral]: HighlightsSurface.Dark,
  [HighlightsSlideKind.Trade]: HighlightsSurface.Neon,
  [HighlightsSlideKind.Tree]: HighlightsSurface.Dark,
};

export function highlightsSlideSurface(kind: HighlightsSlideKind): HighlightsSurface {
  return SURFACES[kind];
}

/** Slides that wait for the user neither end by themselves nor can be skipped. */
const waitsForUser = (kind: HighlightsSlideKind) =>
  kind === HighlightsSlideKind.Goal || kind === HighlightsSlideKind.Tree;

export function highlightsSlideIsTimed(kind: HighlightsSlideKind): boolean {
  return !waitsForUser(kind);
}

export function highlightsSlideAllowsNext(kind: HighlightsSlideKind): boolean {
  return !waitsForUser(kind);
}

/** `answer` is the pair that the user chose, if any. */
export type HighlightsQuiz = { answer: string | null; isRevealed: boolean };

/** Milliseconds. */
export function highlightsSlideDuration(kind: HighlightsSlideKind, quiz: HighlightsQuiz): number {
  return kind === HighlightsSlideKind.PairQuiz && quiz.isRevealed ? QUIZ_RESULT_MS : SLIDE_MS;
}

/** Who has lit the tree comes back to it. */
export function highlightsStartIndex(
  slides: readonly HighlightsSlideRecord[],
  isTreeLit: boolean,
): number {
  const last = slides.length - 1;
  return isTreeLit && slides[last]?.type === HighlightsSlideKind.Tree ? last : 0;
}

export const HighlightsWipeKind = {
  Cover: 'cover',
  None: 'none',
  Uncover: 'uncover',
} as const;
export type HighlightsWipeKind = EnumValue<typeof HighlightsWipeKind>;

/** The lime band ends as the neon surface, or leaves the dark one behind. */
export function highlightsWipeKind(
  from: HighlightsSurface,
  to: HighlightsSurface,
): HighlightsWipeKind {
  if (from === to) return HighlightsWipeKind.None;
  return to === HighlightsSurface.Dark ? HighlightsWipeKind.Uncover : HighlightsWipeKind.Cover;
}

/** Whether the pictures of the tree must be there soon. */
export function highlightsTreeIsNeeded(
  slides: readonly HighlightsSlideRecord[],
  index: number,
  isUncovering: boolean,
): boolean {
  const isTree = (place: number) => slides[place]?.type === HighlightsSlideKind.Tree;
  return isTree(index) || (!isUncovering && isTree(index + 1));
}
