/*
 * Assembles the staff's client: the shared builder gets the admin contract, conversation creator
 * and search, and the staff tools are spread over the members it returns. They work on the same
 * context and API object as those members. A later spread wins where two share a name, so the
 * order counts.
 */
import { ADMIN_CONTRACT } from './api/contracts';
import { createAdminConversation } from './api/messages';
import { adminSearch } from './api/search';
import { ChatError } from './base/ChatError';
import type { ChatClientOptions } from './ChatContext';
import { createBase } from './createBase';
import { createAssignments, createClientDirectory, createPilotClients } from './staff/clients';
import { createNotes } from './staff/notes';
import { createSettings } from './staff/settings';

/** A manager's client: what a customer's can do, for every customer, and the staff's tools. */
export function createAdminChatClient(options: ChatClientOptions) {
  const { services, members } = createBase(options, {
    contract: ADMIN_CONTRACT,
    createConversation: createAdminConversation,
    search: adminSearch,
  });
  const { api, context, drafts } = services;
  return {
    ...members,
    surface: 'admin' as const,
    createDraft(userActorId: string): string {
      // An empty id throws before `drafts` is touched, so no draft is made without a user.
      if (userActorId) return drafts.create(userActorId);
      throw new ChatError('VALIDATION_FAILED', 'an admin draft needs the user it is for');
    },
    ...createNotes(context, services),
    ...createClientDirectory(context, api),
    ...createAssignments(api),
    ...createPilotClients(api),
    ...createSettings(api),
  };
}
