/*
 * Lets the user pick a date of birth in one of two ways and hands it to `onChange` as a `Date`. A
 * press on the visible field first tries the picker of an unseen `DateInput`; if that doesn't
 * open, a modal with an input of its own takes over. The inputs work with day strings, so
 * `kycFormAFormatDate` and `kycFormAParseDate` convert on the way in and out.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { DateInput, type DateInputHandle } from '#/platform/DateInput';
import {
  ButtonSimple,
  FieldDropList,
  Modal,
  type ModalProps,
  modalPresent,
  useThemeType,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { dateNow } from '#/shared/time/dateNow';
import { kycFormAFormatDate, kycFormAParseDate } from '../../core/kycFormASchema';

/**
 * The initializer runs once per mount, so the upper limit stays the same string across renders,
 * even past midnight.
 */
function useToday(): string {
  return useState(() => kycFormAFormatDate(dateNow()))[0];
}

/** Takes the date where the browser has no dialog for it. */
function KycFormADateOfBirthModal({
  payload,
  onResolve,
  onReject,
}: ModalProps<Date | undefined, Date>) {
  const themeType = useThemeType();
  const today = useToday();
  const initial = payload ? kycFormAFormatDate(payload) : today;
  // Starts at the day shown, so confirming without a change gives that day. When the input reports
  // no day, the button is disabled and there is nothing to parse.
  const [day, setDay] = useState<string | undefined>(initial);
  return (
    <Modal onClose={onReject} testID="KycFormADateOfBirthModal">
      <Modal.Content>
        <Modal.Title>{t('kyc.formA.dateOfBirth.label')}</Modal.Title>
        <DateInput
          colorScheme={themeType}
          initial={initial}
          label={t('kyc.formA.dateOfBirth.label')}
          max={today}
          onChange={setDay}
        />
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!day}
          onPress={() => day && onResolve(kycFormAParseDate(day))}
          testID="KycFormADateOfBirthConfirm"
          text={t('kyc.formA.dateOfBirth.confirm')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

type KycFormADateOfBirthFieldProps = {
  label: string;
  value: Date | undefined;
  error: string | undefined;
  onChange: (date: Date) => void;
};

/** A field that opens the phone's date dialog, which offers no day after today. */
export function KycFormADateOfBirthField({
  label,
  value,
  error,
  onChange,
}: KycFormADateOfBirthFieldProps) {
  const themeType = useThemeType();
  const today = useToday();
  const input = useRef<DateInputHandle>(null);
  const day = value && kycFormAFormatDate(value);
  // An input that isn't mounted counts as no picker, so the modal opens then too. A day from the
  // picker doesn't come back here: it arrives through the unseen input's `onChange`, which drops
  // an empty one.
  const pick = async () => {
    if (!input.current?.pickerOpen()) onChange(await modalPresent(KycFormADateOfBirthModal, value));
  };
  return (
    <View>
      <DateInput
        colorScheme={themeType}
        initial={day}
        isUnseen
        label={label}
        max={today}
        onChange={(picked) => picked && onChange(kycFormAParseDate(picked))}
        ref={input}
        testID="KycFormADateOfBirthInput"
      />
      <FieldDropList
        error={error}
        label={label}
        onPress={pick}
        size="l"
        testID="KycFormADateOfBirth"
        value={day}
      />
    </View>
  );
}
