// Messaging with support. The service's own page holds the conversations; a user's JWT lives in that
// page's memory alone, and goes with it.

import { siteStorage } from './siteStorage';
import { SupportFrame } from './supportFrame';
import { supportPushTapHandlerSet } from './supportPush';

/** Colours by their use, as 32-bit ARGB numbers. */
export type SupportChatColors = Record<string, number>;

type ChatConfig = {
  url: string;
  /** What a screen reader calls the chat. */
  title: string;
  channelKey: string;
  colorsDark: SupportChatColors;
  colorsLight: SupportChatColors;
  themeType: 'dark' | 'light';
};

type Metadata = { fields: Record<string, string>; tags: string[] };

let chat: { frame: SupportFrame; channelKey: string } | undefined;
let metadata: Metadata | undefined;
let authHandler: (() => Promise<string>) | null = null;

const deviceKeyOf = (channelKey: string) => `support/device/${channelKey}`;

/** What the service knows this phone by, and so a visitor's conversations. */
function deviceIdGet(channelKey: string): string {
  const id =
    siteStorage.get(deviceKeyOf(channelKey)) ??
    crypto.getRandomValues(new Uint32Array(4)).join('-');
  siteStorage.set(deviceKeyOf(channelKey), id);
  return id;
}

function frameGet(): SupportFrame {
  if (!chat) throw new Error('The support chat is not initialised');
  return chat.frame;
}

async function conversationShow(content: object): Promise<void> {
  const frame = frameGet();
  frame.show();
  try {
    await frame.ask('open', content);
  } catch (error) {
    frame.hide();
    throw error;
  }
}

export const SupportModule = {
  async chatInitialize({ url, title, ...config }: ChatConfig): Promise<void> {
    const { channelKey, themeType } = config;
    const frame = new SupportFrame({
      url,
      title,
      colorScheme: themeType,
      onTokenExpired: async () => {
        frame.tell('token', { jwt: await authHandler?.().catch(() => undefined) });
      },
    });
    chat = { frame, channelKey };
    await frame.loaded;
    const { lang: locale } = document.documentElement;
    await frame.ask('initialize', { ...config, deviceId: deviceIdGet(channelKey), locale });
  },

  chatReset(): void {
    chat?.frame.remove();
    chat = undefined;
    metadata = undefined;
  },

  chatLogIn: async (jwt: string): Promise<void> => frameGet().ask('logIn', { jwt }),

  chatLogOut: async (): Promise<void> => frameGet().ask('logOut'),

  chatClearStorage(): void {
    if (chat) siteStorage.remove(deviceKeyOf(chat.channelKey));
  },

  /** With metadata a conversation of its own begins; without, the last one goes on. */
  chatOpen(hasMetadata: boolean): Promise<void> {
    const content = hasMetadata ? { metadata } : {};
    metadata = undefined;
    return conversationShow(content);
  },

  chatOpenConversation: (conversationId: string) => conversationShow({ conversationId }),

  chatIsPresented: (): boolean => chat?.frame.isShown ?? false,

  chatDismiss: async (): Promise<void> => chat?.frame.hide(),

  chatRestore: async (): Promise<void> => frameGet().show(),

  /** The handler is asked whenever the service wants a new JWT. */
  chatSetAuthHandler(handler: (() => Promise<string>) | null): void {
    authHandler = handler;
  },

  chatSetPushToken: (pushToken: string): void => chat?.frame.tell('pushToken', { pushToken }),

  chatSetPushTapHandler: supportPushTapHandlerSet,

  chatSetConversationMetadata(fields: Metadata['fields'], tags: string[]): void {
    metadata = { fields, tags };
  },

  chatClearConversationMetadata(): void {
    metadata = undefined;
  },
};
