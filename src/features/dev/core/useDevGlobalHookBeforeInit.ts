import { useState } from 'react';
import { buildIsDevelopment } from '#/shared/env/core/buildInfo';
import { devFetchTransportApply } from './devFetchTransportApply';

/** In development builds requests are recorded from the first one on. */
export function useDevGlobalHookBeforeInit(): void {
  useState(() => buildIsDevelopment() && devFetchTransportApply(true));
}
