/** Asks for the second version of an answer; the spaces are the service's own. */
export const VERSION_HEADERS = { Accept: 'application/json;version = 2' } as const;
