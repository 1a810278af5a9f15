import type { EnumValue } from '#/shared/other/core/EnumValue';

export type { PushMessage } from '#/platform/push';

/** Values of `data.event` that the app acts on. */
export const PushDataEvent = {
  SessionTerminated: 'session_terminated',
} as const;
export type PushDataEvent = EnumValue<typeof PushDataEvent>;
