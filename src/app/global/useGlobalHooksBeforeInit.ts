/*
 * Runs the hooks that have to come before the rest of the app, and connects the API layer to the
 * session notices: a change goes out as an end, a start or both, and a resumed session is told
 * only if none is open yet.
 */
import { useDevGlobalHookBeforeInit } from '#/features/dev/core/useDevGlobalHookBeforeInit';
import { marketConstantsDefine } from '#/features/markets/core/market/marketConstants';
import { useApiGlobalHookBeforeInit } from '#/shared/api/core/http/useApiGlobalHookBeforeInit';
import { useSocketGlobalHookBeforeInit } from '#/shared/api/core/socket/useSocketGlobalHookBeforeInit';
import { useCaptureGlobalHookBeforeInit } from '#/shared/capture/core/useCaptureGlobalHookBeforeInit';
import { useCurrencyGlobalHookBeforeInit } from '#/shared/currency/core/useCurrencyGlobalHookBeforeInit';
import { globalNotifySessionResumeOnce } from './globalNotifySession';
import { globalNotifySessionChange } from './globalNotifySessionChange';

/**
 * Made once outside the hook, so each render passes the same object. The resume handler is the one
 * that does nothing while a session is open, so a session already told of isn't told twice.
 */
const sessionHandlers = {
  onSessionChange: globalNotifySessionChange,
  onSessionResume: globalNotifySessionResumeOnce,
};

/** Installs the runtimes while the root renders for the first time, before its children do. */
export function useGlobalHooksBeforeInit(): void {
  useCurrencyGlobalHookBeforeInit(marketConstantsDefine);
  useApiGlobalHookBeforeInit(sessionHandlers);
  useSocketGlobalHookBeforeInit();
  useDevGlobalHookBeforeInit();
  useCaptureGlobalHookBeforeInit();
}
