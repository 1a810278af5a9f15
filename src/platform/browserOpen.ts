/** Opens an address outside the app. The page there can't reach back into the app's. */
export function browserOpen(url: string): void {
  if (new URL(url, window.location.href).protocol === 'javascript:') {
    throw new Error('Scripts would run inside the app');
  }
  // Without a press of the user's just before, browsers refuse to open a second page.
  if (navigator.userActivation?.isActive === false) window.location.assign(url);
  else window.open(url, '_blank', 'noopener,noreferrer');
}
