/** Opens an address outside the app. The page there can't reach back into the app's. */
export function browserOpen(url: string): void {
  if (new URL(url, window.location.href).protocol === 'javascript:') {
    throw new Error('Scripts would run inside the app');
  }
  // Without a press of the user's just before, browsers refuse to open a second page. For Safari the
  // press is over once a request has been answered, which it only tells by giving no page.
  const isPressed = navigator.userActivation?.isActive !== false;
  const page = isPressed ? window.open(url, '_blank') : null;
  if (page) page.opener = null;
  else window.location.assign(url);
}
