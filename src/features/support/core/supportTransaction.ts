/*
 * Turns a transaction into the fields and tags of a support chat, then opens the chat with them.
 * The field ids come from the environment, so they are looked up at each opening.
 */
import type { EnvServices } from '#/shared/env/core/EnvServices';
import { envZendeskTransactionFields } from '#/shared/env/utils/envServices';
import { type SupportChatMetadata, supportChatOpen } from './supportChat';
import type { SupportTransactionType } from './supportEnums';

type Details = Record<'amount' | 'createdAt' | 'currency' | 'merchant' | 'status' | 'type', string>;

/** What a question to support is about. */
export type SupportTransaction = {
  id: string;
  type: SupportTransactionType;
  /** The record that it belongs to. */
  parentId?: string;
  /**
   * Even an empty object counts as details and adds the `tx_details` tag.
   */
  details?: Partial<Details>;
};

/** All eight fields are always there. */
function supportTransactionChatMetadata(
  { details, id, parentId, type }: SupportTransaction,
  ids: EnvServices['zendesk']['transactionFields'],
): SupportChatMetadata {
  // With `id` "7", `type` "deposit" and no details, the id field holds "7", the other seven get
  // the fallback, and the tags are `direct_tx_widget` and `deposit`. The type field is filled from
  // `details.type`, whereas the tag comes from the transaction's own `type`.
  return {
    fields: {
      [ids.amount]: details?.amount ?? '',
      [ids.createdAt]: details?.createdAt ?? '',
      [ids.currency]: details?.currency ?? '',
      [ids.id]: id,
      [ids.merchant]: details?.merchant ?? '',
      [ids.parentId]: parentId ?? '',
      [ids.status]: details?.status ?? '',
      [ids.type]: details?.type ?? '',
    },
    tags: ['direct_tx_widget', type, ...(details ? ['tx_details'] : [])],
  };
}

/** Never rejects. */
export function supportTransactionChatOpen(
  transaction: SupportTransaction,
  vipChatVisible: boolean,
): Promise<void> {
  const metadata = supportTransactionChatMetadata(transaction, envZendeskTransactionFields());
  return supportChatOpen(vipChatVisible, metadata);
}
