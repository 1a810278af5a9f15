import { postHog } from './postHog';

type CaptureGlobal = { appMode: string; codePushVersion: string | null };

let current: CaptureGlobal | null = null;

/** Properties that go with every product event. */
export function captureGlobalSet(global: CaptureGlobal): void {
  current = global;
  captureRegisterProperties();
}

/** Registers them again: the client forgets them with its user. */
export function captureRegisterProperties(): void {
  if (!current) return;
  const { appMode, codePushVersion } = current;
  if (codePushVersion === null) {
    postHog()?.unregister('CodePushVersion');
    postHog()?.register({ appMode });
  } else {
    postHog()?.register({ appMode, CodePushVersion: codePushVersion });
  }
}
