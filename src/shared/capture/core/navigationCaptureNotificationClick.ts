import { captureEvent } from './captureRuntime';
import { utmFromLink } from './utm';

type NotificationClick = {
  /** The app link that the tap resolved to. */
  deeplinkUrl: string | null;
  /** The route that the push carried. */
  originalUrl: string | null;
};

export function navigationCaptureNotificationClick(click: NotificationClick): void {
  const { deeplinkUrl, originalUrl } = click;
  const utm = originalUrl === null ? {} : utmFromLink(originalUrl);
  captureEvent('mobile_firebase_push_click', { deeplinkUrl, originalUrl, ...utm });
}
