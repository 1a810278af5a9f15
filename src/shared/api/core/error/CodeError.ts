function capitalOnly(text: string): string {
  return text.replace(/[^A-Z]/g, '');
}

/** Base of errors that screens show as a short code beside a message. */
export class CodeError extends Error {
  readonly code: number;

  constructor(code: number, reason: unknown = 'Something went wrong') {
    super(typeof reason === 'string' ? reason : reason instanceof Error ? reason.message : '');
    this.name = 'CodeError';
    this.code = code;
  }

  /** For example "CE-3". */
  fmtCode(): string {
    return `${this.fmtName()}-${this.code}`;
  }

  fmtName(): string {
    return capitalOnly(this.name);
  }
}
