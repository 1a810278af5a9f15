const GRAVITY = 9.81;
/** In m/s². Steps stay below it, and those of a runner come too slowly. */
const JOLT_FORCE = 15;
const JOLTS_NEEDED = 4;
const JOLTS_TIME = 1000;
/** Peaks that are closer belong to one jolt, such as the phone's fall on a table. */
const JOLT_GAP_MIN = 80;
const PAUSE = 2000;

/** Is given the readings of the sensor one by one, and says which of them ends a shake. */
export function shakeDetectorMake(): (force: number, at: number) => boolean {
  let jolts: number[] = [];
  let wasStrong = false;
  let pausedUntil = 0;
  return (force, at) => {
    const isJolt = force >= JOLT_FORCE && !wasStrong;
    wasStrong = force >= JOLT_FORCE;
    if (!isJolt || at < pausedUntil || jolts.some((each) => at - each < JOLT_GAP_MIN)) return false;
    jolts = [...jolts.filter((each) => at - each <= JOLTS_TIME), at];
    if (jolts.length < JOLTS_NEEDED) return false;
    jolts = [];
    pausedUntil = at + PAUSE;
    return true;
  };
}

function lengthOf(reading: DeviceMotionEventAcceleration | null): number | undefined {
  const { x = null, y, z } = reading ?? {};
  return x === null ? undefined : Math.hypot(x, y ?? 0, z ?? 0);
}

/** iPhones tell a page that they move once their user has agreed. Call it during a press. */
export function shakePermissionAsk(): void {
  const { DeviceMotionEvent: sensor } = window as {
    DeviceMotionEvent?: { requestPermission?: () => Promise<unknown> };
  };
  sensor?.requestPermission?.().catch(() => {});
}

/** Returns the way to stop. A phone without the sensor never calls. */
export function shakeListen(listener: () => void): () => void {
  const isShake = shakeDetectorMake();
  const onMotion = ({
    acceleration,
    accelerationIncludingGravity,
    timeStamp,
  }: DeviceMotionEvent) => {
    // Phones without a gyroscope can't take gravity out.
    const force = lengthOf(acceleration) ?? (lengthOf(accelerationIncludingGravity) ?? 0) - GRAVITY;
    if (isShake(force, timeStamp)) listener();
  };
  window.addEventListener('devicemotion', onMotion);
  return () => window.removeEventListener('devicemotion', onMotion);
}
