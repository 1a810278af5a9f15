/** Where the exchange tells its news; a build may name another channel. */
export const CHANNEL_URL = process.env.EXPO_PUBLIC_CHANNEL_URL || 'https://t.me/korvex';
