import { View } from 'react-native';
import { NO_REPEATS } from '#/platform/touchPause';
import { t } from '#/shared/localization/t';
import { usePinCreate } from '../utils/pin/usePinCreate';
import { PinEntry } from './PinEntry';

export function PinCreate({ onDone }: { onDone: () => void }) {
  const { isConfirm, isMismatch, ...entry } = usePinCreate(onDone);
  return (
    // A repeated press on the button before would be the first digit, and a PIN that nobody knows.
    <View {...NO_REPEATS} style={{ flex: 1 }}>
      <PinEntry
        {...entry}
        text={isMismatch ? t('pinCode.create.mismatch') : t('pinCode.create.text')}
        title={isConfirm ? t('pinCode.create.confirm') : t('pinCode.create.title')}
      />
    </View>
  );
}
