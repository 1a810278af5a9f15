/** Written into the worker when the app is built. */
declare const BUILD: {
  /** Tells this build from all others. */
  hash: string;
  /** The app's files by their paths, each with the SHA-256 of its content. */
  files: Record<string, string>;
  /** Public half of the key that signs script packages; without one none is accepted. */
  updateKey: JsonWebKey | null;
};

export const build = BUILD;
