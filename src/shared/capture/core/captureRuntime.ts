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

export function captureInit(runtime: CaptureRuntime): void {
  installed = runtime;
}

function captureRuntime(): CaptureRuntime {
  if (!installed) throw new Error('Tried to use capture runtime before initialization');
  return installed;
}

/** Sends a product event; names read "mobile_<area>_<object>_<action>". */
export function captureEvent(name: string, params?: CaptureParams): void {
  captureRuntime().onEvent({ name, params: params ?? null });
}

/** Reports an error and gives the report's identifier. */
export function captureException(error: unknown, extra?: CaptureParams): string {
  return captureRuntime().onException(errorFromText(error), extra);
}

/** For a state that must not occur: reports it, then throws it. */
export function captureUnreachable(error: unknown, extra?: CaptureParams): never {
  const reported = errorFromText(error);
  captureException(reported, extra);
  throw reported;
}

export function captureLog(tag: string, message: string): void {
  captureRuntime().onLog({ tag, message, time: Date.now() });
}

function errorFromText(error: unknown): unknown {
  return typeof error === 'string' ? new Error(error) : error;
}
