// A list draws a few rows and uses them again and again: in the document they stand in the order in which they
// were made. Whoever hears them or goes through them by keys shall meet them as they are seen.

/** Milliseconds within which screen readers are told: rows that are scrolled change their places all the time. */
const REST = 100;

/** No other element's id begins like that. */
const ROW = 'list-row-';

const places = new WeakMap<Element, number>();
/** What holds rows that have changed their places since then. */
const changed = new Set<Element>();
let rowCount = 0;

function ordersTell(): void {
  for (const list of changed) {
    const rows = [...list.children].filter((row) => places.has(row));
    rows.sort((a, b) => places.get(a)! - places.get(b)!);
    list.setAttribute('aria-owns', rows.map(({ id }) => id).join(' '));
  }
  changed.clear();
}

type Position = { left: string; top: string; drawnAt: number };
const positions = new WeakMap<Element, Position>();

/** When the phone had drawn a row where it lies now: endless until then, nothing for what isn't a list's row. */
export function rowDrawnAt(row: Element): number | undefined {
  return positions.get(row)?.drawnAt;
}

function positionNote(row: HTMLElement): void {
  const { left, top } = row.style;
  const last = positions.get(row);
  if (last && last.left === left && last.top === top) return;
  const position = { left, top, drawnAt: Number.POSITIVE_INFINITY };
  positions.set(row, position);
  // A second frame begins only when the first one is drawn.
  requestAnimationFrame(() =>
    requestAnimationFrame(() => {
      position.drawnAt = performance.now();
    }),
  );
}

/** Says which place a row has among those around it, whenever it was laid out. */
export function rowPlaceTell(row: unknown, place: number): void {
  const list = row instanceof HTMLElement && row.parentElement;
  if (!list) return;
  positionNote(row);
  if (places.get(row) === place) return;
  if (!places.has(row)) {
    rowCount += 1;
    row.id = `${ROW}${rowCount}`;
    list.style.setProperty('reading-flow', 'source-order');
  }
  places.set(row, place);
  if (changed.size === 0) setTimeout(ordersTell, REST);
  changed.add(list);
  // The Tab key follows this. Screen readers aren't told when it changes.
  row.style.setProperty('reading-order', String(place));
}

/** Whether the browser's Tab key goes through rows as they are seen. */
export const ROWS_ARE_FOLLOWED =
  typeof CSS !== 'undefined' && CSS.supports('reading-flow', 'source-order');

export function isInRow(control: Element | undefined): boolean {
  return !!control?.closest(`[id^=${ROW}]`);
}

/** Puts controls that are in the order of the document into the one in which they are seen. */
export function controlsSort<Control extends Element>(controls: Control[]): Control[] {
  const rows = new Map(controls.map((control) => [control, control.closest(`[id^=${ROW}]`)]));
  const order = new Map(controls.map((control, index) => [control, index]));
  return controls.sort((a, b) => {
    const [rowA, rowB] = [rows.get(a), rows.get(b)];
    const areRows = rowA && rowB && rowA !== rowB && rowA.parentElement === rowB.parentElement;
    return areRows ? places.get(rowA)! - places.get(rowB)! : order.get(a)! - order.get(b)!;
  });
}
