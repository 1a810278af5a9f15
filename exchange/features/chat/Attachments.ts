import { randomUUID } from 'node:crypto';
import { extname } from 'node:path';
import { ATTACHMENT_LIMITS, FILE_TYPES } from '#/features/support/chat/base/files';
import type { Exchange } from '../../engine/Exchange';
import { SignedTokens } from '../../engine/signedTokens';
import type { Conversation, Party } from './Conversation';
import { chatFail } from './refusal';

/** In seconds. */
const ADDRESS_LIFETIME = 300;

export type Attachment = {
  id: string;
  filename: string;
  mime: string;
  content: Buffer;
  uploader: Party;
  /** Null for a file that was uploaded before there was a conversation. */
  conversation: Conversation | null;
  isSent: boolean;
};

function isSame(a: Party, b: Party): boolean {
  return a.side === b.side && a.id === b.id;
}

/** The files of messages. */
export class Attachments {
  private readonly byId = new Map<string, Attachment>();
  private readonly signatures: SignedTokens;

  constructor({ clock }: Exchange) {
    this.signatures = new SignedTokens(clock);
  }

  /** The type follows the name, never what the uploader claims. */
  add(uploader: Party, conversation: Conversation | null, filename: string, content: Buffer) {
    const extension = extname(filename).toLowerCase();
    const { mime, category } =
      FILE_TYPES.find(({ extensions }) => extensions.includes(extension)) ??
      chatFail('UNSUPPORTED_MEDIA_TYPE', 'This file type is not accepted');
    const limit = ATTACHMENT_LIMITS.get(category)!;
    if (content.length > limit) {
      chatFail('PAYLOAD_TOO_LARGE', 'The file is too large', { category, max_bytes: `${limit}` });
    }
    const id = randomUUID();
    const attachment = { id, filename, mime, content, uploader, conversation, isSent: false };
    this.byId.set(id, attachment);
    return attachment;
  }

  /** An upload goes into a message of its uploader's, in the conversation that it was meant for. */
  claim(by: Party, conversation: Conversation, id: string): Attachment {
    const file = this.byId.get(id);
    if (
      !file ||
      !isSame(file.uploader, by) ||
      (file.conversation ?? conversation) !== conversation
    ) {
      chatFail('NOT_FOUND', 'No such attachment');
    }
    return Object.assign(file, { conversation, isSent: true });
  }

  get(reader: Party, id: string): Attachment {
    const file = this.byId.get(id);
    const isReader = reader.side === 'staff' || file?.conversation?.userId === reader.id;
    const isShown = file && (isSame(file.uploader, reader) || (file.isSent && isReader));
    return isShown ? file : chatFail('NOT_FOUND', 'No such attachment');
  }

  /** Lets whoever has it fetch one file, for a few minutes. */
  signatureMake({ id }: Attachment): string {
    return this.signatures.make({ id }, ADDRESS_LIFETIME);
  }

  getSigned(id: string, signature: unknown): Attachment {
    if (this.signatures.read(signature)?.id !== id) chatFail('FORBIDDEN', 'This link has expired');
    return this.byId.get(id)!;
  }
}
