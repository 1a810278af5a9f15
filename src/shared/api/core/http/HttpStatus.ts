/** The statuses that the app acts on. */
export const HttpStatus = {
  NotModified: 304,
  Unauthorized: 401,
  Forbidden: 403,
  NotFound: 404,
  TooManyRequests: 429,
  ServiceUnavailable: 503,
  GatewayTimeout: 504,
} as const;
