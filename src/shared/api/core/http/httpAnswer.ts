import { answerIsEmpty } from '#/platform/networkFetch';
import { isRecord } from '#/shared/other/core/isRecord';
import { jsonParse } from '../answers/jsonParse';
import { type ApiErrorBody, HttpError } from '../error/HttpError';
import { HttpStatus } from './HttpStatus';
import type { HttpRequest } from './httpRequest';

function bodyRead(text: string, path?: string): unknown {
  try {
    return jsonParse(text, path);
  } catch {
    return undefined;
  }
}

/**
 * The body of a successful answer; of a document, where one was asked for, the answer itself. An action
 * needn't have a body. Whatever else comes isn't from the exchange, though its status may say that all is
 * well: then nobody knows what became of the request.
 */
export async function httpAnswerParse(
  response: Response,
  { headers: asked, method, url }: Pick<HttpRequest, 'headers' | 'method' | 'url'>,
): Promise<unknown> {
  const { headers, status } = response;
  const type = headers.get('Content-Type');
  const isJson = !type || type.includes('json') || answerIsEmpty(response);
  const isDocumentAsked = asked?.Accept?.split(',').some((each) => !each.includes('json'));
  if (!isJson && isDocumentAsked) return response;

  const text = isJson ? await response.text() : undefined;
  if (text === '' && method !== 'GET') return undefined;

  const body = text ? bodyRead(text, url.path) : undefined;
  if (body === undefined) throw new HttpError({ tag: 'parse', status });
  return body;
}

/** Some services send an empty list for no errors, and a single message without its list. */
export function errorsRead(errors: unknown): ApiErrorBody['errors'] {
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

  const body = bodyRead(text);
  if (isRecord(body)) {
    return new HttpError({ ...body, errors: errorsRead(body.errors), tag: 'api', status });
  }

  const cfRay = blockRayRead(response, text);
  return new HttpError(cfRay ? { tag: 'cloudflare', cfRay } : { tag: 'parse', status });
}
