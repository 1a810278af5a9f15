/** Whether the platform draws navigation headers of translucent glass; no browser does. */
export function liquidGlassIsAvailable(): boolean {
  return false;
}
