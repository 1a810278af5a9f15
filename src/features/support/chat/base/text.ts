/*
 * Holds the length rules for texts, cleans and checks what users type, and cuts texts into runs
 * for highlighting. `snippetRuns` follows markers already in the text, while `highlight` looks for
 * the term itself; both give the same kind of run.
 */
import { ChatError, type ChatErrorContext } from './ChatError';

// All lengths are in code points.
export const MAX_TEXT_LENGTH = 4000;
export const MAX_TITLE_LENGTH = 120;
export const MIN_SEARCH_LENGTH = 2;
export const MAX_SEARCH_LENGTH = 200;

export const SNIPPET_MATCH_START = '\uE000';
export const SNIPPET_MATCH_END = '\uE001';

/** Control characters that aren't white space, and the markers of snippets. */
const UNSEARCHABLE = /(?!\p{White_Space})[\p{Cc}\uE000\uE001]/gu;
const EDGE_SPACE = /^\p{White_Space}+|\p{White_Space}+$/gu;

export function chatTextLength(text: string): number {
  // Spreading a string walks its code points, so an emoji such as 😀 counts as 1 where `length`
  // says 2.
  return [...text.trim()].length;
}

export function checkMessageBody(
  body: { text: string } | { caption: string },
  context: ChatErrorContext,
): void {
  const isText = 'text' in body;
  const length = chatTextLength(isText ? body.text : body.caption);
  // Only a caption may be empty; a text needs at least one code point after trimming.
  if (length <= MAX_TEXT_LENGTH && (length > 0 || !isText)) return;
  const message = isText
    ? `a message is 1–${MAX_TEXT_LENGTH} code points`
    : `a caption is at most ${MAX_TEXT_LENGTH} code points`;
  throw new ChatError('VALIDATION_FAILED', message, context);
}

export function normalizeSearchQuery(query: string): string {
  // Control characters go first, since one at the edge would shield the white space behind it from
  // trimming.
  return query.replace(UNSEARCHABLE, '').replace(EDGE_SPACE, '');
}

export function validSearchQuery(raw: string): string {
  const query = normalizeSearchQuery(raw);
  const { length } = [...query];
  if (length >= MIN_SEARCH_LENGTH && length <= MAX_SEARCH_LENGTH) return query;
  const message = `a search query is ${MIN_SEARCH_LENGTH}–${MAX_SEARCH_LENGTH} code points`;
  throw new ChatError('VALIDATION_FAILED', message);
}

export function normalizeTitle(title: string): string {
  return normalizeSearchQuery(title).replace(/\p{White_Space}+/gu, ' ');
}

/** A stretch of a text, and whether it is what was searched for. */
export type TextRun = { text: string; match: boolean };

export function snippetRuns(snippet: string): TextRun[] {
  const runs: TextRun[] = [];
  let match = false;
  // The capturing group keeps the markers as pieces of their own, so they can switch `match` on
  // and off without being shown.
  for (const piece of snippet.split(/([\uE000\uE001])/)) {
    const last = runs.at(-1);
    if (piece === SNIPPET_MATCH_START || piece === SNIPPET_MATCH_END) {
      match = piece === SNIPPET_MATCH_START;
    } else if (last?.match === match) {
      // Neighbouring pieces of the same state are joined: two matches that touch, "a" and "b",
      // become one run "ab".
      last.text += piece;
    } else if (piece) {
      runs.push({ text: piece, match });
    }
  }
  return runs;
}

/** Finds the term whatever its case; hits don't overlap. */
export function highlight(text: string, term: string): TextRun[] {
  const literal = term.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
  // With a capturing group the matches land at odd indexes: "Banana" split by "an" gives "B",
  // "an", "", "an", "a".
  const pieces = term ? text.split(new RegExp(`(${literal})`, 'iu')) : [text];
  // Empty pieces may be dropped only after the mapping, or the indexes would shift.
  return pieces
    .map((piece, index) => ({ text: piece, match: index % 2 === 1 }))
    .filter((run) => run.text !== '');
}
