import type { EnumValue } from '#/shared/other/core/EnumValue';

/** What the exchange's own pages can ask of the app around them. */
const WebViewEventName = { Leave: 'leave', SubAccountSwitch: 'subAccountSwitch' } as const;
type WebViewEventName = EnumValue<typeof WebViewEventName>;

type WebViewApiEvent = { type: 'api'; name: WebViewEventName; id?: string };

export type WebViewMessageRecord = { readonly [name: string]: unknown };

/** Reads a page's message; nothing when it isn't a record. */
export function webViewMessageParse(data: string): WebViewMessageRecord | undefined {
  try {
    const message: unknown = JSON.parse(data);
    return typeof message === 'object' && message ? (message as WebViewMessageRecord) : undefined;
  } catch {
    return undefined;
  }
}

export function isWebViewApiEvent(message: object): message is WebViewApiEvent {
  const { type, name } = message as Partial<WebViewApiEvent>;
  return type === 'api' && Object.values(WebViewEventName).some((known) => known === name);
}

/** Pages that draw themselves late say so when they are ready. */
export function isWebViewLoadedEvent(message: WebViewMessageRecord): boolean {
  return message.type === 'loaded';
}

/** False for what the caller has to do itself. */
export function handleWebViewApiEvent({ name }: WebViewApiEvent, leave: () => void): boolean {
  if (name !== WebViewEventName.Leave) return false;
  leave();
  return true;
}
