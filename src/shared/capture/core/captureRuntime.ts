import { contextRun } from '#/platform/asyncContext';

export type CaptureParams = Record<string, unknown>;

export type CaptureEventRecord = { name: string; params: CaptureParams | null };

/** `time` is in milliseconds since the epoch. */
export type CaptureLogLine = { tag: string; message: string; time: number };

/** Where captured things go. Installed once at start; until then every capture throws. */
export type CaptureRuntime = {
  onEvent: (record: CaptureEventRecord) => void;
  /** Gives the report's identifier. */
  onException: (error: unknown, extra?: CaptureParams) => string;
  onLog: (line: CaptureLogLine) => void;
};

let installed: CaptureRuntime | null = null;
let early: unknown[] = [];

export function captureInit(runtime: CaptureRuntime): void {
  installed = runtime;
  for (const error of early) captureException(error);
  early = [];
}

function captureRuntime(): CaptureRuntime {
  if (!installed) throw new Error('Tried to use capture runtime before initialization');
  return installed;
}

/** Whatever is watched goes on as if it weren't, also when the watching fails. Its notes are nobody's action. */
function shielded<Result>(work: () => Result, otherwise: Result): Result {
  try {
    return contextRun(undefined, work);
  } catch {
    return otherwise;
  }
}

/** Sends a product event; names read "mobile_<area>_<object>_<action>". */
export function captureEvent(name: string, params?: CaptureParams): void {
  const { onEvent } = captureRuntime();
  shielded(() => onEvent({ name, params: params ?? null }), undefined);
}

/** Reports an error and gives the report's identifier. */
export function captureException(error: unknown, extra?: CaptureParams): string {
  const { onException } = captureRuntime();
  return shielded(() => onException(errorFromText(error), extra), '');
}

/** For what runs beside the start, perhaps before the runtime is installed: the report waits for it. */
export function captureExceptionAtStart(error: unknown): void {
  if (installed) captureException(error);
  else early.push(error);
}

/** For a state that must not occur: reports it, then throws it. */
export function captureUnreachable(error: unknown, extra?: CaptureParams): never {
  const reported = errorFromText(error);
  captureException(reported, extra);
  throw reported;
}

export function captureLog(tag: string, message: string): void {
  const { onLog } = captureRuntime();
  shielded(() => onLog({ tag, message, time: Date.now() }), undefined);
}

function errorFromText(error: unknown): unknown {
  return typeof error === 'string' ? new Error(error) : error;
}
