/**
 * Properties of a view that screen readers read aloud whenever its text changes, and then whole: a new
 * figure says little without its name.
 */
export const ANNOUNCED = { 'aria-live': 'polite', accessibilityAtomic: true } as object;

/** Milliseconds in which the same text isn't said again: several may tell of one thing. */
const SAID_SHOWN = 1000;

/** Readers only listen to a part of the page that was there before its text. */
function voiceMake(): ShadowRoot {
  const host = document.createElement('div');
  host.setAttribute('aria-live', 'polite');
  host.style.cssText = 'clip-path:inset(50%);height:1px;overflow:hidden;position:fixed;width:1px';
  document.body.append(host);
  // Whoever searches the page finds only what can be seen.
  return host.attachShadow({ mode: 'closed' });
}

const voice = typeof document === 'undefined' ? undefined : voiceMake();

/** Has screen readers say what nobody would hear otherwise, also when they have said it before. */
export function announce(text: string): void {
  if (!voice || Array.from(voice.children).some((said) => said.textContent === text)) return;
  const line = document.createElement('p');
  line.textContent = text;
  voice.append(line);
  setTimeout(() => line.remove(), SAID_SHOWN);
}
