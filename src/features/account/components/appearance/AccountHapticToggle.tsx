/*
 * Binds a switch row to the haptic setting in the UI store.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { RowToggle, uiStore, uiStoreActions, useStore } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/** Whether the phone answers touches with a short vibration. */
export function AccountHapticToggle({ style }: { style?: StyleProp<ViewStyle> }) {
  // An unset value counts as on; a stored `false` stays off, since `??` replaces only null and
  // undefined.
  const isEnabled = useStore(uiStore, ({ hapticEnabled }) => hapticEnabled ?? true);
  return (
    <RowToggle
      onValueChange={uiStoreActions().setHapticEnabled}
      style={style}
      testID="HapticToggle"
      title={t('screen.account.appearanceScreen.haptic')}
      value={isEnabled}
    />
  );
}
