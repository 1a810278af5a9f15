import { createStore } from 'zustand/vanilla';

/** What links wrote into forms, by the parameters' names. */
export const linkTextsStore = createStore<Readonly<Record<string, string | undefined>>>(() => ({}));

export function linkTextsKeep(texts: Record<string, string>): void {
  linkTextsStore.setState(texts);
}

/** The form shows the text in another way than the link wrote it. */
export function linkTextCorrect(name: string, given: string, shown: string): void {
  if (linkTextsStore.getState()[name] === given) linkTextsStore.setState({ [name]: shown });
}

/** The user has changed the text or closed its form. Another link may have written a new one by now. */
export function linkTextForget(name: string, text: string): void {
  if (linkTextsStore.getState()[name] === text) linkTextsStore.setState({ [name]: undefined });
}
