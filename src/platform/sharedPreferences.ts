import { siteStorage } from './siteStorage';

/** Values that the app shares with its home-screen widget, kept under their keys unchanged. */
export const sharedPreferences = {
  get: (key: string): string | null => siteStorage.get(`preferences/${key}`),
  set: (key: string, text: string): void => siteStorage.set(`preferences/${key}`, text),
  remove: (key: string): void => siteStorage.remove(`preferences/${key}`),
};
