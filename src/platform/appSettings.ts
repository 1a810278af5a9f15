/**
 * Opens the app's own page in the phone's settings. False where the platform doesn't let an app do
 * that, as browsers don't: the caller then tells the user the way.
 */
export async function appSettingsOpen(): Promise<boolean> {
  return false;
}
