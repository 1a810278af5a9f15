import { nameFind } from '#/shared/api/core/answers/names';
import { stateIsDone, stateIsRefusal, stateIsSent } from '#/shared/api/core/answers/states';
import type { EnumValue } from '#/shared/other/core/EnumValue';

export const QUICK_TRANSFER_PIN_LIMIT = 5;

/** As the user sees it. */
export const QuickTransferDirection = { Receive: 'receive', Send: 'send' } as const;
export type QuickTransferDirection = EnumValue<typeof QuickTransferDirection>;

/** A transfer is created, pending from its confirmation on, and then completed or cancelled. */
export const QuickTransferStatus = {
  Cancelled: 'cancelled',
  Completed: 'completed',
  Created: 'created',
  Pending: 'pending',
} as const;
export type QuickTransferStatus = EnumValue<typeof QuickTransferStatus>;

/** An exchange may have words of its own for an end. Nothing for a state that isn't known, or not told. */
export function quickTransferStatusRead(
  told: string | null | undefined,
): QuickTransferStatus | undefined {
  if (stateIsRefusal(told)) return QuickTransferStatus.Cancelled;
  if (stateIsDone(told) || stateIsSent(told)) return QuickTransferStatus.Completed;
  return nameFind(QuickTransferStatus, told);
}

/** Somebody with whom the user exchanges transfers. Colours begin with "#"; times are seconds. */
export type QuickTransferChatRecord = {
  id: string;
  userId: string;
  nickname: string;
  /** The name that the user gave them. */
  chatName?: string | null;
  color: string;
  /** The user has blocked them. */
  isBlocked?: boolean;
  /** It is the account that the user has linked. */
  isLinked?: boolean;
  nicknameChangedAt?: number | null;
  /** Set by the app, from the list that the chat came in. */
  isPinned?: boolean;
};

export type QuickTransferFoundUser = { id: string; nickname: string; color: string };

export type QuickTransferSearchResult = {
  user: QuickTransferFoundUser | null;
  chats: QuickTransferChatRecord[];
};

export type QuickTransferShakeUser = {
  userId: string;
  userName: string;
  chatName?: string | null;
  chatId?: string;
  color: string;
  /** In metres. */
  distance: number;
  /** Set by the app. */
  isSelect?: boolean;
};

export type QuickTransferTransactionRecord = {
  id: string;
  chatId: string;
  amount: string;
  currency: string;
  message?: string | null;
  /** Nicknames. */
  sender?: string;
  receiver: string;
  receiverId: string;
  status?: QuickTransferStatus;
  direction?: QuickTransferDirection;
  createdAt?: number;
};

/** The exchange needn't say who of the two in a chat has sent. */
export function quickTransferIsSent(
  { direction, receiverId }: QuickTransferTransactionRecord,
  chat: Pick<QuickTransferChatRecord, 'userId'> | undefined,
): boolean {
  return direction ? direction === QuickTransferDirection.Send : receiverId === chat?.userId;
}

/** What may be sent in a day and what has been, in the stable coin. */
export type QuickTransferSettings = { limit: number | string; reached: number | string };

/** Where a payment began. */
export type QuickTransferAnalytics = { location: string; product: string };

export type QuickTransferFormParams = {
  userId: string;
  /** The name to show. */
  nickname: string;
  color?: string;
  /** Of the chat, if there is one. */
  id?: string;
  currency?: string;
  amount?: string;
  analytics?: QuickTransferAnalytics;
};

/** It has neither arrived nor been taken back. */
export function quickTransferIsOpen({ status }: { status?: QuickTransferStatus }): boolean {
  return status === QuickTransferStatus.Created || status === QuickTransferStatus.Pending;
}

/** The steps of the main screen's tour, in their order. */
export const QuickTransferOnboardingStep = {
  Shake2Send: 0,
  PersonalProfile: 1,
  ChatManagement: 2,
} as const;
