/**
 * Properties of a view that screen readers read aloud whenever its text changes, and then whole: a new
 * figure says little without its name.
 */
export const ANNOUNCED = { 'aria-live': 'polite', accessibilityAtomic: true } as object;

/** Milliseconds in which the same text isn't said again: several may tell of one thing. */
const SAID_SHOWN = 1000;
/** Readers only listen to a part of the page that was there before its text. */
const VOICE_HEARD = 100;

/** By the view that they speak in. */
const voices = new WeakMap<Element, ShadowRoot>();
let last: Element | undefined;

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

/** Has screen readers say what nobody would hear otherwise, also when they have said it before something else. */
export function announce(text: string): void {
  if (last?.textContent === text) return;
  const line = document.createElement('p');
  line.textContent = text;
  last = line;
  // Beside a sheet that is open, some readers hear nothing else.
  const sheets = document.querySelectorAll('[aria-modal]:not([inert] *)');
  const place = [...sheets].at(-1) ?? document.body;
  const known = voices.get(place);
  const voice = known ?? voiceMake(place);
  setTimeout(() => voice.append(line), known ? 0 : VOICE_HEARD);
  setTimeout(() => {
    line.remove();
    if (last === line) last = undefined;
  }, VOICE_HEARD + SAID_SHOWN);
}
