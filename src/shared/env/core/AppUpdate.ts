/** What features are told on the first start after an update: dotted version texts. */
export type AppUpdate = { version: string; versionPrevious: string };
