import { ChatError } from '../base/ChatError';
import { idPathSegment } from '../base/ids';
import { FileUrlResponseSchema, UploadResponseSchema } from '../wire/chat_pb';
import type { Surface } from '../wire/vocabulary';
import { type ChatApiContext, call, decodeAs, withoutTrailingSlashes } from './call';
import { readRecord } from './decoding';

const SIGNED_FILE_PATH_PREFIX = '/chat/files/';

/** Segments that a browser or a server reads as a way out of the prefix. */
const SIGNED_FILE_BAD_SEGMENT = /^(\.|%2e){1,2}$|%2f|%5c/i;

function attachmentUrl(baseUrl: string, surface: Surface, attachmentId: string): string {
  const id = idPathSegment(attachmentId);
  return `${withoutTrailingSlashes(baseUrl)}/api/${surface}/v1/attachments/${id}`;
}

/** The address will be opened: it must be a file of the service, in the scheme of `baseUrl`. */
export function isSignedFileUrl(url: string, baseUrl: string): boolean {
  const prefix = baseUrl.startsWith('http://') ? 'http://' : 'https://';
  if (!url.startsWith(prefix) || /[\\\s\p{Cc}]/u.test(url)) return false;
  const path = /^[^/?#]+(\/[^?#]*)/.exec(url.slice(prefix.length))?.[1];
  if (!path?.startsWith(SIGNED_FILE_PATH_PREFIX)) return false;
  return !path.split('/').some((segment) => SIGNED_FILE_BAD_SEGMENT.test(segment));
}

/** An address that a browser can open. Cookies travel by themselves; a bearer token doesn't. */
export async function createAttachmentUrl(api: ChatApiContext, attachmentId: string) {
  if (api.auth.kind !== 'bearer') {
    return attachmentUrl(api.baseUrl, api.contract.surface, attachmentId);
  }
  const { url } = await call(
    api,
    { method: 'POST', path: `/attachments/${idPathSegment(attachmentId)}/url` },
    decodeAs(api, FileUrlResponseSchema, 'file address'),
  );
  if (isSignedFileUrl(url, api.baseUrl)) return url;
  throw new ChatError('DECODE_FAILED', 'the answer was not a signed file address');
}

/** For the uploader that an application gives to its client. */
export function decodeUploadAttachmentResponse(body: string, conversationId: string | null) {
  const context = conversationId === null ? {} : { conversationId };
  const step = <Result>(read: () => Result, message: string): Result => {
    try {
      return read();
    } catch (cause) {
      throw new ChatError('DECODE_FAILED', message, { ...context, cause });
    }
  };
  const json: unknown = step(() => JSON.parse(body), 'upload response was not JSON');
  const { attachment } = step(
    () => readRecord(UploadResponseSchema, json),
    'upload response did not match the schema',
  );
  if (attachment?.id) return { attachmentId: attachment.id };
  throw new ChatError('DECODE_FAILED', 'upload response carried no attachment id', context);
}
