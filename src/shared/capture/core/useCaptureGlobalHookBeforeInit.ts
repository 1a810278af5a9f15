import { useState } from 'react';
import { captureInstall } from './captureInstall';

/**
 * Installs the capture runtime. It happens while the app's root renders for the first time: an
 * effect would come after those of the screens below, which capture already.
 */
export function useCaptureGlobalHookBeforeInit(): void {
  useState(captureInstall);
}
