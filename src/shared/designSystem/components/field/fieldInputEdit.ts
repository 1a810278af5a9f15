/** A change of an input's text. The caret stands behind what came in: a key, a paste or a suggestion. */
export type FieldInputEdit = { before: string; caret: number; text: string };

/** Where that begins. */
export function editStart({ before, caret, text }: FieldInputEdit): number {
  const end = Math.min(caret, before.length - (text.length - caret));
  let start = 0;
  while (start < end && before[start] === text[start]) start += 1;
  return start;
}

const SIGNIFICANT = /[^\s/]/g;

/** Where in a text the last characters begin that a mask has moved about. */
function indexFromEnd(text: string, count: number): number {
  const ends = Array.from(text.matchAll(SIGNIFICANT), ({ index }) => index + 1);
  return ends[ends.length - count - 1] ?? 0;
}

/** What is selected once the text of a change was put right: the next key acts where this one did. */
export function editSelection(edit: FieldInputEdit, shown: string): [start: number, end: number] {
  const { before, caret, text } = edit;
  const behind = text.slice(caret);
  if (shown === before) {
    const start = editStart(edit);
    // Of a mask's blank that was deleted, the caret keeps the near side.
    return start < caret ? [start, before.length - behind.length] : [caret, caret];
  }
  // What is in front of the caret stayed: only the end was cut, as digits beyond an amount's precision are.
  if (shown.startsWith(text.slice(0, caret))) return [caret, caret];
  const index = shown.endsWith(behind)
    ? shown.length - behind.length
    : indexFromEnd(shown, behind.match(SIGNIFICANT)?.length ?? 0);
  return [index, index];
}
