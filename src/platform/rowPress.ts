// Whoever takes one row after the other out of a list aims at where they lay before the first one went.

/** Milliseconds without a touch after which a finger aims anew. */
const REST = 1000;

/** Properties of a list's row. No row of another list has the same name. */
export function rowMark(name: string): object {
  return { dataSet: { row: name } };
}

export type RowSize = { height: number; width: number };

/** The rows that a finger has touched since it touched anything else. */
const pressed = new Map<string, RowSize>();

/** When the finger left the app last; it hasn't while it lies there. */
let liftedAt = Number.NEGATIVE_INFINITY;

function onLift(): void {
  liftedAt = performance.now();
}

function onPointerDown(event: PointerEvent): void {
  liftedAt = Number.POSITIVE_INFINITY;
  const rows = event
    .composedPath()
    .filter((each): each is HTMLElement => each instanceof HTMLElement && 'row' in each.dataset);
  if (rows.length === 0) pressed.clear();
  for (const { dataset, offsetHeight: height, offsetWidth: width } of rows) {
    pressed.set(dataset.row!, { height, width });
  }
}

if (typeof window !== 'undefined') {
  window.addEventListener('pointerdown', onPointerDown, { capture: true });
  // Of a pointer that scrolls, drags a link or opens a menu, browsers don't tell that it goes up.
  for (const type of ['contextmenu', 'dragend', 'pointerup', 'touchcancel', 'touchend']) {
    window.addEventListener(type, onLift, { capture: true });
  }
}

/** Whether any row can have gone because of a touch. */
export function rowsArePressed(): boolean {
  return pressed.size > 0;
}

/** The size of a row that was touched lately; none for the others. */
export function rowPressedSize(name: string): RowSize | undefined {
  return pressed.get(name);
}

/** Calls back once no finger has touched the app for a moment from now on. Returns the way to stop. */
export function fingerRestAwait(onRest: () => void): () => void {
  let timer = setTimeout(look, REST);
  function look() {
    const left = liftedAt + REST - performance.now();
    if (left > 0) timer = setTimeout(look, Math.min(left, REST));
    else onRest();
  }
  return () => clearTimeout(timer);
}
