/** What an error answer says besides its status. */
type ErrorBody = {
  code?: number | string;
  message?: string;
  errors?: Record<string, string[]>;
  notification?: { message: string };
  /** As Google's services say it. */
  error?: { code: number; message: string };
};

/** A refusal that reaches the caller as an error answer. */
export class ExchangeError extends Error {
  constructor(
    readonly status: number,
    readonly body: ErrorBody,
  ) {
    super(body.message ?? Object.values(body.errors ?? {})[0]?.[0] ?? `Refused with ${status}`);
  }
}

/** Refuses the running request: `fail(404, 'Plan not found')`. */
export function fail(status: number, message: string, more: ErrorBody = {}): never {
  throw new ExchangeError(status, { message, ...more });
}

/** Refuses the running request because of one field of its body, where the app shows the message. */
export function failField(field: string, message: string, status = 422): never {
  throw new ExchangeError(status, { errors: { [field]: [message] } });
}
