/** In radians: how far the phone's top is raised, and its right side lowered. */
type DeviceRotation = { pitch: number; roll: number };

const RADIANS_PER_DEGREE = Math.PI / 180;

/** Returns the way to stop. A phone without the sensor reads flat, if it tells anything. */
export function deviceRotationListen(listener: (rotation: DeviceRotation) => void): () => void {
  const onTurn = ({ beta, gamma }: DeviceOrientationEvent) =>
    listener({ pitch: (beta ?? 0) * RADIANS_PER_DEGREE, roll: (gamma ?? 0) * RADIANS_PER_DEGREE });
  window.addEventListener('deviceorientation', onTurn);
  return () => window.removeEventListener('deviceorientation', onTurn);
}
