// Messaging with support. The service's widget holds the conversations, and a user's JWT.
import { SupportFrame, type SupportFrameConfig } from './SupportFrame';
import { supportPushTapHandlerSet } from './supportPush';

/** Colours by their use, as 32-bit ARGB numbers. */
export type SupportChatColors = Record<string, number>;

type ChatConfig = Omit<SupportFrameConfig, 'colorScheme'> & {
  colorsDark: SupportChatColors;
  colorsLight: SupportChatColors;
  themeType: 'dark' | 'light';
};

type Metadata = { fields: Record<string, string>; tags: string[] };

/** The widget's names for the app's languages, where they differ. */
const LOCALES: Record<string, string> = { zh: 'zh-cn' };
/** What the widget doesn't answer by then it has done: it may only tell of failures. */
const ANSWER_MOST = 5000;

let chat: SupportFrame | undefined;
let metadata: Metadata | undefined;
let authHandler: (() => Promise<string>) | null = null;

function chatGet(): SupportFrame {
  if (!chat) throw new Error('The support chat is not initialised');
  return chat;
}

const colorWrite = (argb: number) => `#${(argb & 0xffffff).toString(16).padStart(6, '0')}`;

export const SupportModule = {
  async chatInitialize({ colorsDark, colorsLight, themeType, ...config }: ChatConfig) {
    chat = new SupportFrame({ ...config, colorScheme: themeType });
    await chat.loaded;
    const { lang } = document.documentElement;
    chat.tell('messenger:set', 'locale', LOCALES[lang] ?? lang);
    const colors = Object.entries(themeType === 'dark' ? colorsDark : colorsLight);
    const theme = Object.fromEntries(colors.map(([use, argb]) => [use, colorWrite(argb)]));
    chat.tell('messenger:set', 'customization', { theme });
  },

  chatReset(): void {
    chat?.remove();
    chat = undefined;
    metadata = undefined;
  },

  chatLogIn: (jwt: string): Promise<void> =>
    new Promise((resolve, reject) => {
      let first: string | undefined = jwt;
      // Asked again whenever a JWT has expired. An empty one is refused like any other.
      const jwtGive = async (give: (jwt: string) => void) => {
        const known = first;
        first = undefined;
        give(known ?? (await authHandler?.().catch(() => '')) ?? '');
      };
      chatGet().tell('messenger', 'loginUser', jwtGive, (error?: unknown) => {
        if (error) reject(new Error('The support chat refused the sign-in', { cause: error }));
        else resolve();
      });
      setTimeout(resolve, ANSWER_MOST);
    }),

  chatLogOut: async (): Promise<void> => chatGet().tell('messenger', 'logoutUser'),

  /** The next visitor may see nothing of it, so it ends before the widget leaves. */
  chatClearStorage: (): Promise<void> =>
    new Promise((resolve) => {
      chatGet().tell('messenger', 'resetWidget', resolve);
      setTimeout(resolve, ANSWER_MOST);
    }),

  /** With metadata a conversation of its own begins; without, the last one goes on. */
  async chatOpen(hasMetadata: boolean): Promise<void> {
    if (hasMetadata && metadata) {
      const { fields, tags } = metadata;
      // A field without an id is one that the service doesn't have.
      const list = Object.entries(fields).flatMap(([id, value]) => (id ? { id, value } : []));
      chatGet().tell('messenger:set', 'conversationFields', list);
      chatGet().tell('messenger:set', 'conversationTags', tags);
      chatGet().tell('messenger', 'newConversation');
    }
    metadata = undefined;
    await chatGet().open('messenger', 'open');
  },

  async chatOpenConversation(conversationId: string): Promise<void> {
    const place = { screen: 'Conversation', options: { conversationId } };
    chatGet().tell('messenger:ui', 'navigation', place);
    await chatGet().open('messenger', 'open');
  },

  chatIsPresented: (): boolean => chat?.isShown ?? false,

  chatDismiss: async (): Promise<void> => chat?.close(),

  chatRestore: (): Promise<void> => chatGet().open('messenger', 'open'),

  /** The handler is asked whenever the service wants a new JWT. */
  chatSetAuthHandler(handler: (() => Promise<string>) | null): void {
    authHandler = handler;
  },

  chatSetPushTapHandler: supportPushTapHandlerSet,

  chatSetConversationMetadata(fields: Metadata['fields'], tags: string[]): void {
    metadata = { fields, tags };
  },

  chatClearConversationMetadata(): void {
    metadata = undefined;
  },
};
