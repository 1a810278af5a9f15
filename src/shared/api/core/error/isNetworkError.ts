/** Whether the phone could not reach the network at all. */
export function isNetworkError(error: unknown): boolean {
  return error instanceof TypeError && error.message === 'Network request failed';
}
