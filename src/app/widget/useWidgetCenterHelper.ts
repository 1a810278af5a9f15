/** The home-screen widget needs nothing here on Android. */
export function useWidgetCenterHelper(): void {}
