/*
 * Shows an address as two texts in a row, so that the cut falls before the last characters and the
 * end stays readable.
 */
import Copy from 'lucide-react-native/icons/copy';
import { clipboardWrite, Icon, Pressable, SPACE, Styles, Text } from '#/shared/designSystem';

/**
 * A 42-character address splits into 36 and 6. One of 6 or fewer leaves the head empty and stands
 * whole in the tail.
 */
const TAIL_LENGTH = 6;

/** An address on one line, cut in the middle where it doesn't fit. A press copies it. */
export function AddressLine({ address }: { address: string }) {
  const look = { color: 'textHead', font: 'InterNumbers' } as const;
  return (
    <Pressable
      accessibilityLabel={address}
      accessibilityRole="button"
      onPress={() => clipboardWrite(address)}
      style={styles.line}
      testID="WalletAddress"
    >
      <Text {...look} numberOfLines={1} style={styles.head}>
        {address.slice(0, -TAIL_LENGTH)}
      </Text>
      <Text {...look} style={styles.tail}>
        {address.slice(-TAIL_LENGTH)}
      </Text>
      <Icon color="iconSecondary" Icon={Copy} size={16} />
    </Pressable>
  );
}

/**
 * Only the head may shrink, which puts its ellipsis right before the tail.
 */
const styles = Styles.create({
  line: { alignItems: 'center', flexDirection: 'row', minHeight: 28 },
  head: { flexShrink: 1 },
  tail: { flexShrink: 0, marginRight: SPACE.s },
});
