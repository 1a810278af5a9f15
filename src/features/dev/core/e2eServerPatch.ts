// Not used yet: for end-to-end builds that prepare their server at the start.
/** Where builds for end-to-end tests may prepare the server; others have nothing to prepare. */
export async function e2eServerPatch(): Promise<void> {}
