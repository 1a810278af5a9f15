import { socketTradeShared } from './socketTradeShared';

/** A session exists: private requests and streams may go out. */
export function socketTradeAuthorizeAllow(): void {
  void socketTradeShared().authorizeAllow();
}

/** The session is over, or another one follows. */
export function socketTradeAuthorizeForbid(): void {
  socketTradeShared().authorizeForbid();
}
