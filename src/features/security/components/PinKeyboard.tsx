/*
 * Lays out the digit keys, the erase key and, where it can be used, a biometric key. Presses on
 * the pad and keys typed at a computer end in the same `onDigit` and `onErase`, and nothing is
 * stored here: the parent holds what was typed. `disabled` has to stop both ways, so it goes to
 * the buttons and also ends the listening.
 */
import Delete from 'lucide-react-native/icons/delete';
import Fingerprint from 'lucide-react-native/icons/fingerprint-pattern';
import ScanFace from 'lucide-react-native/icons/scan-face';
import { useEffect, useEffectEvent, useRef } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { digitKeysListen } from '#/platform/digitKeys';
import { LocalAuthKind } from '#/platform/localAuthentication';
import { TYPED_ON } from '#/platform/touchPause';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { Icon, type IconDrawing, Pressable, Styles } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { localAuthBiometryQuery } from '../utils/localAuth/localAuthBiometryQuery';
import { PinButton } from './PinButton';
import { pinKeyStyles } from './pinKeyStyles';

type PinIconButtonProps = {
  accessibilityLabel: string;
  disabled?: boolean;
  Icon: IconDrawing;
  onPress: () => void;
  testID?: string;
};

/** A key of the PIN pad that does something else than type. */
function PinIconButton({ Icon: Drawing, ...props }: PinIconButtonProps) {
  // The drawing is renamed to `Drawing` because `Icon` is also the component that renders it.
  return (
    <Pressable {...props} style={pinKeyStyles.key}>
      <Icon Icon={Drawing} color="iconSecondary" size={32} />
    </Pressable>
  );
}

/**
 * Zero isn't here, as it shares the last row with the biometric and erase keys.
 */
const ROWS = [
  [1, 2, 3],
  [4, 5, 6],
  [7, 8, 9],
];

type PinKeyboardProps = {
  disabled?: boolean;
  onDigit: (digit: number) => void;
  onErase: () => void;
  /** Without it the pad has no biometric key. */
  onBiometry?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The pad on which PINs are typed, or at a computer with its keys. */
export function PinKeyboard({ disabled, onBiometry, onDigit, onErase, style }: PinKeyboardProps) {
  // Empty until the query has an answer, so the biometric key is missing at first and appears
  // later.
  const kinds = useQuery(localAuthBiometryQuery()).data ?? [];
  // Where a device offers both kinds, the face icon wins over the fingerprint.
  const hasFace = kinds.includes(LocalAuthKind.Facial);
  const pad = useRef<View>(null);
  // Effect events call the handlers of the latest render. The listener can then stay in place
  // while the parent passes new functions, and it never types into an outdated state.
  const type = useEffectEvent(onDigit);
  const erase = useEffectEvent(onErase);
  useEffect(() => {
    if (disabled) return;
    // What `digitKeysListen` returns is the effect's cleanup, so listening ends when the pad is
    // disabled or goes away.
    return digitKeysListen(pad.current, {
      onDigit: (digit) => type(digit),
      onErase: () => erase(),
    });
  }, [disabled]);
  // Without a biometric key an empty view of the same style takes its cell, which keeps the zero
  // in the middle column.
  return (
    <View {...TYPED_ON} ref={pad} style={[styles.pad, style]}>
      {ROWS.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((digit) => (
            <PinButton disabled={disabled} key={digit} onPress={onDigit} value={digit} />
          ))}
        </View>
      ))}
      <View style={styles.row}>
        {onBiometry && kinds.length > 0 ? (
          <PinIconButton
            accessibilityLabel={t('pinCode.keyboard.biometry')}
            disabled={disabled}
            Icon={hasFace ? ScanFace : Fingerprint}
            onPress={onBiometry}
            testID="PinKeyboardBiometry"
          />
        ) : (
          <View style={pinKeyStyles.key} />
        )}
        <PinButton disabled={disabled} onPress={onDigit} value={0} />
        <PinIconButton
          accessibilityLabel={t('pinCode.keyboard.erase')}
          disabled={disabled}
          Icon={Delete}
          onPress={onErase}
          testID="PinKeyboardErase"
        />
      </View>
    </View>
  );
}

const styles = Styles.create({
  pad: { alignSelf: 'center', maxWidth: 500, width: '100%' },
  row: { flexDirection: 'row', justifyContent: 'center' },
});
