const WAIT_MAX = 15_000;
const AGE_MAX = 30_000;

/** In degrees. */
export type Position = { lat: number; long: number };

/** Where the phone is, or why that isn't known. The first call asks the user for permission. */
export function locationGet(): Promise<Position | 'refused' | 'unavailable'> {
  return new Promise((resolve) => {
    if (!navigator.geolocation) return resolve('unavailable');
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ lat: coords.latitude, long: coords.longitude }),
      (error) => resolve(error.code === error.PERMISSION_DENIED ? 'refused' : 'unavailable'),
      { enableHighAccuracy: true, maximumAge: AGE_MAX, timeout: WAIT_MAX },
    );
  });
}
