import { focusBegin } from './focus';
import { scrollerAround } from './scrollPlace';

// Lists draw a few rows and use them again and again, in any order. So the arrows lead by what is seen: from
// a search field to what it has found, from row to row, and back.

const SEARCH = 'input[enterkeyhint=search]';
const LIST = '[data-scrolls]';
const CONTROL =
  ':is(a,button,[role=button],[role=checkbox],[role=link],[role=radio],[role=switch])';
const REACHABLE = `${CONTROL}:not([tabindex="-1"],:disabled,[aria-disabled=true],[inert] *)`;
const PLACE = ':is([data-container=screen],[role=dialog])';

type Edges = Pick<DOMRect, 'bottom' | 'left' | 'right' | 'top'>;

/** How much further away a control seems that lies lower than one that lies beside. */
const DOWN_WEIGHT = 10;

/** The nearest control beyond an edge, in the direction of `step`, and preferably in the same column. */
function nearestFind(within: Element, selector: string, from: Edges, step: number) {
  const middle = (from.left + from.right) / 2;
  let nearest: { control: HTMLElement; distance: number } | undefined;
  for (const control of within.querySelectorAll<HTMLElement>(selector)) {
    const { bottom, height, left, right, top } = control.getBoundingClientRect();
    const away = step > 0 ? top - from.bottom : from.top - bottom;
    if (height === 0 || away < -1) continue;
    const distance = away * DOWN_WEIGHT + Math.abs((left + right) / 2 - middle);
    if (distance < (nearest?.distance ?? Number.POSITIVE_INFINITY)) nearest = { control, distance };
  }
  return nearest?.control;
}

function nextFind(from: HTMLElement, step: number): HTMLElement | null | undefined {
  const place = from.closest(PLACE);
  const box = from.getBoundingClientRect();
  if (from.matches(LIST)) {
    const edge = step > 0 ? box.top : box.bottom;
    const { left, right } = box;
    return nearestFind(from, REACHABLE, { bottom: edge, left, right, top: edge }, step);
  }
  if (from.matches(SEARCH)) {
    if (step < 0 || !place) return null;
    const { bottom, left, top } = box;
    const start = { bottom, left, right: left, top };
    const row = nearestFind(place, `[data-row] ${REACHABLE}`, start, step);
    return row ?? nearestFind(place, `${LIST} ${REACHABLE}`, start, step);
  }
  const search = place?.querySelector<HTMLElement>(SEARCH);
  const list = scrollerAround(from);
  if (!list || !(search || from.closest('[data-row]'))) return null;
  return nearestFind(list, REACHABLE, box, step) ?? (step < 0 ? search : null);
}

/** Leads from a search field, a row or a list to the next control; false where there is none. */
export function arrowFollow(from: HTMLElement, step: number): boolean {
  if (!from.matches(`${SEARCH},${LIST},${CONTROL}`)) return false;
  const next = nextFind(from, step);
  next?.focus({ preventScroll: true });
  next?.scrollIntoView({ block: 'nearest' });
  return Boolean(next);
}

/** A row that is drawn as another one gives its focus to the list: Enter would choose what nobody sees. */
export function rowFocusLeave(row: unknown): void {
  const { activeElement: active } = document;
  if (!(row instanceof Element) || !row.contains(active)) return;
  const list = row.closest<HTMLElement>(LIST);
  if (list) focusBegin(list);
}
