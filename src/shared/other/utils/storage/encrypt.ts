import { deviceHardwareId, deviceUniqueId } from '#/platform/deviceId';
import { deviceInfo } from '#/platform/deviceInfo';
import { keyDerive } from '#/platform/keyDerive';

/** Stands in for a hardware id without digits. */
const HARDWARE_UNKNOWN = 'unknown';

/** The stored form of a PIN. The salt is built anew each time, from this device alone. */
export async function encrypt(pin: string): Promise<string> {
  const hardware = /^(\D*)\d/.exec(deviceHardwareId())?.[1] ?? HARDWARE_UNKNOWN;
  const salt = `${deviceInfo().systemName}${await deviceUniqueId()}${hardware}`;
  const bytes = await keyDerive(pin, salt, { iterations: 100_000, bytes: 16 });
  return bytes.join(',');
}
