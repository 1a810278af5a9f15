async function share(content: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(content)) return false;
  try {
    await navigator.share(content);
    return true;
  } catch (error) {
    // The user has seen the sheet and closed it.
    return (error as Error).name === 'AbortError';
  }
}

/** Opens the system's share sheet with a link. False when this browser has none, or it fails. */
export function linkShare(url: string): Promise<boolean> {
  return share({ url });
}

/** The same with a text. */
export function textShare(text: string): Promise<boolean> {
  return share({ text });
}
