// The one way to the support chat. Opens and logouts run one after another; the lock acts at once.
import { pinLockStore } from '#/features/security/core/pin/pinLock';
import { supportChatLockState as lock } from '#/features/security/core/supportChatLock';
import { ChunkMissingError } from '#/platform/ChunkMissingError';
import { SupportModule } from '#/platform/SupportModule';
import { actionStep } from '#/shared/action/actionStep';
import { apiErrorShowToast } from '#/shared/api/core/error/apiErrorShowToast';
import { HttpError } from '#/shared/api/core/error/HttpError';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { ModalClosedError, toastErrorShow } from '#/shared/designSystem';
import { envZendeskChatKey, envZendeskChatVipKey } from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { supportInfoQuery } from './api/support';
import {
  supportChatChannelEnter,
  supportChatIsReady,
  supportChatUserLeave,
} from './supportChatChannel';
import { supportChatStore } from './supportChatStore';

/** What the agent sees beside the conversation: ticket fields by their id, and tags. */
export type SupportChatMetadata = { fields: Record<string, string>; tags: string[] };

/** What a tapped push wants to show. */
type SupportChatTarget = { conversationId?: string };

type Showing = SupportChatTarget & { hasMetadata?: boolean };

let queueTail: Promise<void> = Promise.resolve();
/** Opens that are queued or running. */
let presentCount = 0;
let restoreOnResume = false;
let heldTarget: Showing | null = null;

function supportChatEnqueue(task: () => Promise<void>): Promise<void> {
  const running = queueTail.then(task);
  queueTail = running.catch(noop);
  return running;
}

function failureShow(error: unknown): void {
  if (error instanceof ModalClosedError) return;
  const isBlocked = error instanceof HttpError && error.tag === 'cloudflare';
  if (apiErrorShowToast(error) || isBlocked) return;
  const text =
    error instanceof ChunkMissingError
      ? t('global.siteBlocked', { site: 'zdassets.com' })
      : t('global.checkConnection');
  toastErrorShow(text, { title: t('support.chat.failed') });
}

async function show(target: Showing): Promise<void> {
  if (lock.isLocked) heldTarget = target;
  else if (target.conversationId) await SupportModule.chatOpenConversation(target.conversationId);
  else await SupportModule.chatOpen(target.hasMetadata ?? false);
}

/** Whether this installation has a support chat at all. */
export function supportChatIsAvailable(): boolean {
  return envZendeskChatKey() !== '';
}

/** Tells the user of a failure, then rejects. Does nothing while another open is under way. */
export async function supportChatPresent(
  channelKey: string,
  metadata: SupportChatMetadata | null = null,
  target?: SupportChatTarget,
): Promise<void> {
  if (presentCount > 0 && !target) return;
  presentCount += 1;
  restoreOnResume = false;
  // The user has pressed something, so the app is open, unless it locked while the key was asked for.
  if (!target && !pinLockStore.getState().isLocked) {
    lock.isLocked = false;
    heldTarget = null;
  }
  await supportChatEnqueue(async () => {
    try {
      const isReady = target !== undefined && supportChatIsReady(channelKey);
      if (!isReady) await actionStep(supportChatChannelEnter(channelKey));
      if (metadata && !isReady) {
        SupportModule.chatSetConversationMetadata(metadata.fields, metadata.tags);
      } else {
        SupportModule.chatClearConversationMetadata();
      }
      await show(target ?? { hasMetadata: metadata !== null });
    } catch (error) {
      failureShow(error);
      throw error;
    } finally {
      presentCount -= 1;
    }
  });
}

/** The VIP channel for a user with a VIP manager; the regular one also when that isn't known. */
export async function supportChatChannelKeyResolve(): Promise<string> {
  const info = isLoggedIn()
    ? await actionStep(queryEnsure(supportInfoQuery()).catch(noop))
    : undefined;
  return (info?.vipManager ? envZendeskChatVipKey() : null) ?? envZendeskChatKey();
}

/** For an action; it tells of its own failure. Who has the VIP chat reaches their manager there. */
export async function supportChatOpen(
  vipChatVisible: boolean,
  metadata: SupportChatMetadata | null = null,
): Promise<void> {
  const channelKey = vipChatVisible ? envZendeskChatKey() : await supportChatChannelKeyResolve();
  await supportChatPresent(channelKey, metadata).catch(noop);
}

export function supportChatOpenFromPush(conversationId: string): void {
  const channelKey = supportChatStore.getState().channelKey ?? envZendeskChatKey();
  supportChatPresent(channelKey, null, isLoggedIn() ? { conversationId } : {}).catch(noop);
}

export function supportChatLogout(): Promise<void> {
  restoreOnResume = false;
  lock.isLocked = false;
  heldTarget = null;
  return supportChatEnqueue(supportChatUserLeave);
}

lock.chat = {
  async suspend() {
    if (!SupportModule.chatIsPresented()) return;
    await SupportModule.chatDismiss();
    restoreOnResume = true;
  },

  async resume() {
    const target = heldTarget;
    if (target) {
      heldTarget = null;
      await supportChatEnqueue(() => show(target)).catch(failureShow);
    } else if (restoreOnResume) {
      restoreOnResume = false;
      if (isLoggedIn()) await SupportModule.chatRestore().catch(failureShow);
    }
  },
};
