/** A file of the app didn't come. The connection is to blame, and it may come the next time. */
export class ChunkMissingError extends Error {}
