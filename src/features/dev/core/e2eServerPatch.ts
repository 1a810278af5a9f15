/** Where builds for end-to-end tests may prepare the server; others have nothing to prepare. */
export async function e2eServerPatch(): Promise<void> {}
