/** Values that the app shares with its home-screen widget, kept under their keys unchanged. */
export const sharedPreferences = {
  get: (key: string): string | null => localStorage.getItem(`preferences/${key}`),
  set: (key: string, text: string): void => localStorage.setItem(`preferences/${key}`, text),
  remove: (key: string): void => localStorage.removeItem(`preferences/${key}`),
};
