/*
 * Reads and changes the chat settings over one endpoint, `/settings`. Both calls decode the answer
 * in the same way, so an update gives back the settings as the server reports them, not the patch.
 * A patch is checked here first, and a bad one fails with `VALIDATION_FAILED` before any request
 * is made.
 */
import { type ChatApiContext, call, decodeAs } from '../api/call';
import { ChatError } from '../base/ChatError';
import { type Settings, SettingsSchema } from '../wire/chat_pb';
import { millisecondsOf } from '../wire/vocabulary';

const MIN_ALERT_DELAY_MINUTES = 1;
const MAX_ALERT_DELAY_MINUTES = 1440;
const MAX_LEVEL_THRESHOLD = 100;

type ChatSettings = {
  alertDelayMinutes: number;
  accessMode: 'unset' | 'level' | 'list' | 'unknown';
  accessLevelThreshold: number;
  defaultManagerId: string;
  updatedAtMs: number | null;
};

type SettingsPatch = {
  alertDelayMinutes?: number;
  accessMode?: 'level' | 'list';
  accessLevelThreshold?: number;
  defaultManagerId?: string;
};

/**
 * TypeScript infers a type guard from this body, which lets `accessModeOf` return `mode` narrowed;
 * declaring the result as `boolean` would break that.
 */
const isMode = (mode: string) => mode === 'level' || mode === 'list';

/**
 * A missing or empty mode gives 'unset'; a mode this client doesn't know, say 'team', gives
 * 'unknown' instead of failing.
 */
function accessModeOf(mode = ''): ChatSettings['accessMode'] {
  if (isMode(mode)) return mode;
  return mode ? 'unknown' : 'unset';
}

function settingsOf(wire: Settings): ChatSettings {
  return {
    alertDelayMinutes: wire.alertDelayMinutes ?? wire.slackAlertDelayMinutes ?? 0,
    accessMode: accessModeOf(wire.accessMode),
    accessLevelThreshold: wire.accessLevelThreshold ?? 0,
    defaultManagerId: wire.defaultManagerId ?? '',
    updatedAtMs: millisecondsOf(wire.updatedAt),
  };
}

/**
 * An absent field passes, since a patch may name just some of the settings. 2.5 and NaN count as
 * outside.
 */
function isOutside(value: number | undefined, lowest: number, highest: number): boolean {
  return value !== undefined && !(Number.isInteger(value) && value >= lowest && value <= highest);
}

function updateProblem(patch: SettingsPatch): string | null {
  const { accessLevelThreshold, accessMode, alertDelayMinutes } = patch;
  if (isOutside(alertDelayMinutes, MIN_ALERT_DELAY_MINUTES, MAX_ALERT_DELAY_MINUTES)) {
    return `alertDelayMinutes is an integer ${MIN_ALERT_DELAY_MINUTES}–${MAX_ALERT_DELAY_MINUTES}`;
  }
  if (accessMode !== undefined && !isMode(accessMode)) return 'accessMode is "level" or "list"';
  if (isOutside(accessLevelThreshold, 0, MAX_LEVEL_THRESHOLD)) {
    return `accessLevelThreshold is an integer 0–${MAX_LEVEL_THRESHOLD}`;
  }
  // 0 is within the range checked above and passes with 'list'; sent together with 'level' it is
  // refused.
  const admitsEverybody = accessMode === 'level' && accessLevelThreshold === 0;
  return admitsEverybody ? 'accessLevelThreshold is at least 1 in the level mode' : null;
}

export function createSettings(api: ChatApiContext) {
  const decode = (parsed: unknown) => settingsOf(decodeAs(api, SettingsSchema, 'settings')(parsed));
  return {
    getSettings: () => call(api, { method: 'GET', path: '/settings' }, decode),

    async updateSettings(patch: SettingsPatch): Promise<ChatSettings> {
      const problem = updateProblem(patch);
      if (problem) throw new ChatError('VALIDATION_FAILED', problem);
      return call(api, { method: 'PATCH', path: '/settings', body: patch }, decode);
    },
  };
}
