/**
 * Properties of a view that screen readers read aloud whenever its text changes, and then whole: a new
 * figure says little without its name.
 */
export const ANNOUNCED = { 'aria-live': 'polite', accessibilityAtomic: true } as object;

/** Milliseconds that a text stays to be read. */
const SAID_SHOWN = 1000;
/** Milliseconds in which the same text isn't said again: several tell of one thing, before and after it is drawn. */
const TOLD_TOGETHER = 250;
/** Readers only listen to a part of the page that was there before its text. */
const VOICE_HEARD = 100;

/** By the view that they speak in. */
const voices = new WeakMap<Element, ShadowRoot>();
const told = new Set<string>();

function voiceMake(place: Element): ShadowRoot {
  const host = document.createElement('div');
  host.setAttribute('aria-live', 'polite');
  host.style.cssText = 'clip-path:inset(50%);height:1px;overflow:hidden;position:fixed;width:1px';
  place.append(host);
  // Whoever searches the page finds only what can be seen.
  const voice = host.attachShadow({ mode: 'closed' });
  voices.set(place, voice);
  return voice;
}

if (typeof document !== 'undefined') voiceMake(document.body);

/** Has screen readers say what nobody would hear otherwise, also when they have said it before. */
export function announce(text: string): void {
  if (told.has(text)) return;
  told.add(text);
  setTimeout(() => told.delete(text), TOLD_TOGETHER);
  const line = document.createElement('p');
  line.textContent = text;
  // Beside a sheet that is open, some readers hear nothing else.
  const sheets = document.querySelectorAll('[aria-modal]:not([inert] *)');
  const place = [...sheets].at(-1) ?? document.body;
  const known = voices.get(place);
  const voice = known ?? voiceMake(place);
  setTimeout(() => voice.append(line), known ? 0 : VOICE_HEARD);
  setTimeout(() => line.remove(), VOICE_HEARD + SAID_SHOWN);
}
