/*
 * Lets customers read and change how they are notified and register their phones. Both maps live
 * in memory, in one `ChatPreferences` that the handlers share, and staff get no such endpoints.
 */
import { DeviceSchema, EmptySchema, PreferencesSchema } from '#/features/support/chat/wire/chat_pb';
import type { Exchange } from '../../engine/Exchange';
import type { Routes } from '../../server/routes';
import { endpointsOf } from './endpoints';
import { textRead } from './refusal';

/** How customers want to hear of new messages, and on which phones. */
class ChatPreferences {
  readonly byUser = new Map<string, { pushEnabled: boolean; emailEnabled: boolean }>();
  /** By push token: a phone belongs to whoever registered it last. */
  readonly devices = new Map<string, { userId: string; platform: string }>();

  /**
   * Someone who has saved nothing gets both kinds of notice; reading stores no entry.
   */
  of(userId: string) {
    return this.byUser.get(userId) ?? { pushEnabled: true, emailEnabled: true };
  }
}

export function chatPreferenceRoutes(routes: Routes, exchange: Exchange) {
  const { get, patch, post } = endpointsOf(routes, exchange, 'user');
  const preferences = exchange.product(ChatPreferences);

  get('/preferences', PreferencesSchema, ({ party }) => preferences.of(party.id));

  patch('/preferences', PreferencesSchema, ({ body, party }) => {
    const now = preferences.of(party.id);
    // A field left out of the patch keeps its present value, while an explicit false counts. With
    // both on, a patch of just `pushEnabled: false` leaves email on.
    const { pushEnabled = now.pushEnabled, emailEnabled = now.emailEnabled } =
      body(PreferencesSchema);
    preferences.byUser.set(party.id, { pushEnabled, emailEnabled });
    return preferences.of(party.id);
  });

  post('/devices', EmptySchema, ({ body, party }) => {
    const device = body(DeviceSchema);
    const platform = textRead('A platform', device.platform, 1, 20);
    // Both texts are checked before the map changes, so a refused request registers nothing.
    preferences.devices.set(textRead('A token', device.token, 1, 4096), {
      userId: party.id,
      platform,
    });
  });
}
