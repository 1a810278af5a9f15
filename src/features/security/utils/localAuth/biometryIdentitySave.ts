/** The phone keeps the identity itself, so there is nothing to save. */
export async function biometryIdentitySave(): Promise<void> {}
