/** A script didn't come. Mostly the connection is to blame, and it may come the next time. */
export class ChunkMissingError extends Error {}
