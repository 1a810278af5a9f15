/*
 * Takes uploads from both sides and hands files out in two ways. `download` serves a caller who
 * sends a token, while `/chat/files/:id` stands outside `endpointsOf` and relies on the signature
 * in its query instead. The url endpoint links the two: it looks the file up for the calling
 * party, then signs an address that opens without an authorization header.
 */
import type { FastifyReply } from 'fastify';
import { ATTACHMENT_LIMITS } from '#/features/support/chat/base/files';
import { FileUrlResponseSchema, UploadResponseSchema } from '#/features/support/chat/wire/chat_pb';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { type Attachment, Attachments } from './Attachments';
import { Chat } from './Chat';
import { SIDES } from './Conversation';
import { endpointsOf } from './endpoints';
import { chatFail } from './refusal';

/** What goes beyond is cut off; one byte too many is enough to refuse the file. */
const fileSize = Math.max(...ATTACHMENT_LIMITS.values()) + 1;

/**
 * Percent-encoding carries names beyond ASCII through the header: "é.csv" is sent as "%C3%A9.csv".
 * `nosniff` holds the browser to the stated type, which matters because the file is shown inline.
 */
function fileSend(reply: FastifyReply, { content, filename, mime }: Attachment) {
  return reply
    .type(mime)
    .header('content-disposition', `inline; filename*=UTF-8''${encodeURIComponent(filename)}`)
    .header('x-content-type-options', 'nosniff')
    .header('cache-control', 'private, no-store')
    .send(content);
}

export function chatFileRoutes(routes: Routes, exchange: Exchange) {
  const attachments = exchange.product(Attachments);

  routes.get('/chat/files/:id', ({ params, query, reply }) =>
    fileSend(reply, attachments.getSigned(params.id, query.signature)),
  );

  for (const side of SIDES) {
    const { download, post } = endpointsOf(routes, exchange, side);

    /** Without `conversation_id`, the file is for a conversation's first message. */
    post('/attachments', UploadResponseSchema, async ({ party, query, request }) => {
      // An empty `conversation_id` counts as none. A given one is looked up before the file is
      // read, so a refused caller's content is not buffered.
      const id = query.conversation_id;
      const conversation = id ? exchange.product(Chat).get(party, id) : null;
      const file =
        (await request.file({ limits: { fileSize }, throwFileSizeLimit: false })) ??
        chatFail('VALIDATION_FAILED', 'There is no file');
      const content = await file.toBuffer();
      return {
        attachment: { id: attachments.add(party, conversation, file.filename, content).id },
      };
    });

    post('/attachments/:id/url', FileUrlResponseSchema, ({ id, origin, party }) => {
      const signature = attachments.signatureMake(attachments.get(party, id));
      return { url: `${origin}/chat/files/${id}?signature=${signature}` };
    });

    download('/attachments/:id', ({ id, party, reply }) =>
      fileSend(reply, attachments.get(party, id)),
    );
  }
}
