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

/** The user has changed the text: it is theirs now. */
export function linkTextForget(name: string): void {
  linkTextsStore.setState({ [name]: undefined });
}
