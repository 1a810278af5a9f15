/** Lets screens out of view draw themselves for a while, with new texts or colours. */
export async function screensUnfreeze(duration: number): Promise<void> {
  // Loaded on use: the first screen has none behind it.
  const { enableFreeze } = await import('react-native-screens');
  enableFreeze(false);
  setTimeout(() => enableFreeze(true), duration);
}
