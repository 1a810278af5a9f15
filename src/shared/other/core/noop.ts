/** Takes anything and does nothing; also swallows a rejection that needs no handling. */
export function noop(..._args: unknown[]): void {}
