/*
 * Provides the unread flag for the chat as a whole and a wrapper that draws a dot over any child.
 * The two are not wired together: the caller reads the flag and passes it, or another condition,
 * as `isVisible`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ChatClientState } from '#/features/support/chat/state/clientState';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { Styles, useStyles } from '#/shared/designSystem';
import { supportVipChatStateQuery } from '../core/vipChatState';

const hasUnread = ({ totalUnread }: ChatClientState) => totalUnread > 0;

/**
 * Gives false while the chat state has no data yet, so no dot appears before a count is known.
 */
export function useSupportVipChatHasUnread(): boolean {
  return useQueryRealtime(supportVipChatStateQuery(), { select: hasUnread }).data ?? false;
}

type Props = { children: ReactNode; isVisible: boolean };

/** A dot at the corner of the icon in the middle of its child. */
export function SupportVipChatUnreadIndicator({ children, isVisible }: Props) {
  const styles = useStyles(sheet);
  return (
    <View>
      {children}
      {isVisible && (
        <View style={styles.overlay}>
          <View style={styles.box}>
            <View style={styles.dot} testID="SupportVipChatUnread" />
          </View>
        </View>
      )}
    </View>
  );
}

/**
 * The 24 by 24 box is centred over the child. In it the dot spans 18 to 30 across and -5 to 7
 * down, so it straddles the top right corner. The overlay ignores touches, leaving the child
 * pressable.
 */
const sheet = Styles.create(({ theme: { color } }) => ({
  box: { height: 24, width: 24 },
  dot: {
    backgroundColor: color.accentLime,
    borderColor: color.bg,
    borderRadius: 6,
    borderWidth: 2,
    height: 12,
    position: 'absolute',
    right: -6,
    top: -5,
    width: 12,
  },
  overlay: {
    ...Styles.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
}));
