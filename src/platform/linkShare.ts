/** Opens the system's share sheet with a link. False when this browser has none, or it fails. */
export async function linkShare(url: string): Promise<boolean> {
  if (!navigator.canShare?.({ url })) return false;
  try {
    await navigator.share({ url });
    return true;
  } catch (error) {
    // The user has seen the sheet and closed it.
    return (error as Error).name === 'AbortError';
  }
}
