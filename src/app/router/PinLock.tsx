import { View } from 'react-native';
import { Styles, useTheme } from '#/shared/designSystem';
import { lazyPart } from '#/shared/other/core/lazyPart';

/** Nothing of the app may be seen before the lock screen is there. */
function PinLockWaiting() {
  const { color } = useTheme();
  return <View style={[Styles.absoluteFill, { backgroundColor: color.bg }]} testID="PinWaiting" />;
}

/** The lock screen; most starts don't need it. */
export const PinLock = lazyPart(
  () =>
    import('#/features/security/screens/PinUnlockScreen').then((module) => module.PinUnlockScreen),
  PinLockWaiting,
);
