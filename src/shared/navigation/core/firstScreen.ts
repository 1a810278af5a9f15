let tell: () => void;

/** Resolves once a screen of the app has been drawn: what stands in its place doesn't count. */
export const firstScreen = new Promise<void>((resolve) => {
  tell = resolve;
});

export function firstScreenTell(): void {
  tell();
}
