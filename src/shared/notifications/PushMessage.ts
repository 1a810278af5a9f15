export type { PushMessage } from '#/platform/push';

/** Values of `data.event` that the app acts on. */
export enum PushDataEvent {
  SessionTerminated = 'session_terminated',
}
