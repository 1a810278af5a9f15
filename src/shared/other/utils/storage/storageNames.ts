// What the phone's storage holds under these names is also looked at before the app is there, by
// `startReadSend.ts`: that needs them without the rest.

/** The app's default storage. */
export const STORAGE_ID = 'mmkv.default';
export const API_STORE_NAME = 'apiStore';
export const GENERAL_STORE_NAME = 'generalStore';
export const LOGOUT_OWED_KEY = 'api.logoutOwed';
/** There while the user's own logout runs, and afterwards if the app was closed meanwhile. */
export const LOGOUT_RUNNING_KEY = 'api.logoutRunning';
