import { useState } from 'react';
import { apiInit } from './apiInit';
import type { ApiRuntime } from './apiRuntime';
import { httpTransport } from './httpTransport';

/** Installs the API runtime during the root's first render, before any screen can ask for data. */
export function useApiGlobalHookBeforeInit(
  handlers: Pick<ApiRuntime, 'onSessionChange' | 'onSessionResume'>,
): void {
  useState(() => apiInit({ ...httpTransport, ...handlers }));
}
