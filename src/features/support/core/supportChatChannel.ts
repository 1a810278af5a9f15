// Sets the chat up for a channel and for whoever uses the app. Only the chat's queue calls this.
import { type SupportChatColors, SupportModule } from '#/platform/SupportModule';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { isLoggedIn } from '#/shared/api/core/session/apiSession';
import { captureException } from '#/shared/capture/core/captureRuntime';
import { colorToArgb, getThemeType, type Theme, themeTypeExpand } from '#/shared/designSystem';
import {
  envZendeskChatKey,
  envZendeskChatVipKey,
  envZendeskScript,
} from '#/shared/env/utils/envServices';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { supportWidgetTokenQuery } from './api/support';
import { SupportChatIdentity, supportChatStore, supportChatStoreActions } from './supportChatStore';

/**
 * Kept as numbers because `loginState` moves among the three values; `Pending` is what stops a
 * second sign-in from starting beside the first.
 */
const SupportChatLoginState = { LoggedOut: 0, Pending: 1, LoggedIn: 2 } as const;

/**
 * Lives as long as the module, like `initializedChannelKey`, and starts again at `LoggedOut` when
 * the app restarts.
 */
let loginState: number = SupportChatLoginState.LoggedOut;
/**
 * The channel whose initialization finished last, or null while one is running, has failed or has
 * been logged out.
 */
let initializedChannelKey: string | null = null;

function colorsMake({ color }: Theme): SupportChatColors {
  const slots = {
    action: color.buttonPrimary,
    background: color.bg,
    businessMessage: color.bgLayer1,
    error: color.accentRed,
    message: color.bgLayer3,
    notify: color.accentRed,
    onAction: color.accentBlack,
    onBackground: color.textHead,
    onBusinessMessage: color.textHead,
    onError: color.accentWhite,
    onMessage: color.textHead,
    onNotify: color.accentWhite,
    onPrimary: color.textHead,
    onSecondaryAction: color.link,
    primary: color.bgLayer1,
  };
  // Keeps the slot names and converts only the values, so each slot above has to carry the name
  // that the native chat expects.
  return Object.fromEntries(Object.entries(slots).map(([slot, each]) => [slot, colorToArgb(each)]));
}

async function supportChatInitialize(channelKey: string): Promise<void> {
  // Cleared before anything can fail: if `chatInitialize` rejects, `supportChatIsReady` goes on
  // answering false for every channel.
  initializedChannelKey = null;
  SupportModule.chatReset();
  const themeType = getThemeType();
  const { dark, light } = themeTypeExpand(themeType);
  await SupportModule.chatInitialize({
    script: envZendeskScript(),
    title: t('support.chat.title'),
    channelKey,
    colorsDark: colorsMake(dark),
    colorsLight: colorsMake(light),
    themeType,
  });
  initializedChannelKey = channelKey;
}

/** Never rejects: without the sign-in the chat still works. */
async function supportChatLogIn(): Promise<void> {
  // A call during a running sign-in returns at once, without waiting for its result. `LoggedIn`
  // doesn't stop it, so entering another channel signs in again.
  if (loginState === SupportChatLoginState.Pending) return;
  loginState = SupportChatLoginState.Pending;
  try {
    const jwt = await queryEnsure(supportWidgetTokenQuery());
    // When the chat refuses the first token, a newly fetched one is tried once. If that fails too,
    // the catch below puts the state back to `LoggedOut`.
    await SupportModule.chatLogIn(jwt).catch(async () =>
      SupportModule.chatLogIn(await queryFetch(supportWidgetTokenQuery())),
    );
    loginState = SupportChatLoginState.LoggedIn;
  } catch {
    loginState = SupportChatLoginState.LoggedOut;
  }
}

async function jwtRenew(): Promise<string> {
  try {
    return await queryFetch(supportWidgetTokenQuery());
  } catch (error) {
    // Makes `supportChatIsReady` answer false for a user, while the rethrown error still tells the
    // caller that there is no new token.
    loginState = SupportChatLoginState.LoggedOut;
    throw error;
  }
}

async function supportChatLogoutAllChannels(): Promise<void> {
  for (const channelKey of [envZendeskChatKey(), envZendeskChatVipKey()]) {
    if (channelKey === null) continue;
    await supportChatInitialize(channelKey);
    // A failed logout is ignored and the storage is cleared all the same. A failure to initialize
    // or to clear does reject and ends the loop, so the callers know that conversations may
    // remain.
    await SupportModule.chatLogOut().catch(noop);
    await SupportModule.chatClearStorage();
    initializedChannelKey = null;
  }
}

export function supportChatIsReady(channelKey: string): boolean {
  const { identity } = supportChatStore.getState();
  // A user also needs a finished sign-in here, so after a failed one the chat works but doesn't
  // count as ready.
  if (initializedChannelKey !== channelKey) return false;
  return isLoggedIn()
    ? identity === SupportChatIdentity.User && loginState === SupportChatLoginState.LoggedIn
    : identity === SupportChatIdentity.Visitor;
}

/** A user never sees a visitor's conversations, nor a visitor a user's. */
export async function supportChatChannelEnter(channelKey: string): Promise<void> {
  const { setChannelKey, setIdentity } = supportChatStoreActions();
  const before = supportChatStore.getState().identity;
  const identity = isLoggedIn() ? SupportChatIdentity.User : SupportChatIdentity.Visitor;
  // `None` means that there is nothing to remove. `Former` differs from both possible identities,
  // so a cleanup that failed earlier is repeated here before anyone else gets in.
  if (before !== SupportChatIdentity.None && before !== identity) {
    await supportChatLogoutAllChannels();
  }
  // Reached only when the cleanup succeeded; if it rejects, the old identity stays and the next
  // entry tries again.
  setIdentity(identity);

  SupportModule.chatSetAuthHandler(jwtRenew);
  await supportChatInitialize(channelKey);
  setChannelKey(channelKey);
  // Asked again rather than taken from `identity`, since the session can end during the awaits
  // above.
  if (isLoggedIn()) await supportChatLogIn();
}

/** A visitor's conversations stay on the phone. */
export async function supportChatUserLeave(): Promise<void> {
  // Done before the identity is looked at, so a visitor's chat loses the token handler too.
  loginState = SupportChatLoginState.LoggedOut;
  SupportModule.chatSetAuthHandler(null);
  if (supportChatStore.getState().identity !== SupportChatIdentity.User) return;
  try {
    await supportChatLogoutAllChannels();
    supportChatStoreActions().setIdentity(SupportChatIdentity.None);
    supportChatStoreActions().setChannelKey(null);
  } catch (error) {
    // Whoever opens the chat next waits for the logout: also another user, whose sign-in may fail.
    supportChatStoreActions().setIdentity(SupportChatIdentity.Former);
    captureException(error);
  }
}
