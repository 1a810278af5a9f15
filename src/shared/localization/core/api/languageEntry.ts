export type LanguageEntry = {
  /** The language as the texts know it: "en", "uk", "zh". */
  iso: string;
  code: string;
  name: string;
};
