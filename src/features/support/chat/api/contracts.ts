/*
 * Pairs each surface with its own schemas for the answers about one conversation, the list and the
 * catch-up. Shared calls decode through `api.contract` and so needn't ask which surface they
 * serve.
 */
import {
  AdminConversationListSchema,
  AdminConversationResponseSchema,
  AdminSyncResponseSchema,
  UserConversationListSchema,
  UserConversationResponseSchema,
  UserSyncResponseSchema,
} from '../wire/chat_pb';

export const USER_CONTRACT = {
  surface: 'user',
  conversation: UserConversationResponseSchema,
  conversationList: UserConversationListSchema,
  sync: UserSyncResponseSchema,
} as const;

export const ADMIN_CONTRACT = {
  surface: 'admin',
  conversation: AdminConversationResponseSchema,
  conversationList: AdminConversationListSchema,
  sync: AdminSyncResponseSchema,
} as const;

/** The schemas of the answers in which the two surfaces differ. */
export type SurfaceContract = typeof USER_CONTRACT | typeof ADMIN_CONTRACT;
