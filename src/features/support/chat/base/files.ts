/*
 * Decides which files may be attached, going by the name's extension and the stated size; contents
 * are never read. One table gives the MIME type, kind and category, and the category gives the
 * limit. A refusal travels as a ChatError whose details carry the accepted extensions or the
 * limit, and `attachmentRejectionOf` turns such an error back into a reason.
 */
import type { ChatEvent } from '../wire/chat_pb';
import { ChatError, type ChatErrorContext } from './ChatError';

const MEGABYTE = 1024 * 1024;

export const ATTACHMENT_LIMITS: ReadonlyMap<string, number> = new Map([
  ['image', 10 * MEGABYTE],
  ['document', 15 * MEGABYTE],
]);

/** Assumed when the server refuses a size without naming a category. */
const DEFAULT_ATTACHMENT_CATEGORY = 'document';

const OFFICE = 'application/vnd.openxmlformats-officedocument';

/**
 * Every category used here needs an entry in `ATTACHMENT_LIMITS`. The lookup asserts that there is
 * one, and comparing a size with a missing limit would be false and let any size through.
 */
export const FILE_TYPES = [
  { extensions: ['.png'], mime: 'image/png', kind: 'image', category: 'image' },
  { extensions: ['.jpg', '.jpeg'], mime: 'image/jpeg', kind: 'image', category: 'image' },
  { extensions: ['.webp'], mime: 'image/webp', kind: 'image', category: 'image' },
  { extensions: ['.pdf'], mime: 'application/pdf', kind: 'pdf', category: 'document' },
  { extensions: ['.txt'], mime: 'text/plain', kind: 'text', category: 'document' },
  { extensions: ['.csv'], mime: 'text/csv', kind: 'sheet', category: 'document' },
  {
    extensions: ['.xlsx'],
    mime: `${OFFICE}.spreadsheetml.sheet`,
    kind: 'sheet',
    category: 'document',
  },
  {
    extensions: ['.docx'],
    mime: `${OFFICE}.wordprocessingml.document`,
    kind: 'text',
    category: 'document',
  },
];

/** A file of the application's. The library reads its name and size, the uploader the rest. */
export type FileHandle = { name: string; sizeBytes?: number };

export type OutgoingFile = {
  name: string;
  sizeBytes: number;
  mime: string;
  kind: string;
  category: string;
};

type AttachmentRejection =
  { reason: 'type' } | { reason: 'size'; category: string; limitBytes: number };

function typeOfName(name: string) {
  const dot = name.lastIndexOf('.');
  // The dot must not come first: "Photo.JPG" gives ".jpg", but a file named just ".pdf" counts as
  // having no extension.
  const extension = dot > 0 ? name.slice(dot).toLowerCase() : '';
  return FILE_TYPES.find(({ extensions }) => extensions.includes(extension));
}

export function fileKindOf(mime: string): string {
  return FILE_TYPES.find((type) => type.mime === mime)?.kind ?? 'unknown';
}

function checkAttachment(file: { name: string; size: number }): AttachmentRejection | null {
  const category = typeOfName(file.name)?.category;
  if (!category) return { reason: 'type' };
  const limitBytes = ATTACHMENT_LIMITS.get(category)!;
  // The limit itself is allowed: an image of 10,485,760 bytes passes, and one byte more is
  // refused.
  return file.size > limitBytes ? { reason: 'size', category, limitBytes } : null;
}

export function outgoingFileOf(handle: FileHandle, context: ChatErrorContext): OutgoingFile {
  // An unknown size counts as 0, so such a file is checked by its type only.
  const { name, sizeBytes = 0 } = handle;
  const rejection = checkAttachment({ name, size: sizeBytes });
  if (rejection) throw attachmentRejectionError(rejection, context);
  // The assertion holds because `checkAttachment` has already refused names without a known type.
  const { mime, kind, category } = typeOfName(name)!;
  return { name, sizeBytes, mime, kind, category };
}

function attachmentRejectionError(
  rejection: AttachmentRejection,
  context: ChatErrorContext,
): ChatError {
  if (rejection.reason === 'type') {
    const accepted = FILE_TYPES.flatMap(({ extensions }) => extensions).join(',');
    const message = 'this file type is not accepted';
    // `details` comes after the spread, so it replaces any details the caller's context had.
    return new ChatError('UNSUPPORTED_MEDIA_TYPE', message, { ...context, details: { accepted } });
  }
  const { category, limitBytes } = rejection;
  const details = { category, max_bytes: String(limitBytes) };
  const message = `${category} files are limited to ${limitBytes} bytes`;
  return new ChatError('PAYLOAD_TOO_LARGE', message, { ...context, details });
}

// Not used yet: for composers that send files and say why one was refused.
/** A refusal made here and one sent by the server read back alike. */
export function attachmentRejectionOf({ code, context }: ChatError): AttachmentRejection | null {
  if (code === 'UNSUPPORTED_MEDIA_TYPE') return { reason: 'type' };
  const category = context.details?.category || DEFAULT_ATTACHMENT_CATEGORY;
  const ownLimit = ATTACHMENT_LIMITS.get(category);
  // Other codes, and categories without a limit of their own, can't be explained as a size
  // refusal.
  if (code !== 'PAYLOAD_TOO_LARGE' || ownLimit === undefined) return null;
  // A `max_bytes` of "2097152" is taken as the limit. A missing one gives NaN, and that, like zero
  // or a negative number, falls back to the local limit.
  const named = Number(context.details?.max_bytes);
  const limitBytes = Number.isFinite(named) && named > 0 ? named : ownLimit;
  return { reason: 'size', category, limitBytes };
}

/** A proxy that refuses a large request names no category: it is then the file's own. */
export function ceilingAsFileCap(error: ChatError, { category }: OutgoingFile): ChatError {
  const { code, message, context } = error;
  // A category that was already named wins, and the same error object is returned.
  if (code !== 'PAYLOAD_TOO_LARGE' || context.details?.category) return error;
  // The copy keeps the context, including its cause and any other details; `retryable` takes its
  // default, false.
  return new ChatError(code, message, { ...context, details: { ...context.details, category } });
}

// Not used yet: for messages that show their images.
export function imageDimensionsOf({ payload }: ChatEvent) {
  if (payload.case !== 'file' || fileKindOf(payload.value.mime) !== 'image') return null;
  const { width, height } = payload.value;
  // Both sides must be at least 1, so 0 × 0 or 800 × 0 gives null and no layout is computed from
  // it.
  return width >= 1 && height >= 1 ? { width, height } : null;
}
