/** "prompt": the user hasn't been asked yet. */
type CameraPermissionStatus = 'denied' | 'granted' | 'prompt' | 'restricted';

/** Without a camera, or where the browser keeps it from the page. */
export class CameraRuntimeError extends Error {
  readonly code: string;

  constructor(code: string) {
    super(`The camera failed: ${code}`);
    this.code = code;
  }
}

const BACK_CAMERA: MediaStreamConstraints = {
  audio: false,
  video: { facingMode: 'environment', height: { ideal: 1080 }, width: { ideal: 1920 } },
};

/** Opens the camera on the phone's back; asks the user when they haven't allowed it yet. */
export async function cameraOpen(): Promise<MediaStream> {
  const { mediaDevices } = navigator;
  if (!mediaDevices) throw new CameraRuntimeError('unavailable');
  return mediaDevices.getUserMedia(BACK_CAMERA);
}

export function cameraClose(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}

/** Reads the permission without asking the user. */
export async function cameraPermissionGet(): Promise<CameraPermissionStatus> {
  try {
    const { state } = await navigator.permissions.query({ name: 'camera' });
    return state;
  } catch {
    // This browser doesn't tell.
    return 'prompt';
  }
}

/** Asks the user. */
export async function cameraPermissionRequest(): Promise<CameraPermissionStatus> {
  try {
    cameraClose(await cameraOpen());
    return 'granted';
  } catch (error) {
    if (error instanceof CameraRuntimeError) throw error;
    const { name } = error as DOMException;
    if (name === 'NotAllowedError') return 'denied';
    throw new CameraRuntimeError(name);
  }
}

/** Switches the camera's light, where it has one. */
export async function cameraTorchSet(stream: MediaStream, isOn: boolean): Promise<void> {
  const [track] = stream.getVideoTracks();
  const capabilities = track?.getCapabilities?.() as { torch?: boolean } | undefined;
  if (capabilities?.torch) {
    await track?.applyConstraints({ advanced: [{ torch: isOn } as MediaTrackConstraintSet] });
  }
}
