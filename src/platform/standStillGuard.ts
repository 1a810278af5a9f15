import { globalStyleAdd } from './globalStyle';

// Holds back whatever would change what stands still. It follows the first screen, which sends nothing.

const FREE = '[data-goes-on],[data-way-out]';
const CONTROL = 'button,input,textarea,[role=checkbox],[role=radio],[role=switch]';

// Only what takes long shows it. Its opacity would bring hidden controls into sight.
globalStyleAdd(
  '@keyframes still{to{filter:opacity(.5)}}' +
    `[data-still]:not([inert] *) :is(${CONTROL}):not([aria-busy],:is(${FREE},${CONTROL}) *){animation:still .2s .5s forwards}`,
);

function isStill(target: EventTarget | null): target is Element {
  if (!(target instanceof Element)) return false;
  return target.closest(`[data-still],${FREE}`)?.matches('[data-still]') ?? false;
}

const TEXT = 'input:not([type=checkbox],[type=radio]),textarea';

/** What a field held before a key that no listener can refuse, as those that compose words. */
let before: { field: EventTarget; text: string } | undefined;

function onPress(event: Event): void {
  if (!isStill(event.target) || event.target.matches(TEXT)) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Sliders and rows that are dragged hear it; scrolling doesn't need it. */
function onPointerDown(event: Event): void {
  if (isStill(event.target)) event.stopPropagation();
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key === 'Tab' || event.key === 'Escape') return;
  if (isStill(event.target) && !event.target.matches(TEXT)) event.stopPropagation();
}

function onBeforeInput(event: Event): void {
  if (!isStill(event.target)) return;
  before = { field: event.target, text: (event.target as HTMLInputElement).value };
  event.preventDefault();
}

function onInput(event: Event): void {
  if (!isStill(event.target)) return;
  event.stopPropagation();
  if (before?.field === event.target) (event.target as HTMLInputElement).value = before.text;
}

if (typeof document !== 'undefined') {
  const capture = { capture: true };
  document.addEventListener('click', onPress, capture);
  document.addEventListener('pointerdown', onPointerDown, capture);
  document.addEventListener('keydown', onKeyDown, capture);
  document.addEventListener('beforeinput', onBeforeInput, capture);
  document.addEventListener('input', onInput, capture);
}
