// The sheets in which a day or a time of day is chosen on wheels. Dismissing one rejects.
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { ButtonSimple, Modal, type ModalProps, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AutoInvestTimePicker, type PickerOption } from './AutoInvestTimePicker';

/**
 * The label is padded and the value isn't: 7 gives "07" and "7". The values have to stay unpadded,
 * because the time sheet looks for String(getHours()) and String(getMinutes()) among them.
 */
const numbersBelow = (count: number): PickerOption[] =>
  Array.from({ length: count }, (_, number) => ({
    label: String(number).padStart(2, '0'),
    value: String(number),
  }));

/**
 * Built once for the module, so a render of the time sheet hands the wheels the same arrays as the
 * one before.
 */
const HOURS = numbersBelow(24);
const MINUTES = numbersBelow(60);

type WheelSheetProps = {
  children: ReactNode;
  /**
   * Gets no argument: the sheet that uses the frame holds the selection in its own state and
   * resolves with it.
   */
  onApply: () => void;
  onClose: () => void;
  testID: string;
  title: string;
};

/**
 * The frame that both sheets share. Panning by the content is turned off so that a vertical drag
 * there turns a wheel instead of moving the sheet.
 */
function WheelSheet({ children, onApply, onClose, testID, title }: WheelSheetProps) {
  return (
    <Modal enableContentPanningGesture={false} onClose={onClose} testID={testID}>
      <Modal.Content>
        <Modal.Title>{title}</Modal.Title>
        <View style={styles.wheels}>{children}</View>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple onPress={onApply} testID="Apply" text={t('autoInvest.create.modal.apply')} />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Turning the wheel changes nothing but the local selection. The caller hears of it when Apply
 * resolves with the option's value, while closing goes to onReject.
 */
export function AutoInvestCreateSelectModal({
  onReject,
  onResolve,
  payload: { options, title, value },
}: ModalProps<{ options: PickerOption[]; title: string; value: string }, string>) {
  // What is applied is always what the wheel shows.
  const opening = options.find((option) => option.value === value) ?? options[0];
  // A value that isn't among the options starts at the first one: with "1" to "28", a value of
  // "31" would open on "1", which is why ScheduleDayOfMonthField lowers it to the maximum
  // beforehand. With no options at all, the value itself is kept. Later renders don't reset the
  // selection.
  const [selection, setSelection] = useState(opening?.value ?? value);
  return (
    <WheelSheet
      onApply={() => onResolve(selection)}
      onClose={onReject}
      testID="AutoInvestCreateSelectModal"
      title={title}
    >
      <AutoInvestTimePicker
        accessibilityLabel={title}
        defaultValue={selection}
        onChange={setSelection}
        pickerData={options}
        style={styles.wheel}
      />
    </WheelSheet>
  );
}

/**
 * Splits the time into two independent wheels and joins them again on Apply. If value lies in 2027
 * and the wheels show 09 and 05, it resolves with 10 January 2027, 09:05 local time, with the
 * seconds at zero.
 */
export function AutoInvestCreateSelectTimeModal({
  onReject,
  onResolve,
  payload: { title, value },
}: ModalProps<{ title: string; value: Date }, Date>) {
  // Hour and minute are read in the device's time zone, the same one in which the new Date is put
  // together, so an unturned wheel gives back the same time.
  const [hour, setHour] = useState(String(value.getHours()));
  const [minute, setMinute] = useState(String(value.getMinutes()));
  // On a day on which the clocks change, an hour may not exist. They never do on this one.
  const apply = () => onResolve(new Date(value.getFullYear(), 0, 10, Number(hour), Number(minute)));
  return (
    <WheelSheet
      onApply={apply}
      onClose={onReject}
      testID="AutoInvestCreateSelectTimeModal"
      title={title}
    >
      <AutoInvestTimePicker
        accessibilityLabel={t('autoInvest.create.modal.hour')}
        defaultValue={hour}
        onChange={setHour}
        pickerData={HOURS}
        style={styles.wheel}
        testID="Wheel/hour"
      />
      <Text variant="h4">:</Text>
      <AutoInvestTimePicker
        accessibilityLabel={t('autoInvest.create.modal.minute')}
        defaultValue={minute}
        onChange={setMinute}
        pickerData={MINUTES}
        style={styles.wheel}
        testID="Wheel/minute"
      />
    </WheelSheet>
  );
}

/**
 * With flex: 1, the hour and minute wheels share the width that the colon leaves, and a single
 * wheel fills the row.
 */
const styles = Styles.create({
  wheels: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, marginVertical: SPACE.s },
  wheel: { flex: 1 },
});
