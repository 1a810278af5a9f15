import { isRecord } from '#/shared/other/core/isRecord';
import { type ApiErrorBody, HttpError } from '../error/HttpError';
import { HttpStatus } from './HttpStatus';

function jsonParse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** The body of a successful answer; of one that isn't JSON, a document for example, the answer. */
export async function httpAnswerParse(response: Response): Promise<unknown> {
  if (!response.headers.get('Content-Type')?.includes('json')) return response;

  const text = await response.text();
  if (text === '') return response;

  const body = jsonParse(text);
  if (body === undefined) throw new HttpError({ tag: 'parse', status: response.status });
  return body;
}

/** Some services send an empty list for no errors, and a single message without its list. */
function errorsRead(errors: unknown): ApiErrorBody['errors'] {
  if (!isRecord(errors)) return undefined;
  return Object.fromEntries(
    Object.entries(errors).map(([field, messages]) => [
      field,
      (Array.isArray(messages) ? messages : [messages]).filter((it) => typeof it === 'string'),
    ]),
  );
}

/**
 * The edge network's own page, which turned the request away. It prints the ray identifier of its
 * header; a page of the exchange behind it, such as a maintenance notice, doesn't.
 */
function blockRayRead(response: Response, text: string): string | undefined {
  const { status, headers } = response;
  if (status !== HttpStatus.Forbidden && status !== HttpStatus.TooManyRequests) return undefined;

  const ray = headers.get('CF-Ray');
  const [rayPrinted] = ray?.split('-') ?? [];
  return ray && rayPrinted && text.includes(rayPrinted) ? ray : undefined;
}

/** What an unsuccessful answer says. */
export async function httpAnswerError(response: Response): Promise<HttpError> {
  const { status } = response;
  const text = await response.text();

  const body = jsonParse(text);
  if (isRecord(body)) {
    return new HttpError({ ...body, errors: errorsRead(body.errors), tag: 'api', status });
  }

  const cfRay = blockRayRead(response, text);
  return new HttpError(cfRay ? { tag: 'cloudflare', cfRay } : { tag: 'parse', status });
}
