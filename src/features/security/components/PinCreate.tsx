import { t } from '#/shared/localization/t';
import { usePinCreate } from '../utils/pin/usePinCreate';
import { PinEntry } from './PinEntry';

export function PinCreate({ onDone }: { onDone: () => void }) {
  const { isConfirm, isMismatch, ...entry } = usePinCreate(onDone);
  return (
    <PinEntry
      {...entry}
      text={isMismatch ? t('pinCode.create.mismatch') : t('pinCode.create.text')}
      title={isConfirm ? t('pinCode.create.confirm') : t('pinCode.create.title')}
    />
  );
}
