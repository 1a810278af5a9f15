/** Starts the app anew, with whatever scripts are the newest then. */
export function appRestart(): void {
  window.location.reload();
}
