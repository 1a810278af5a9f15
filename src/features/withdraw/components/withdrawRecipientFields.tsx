// The fields that say where a withdrawal goes.
import { useRef } from 'react';
import { AddressScanField } from '#/features/scanner/components/AddressScanField';
import { addressFromScan } from '#/features/scanner/core/addressFromScan';
import { useAddressScan } from '#/features/scanner/utils/useAddressScan';
import type { WhitelistAddress } from '#/features/whitelist/core/api/whitelist';
import { p2pIbanNormalize } from '#/shared/currency/core/p2pIban';
import {
  ButtonSecondary,
  ButtonSimple,
  FieldButtonPaste,
  FieldDropList,
  FormFieldInputSimple,
  type FormHandle,
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  SPACE,
  useFormTextInput,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  memoFromScan,
  type WithdrawFormValues,
  type WithdrawTerms,
  withdrawAddressIssue,
} from '../core/withdrawForm';

/**
 * The form holds what the user entered, and the terms hold what it is checked against. Both are
 * passed in because the terms change with the chosen network.
 */
type FieldProps = { form: FormHandle<WithdrawFormValues>; terms: WithdrawTerms };

/**
 * Limits typing only; withdrawFormIssues checks no more than that a holder is given.
 */
const HOLDER_LENGTH_MAX = 70;

/** An address that doesn't fit the network is told at once, also when the network changes. */
function useAddressInput({ form, terms }: FieldProps) {
  const input = useFormTextInput({ form, name: 'address' });
  // Worked out on each render from the current terms, so a new network judges the same text again.
  // Empty text is skipped here because withdrawAddressIssue would call it required before the user
  // has typed a thing.
  const issue = input.value ? withdrawAddressIssue(input.value, terms) : undefined;
  // The issue is a text key with its values, which the spread hands to t. It goes before the
  // form's own error, which shows when the text fits or is empty.
  return { ...input, error: issue ? t(...issue) : input.error };
}

/** Takes a typed, pasted or scanned address, and shows all of it. */
export function AddressField({ form, terms }: FieldProps) {
  // Remembers the memo of the last scanned code between renders; undefined before the first scan,
  // or when that code had none.
  const scannedMemo = useRef<string>(undefined);

  const onScan = useAddressScan((text) => {
    form.setFieldValue('address', addressFromScan(text));
    // After a code with `dt=1234`, both the field and the ref hold 1234. A next code without a
    // memo finds them equal and clears the field. Had the user typed 99 in between, the two would
    // differ and 99 would stay.
    const memo = memoFromScan(text);
    // A memo that came with the last code belongs to that code's address; a typed one stays.
    if (memo || form.getFieldValue('memo') === scannedMemo.current) {
      form.setFieldValue('memo', memo ?? '');
    }
    // Must come after the comparison above, which needs the memo of the previous code.
    scannedMemo.current = memo;
  });

  return (
    <AddressScanField
      {...useAddressInput({ form, terms })}
      label={t('withdraw.recipient.address')}
      onScan={onScan}
      placeholder={t('withdraw.form.addressPlaceholder')}
      scanLabel={t('withdraw.form.scan')}
      scanTestID="Withdraw/scan"
      testID="Withdraw/address"
    />
  );
}

/** Resolves with an address, or with nothing when the user wants to edit the list. */
function WhitelistedModal({
  onReject,
  onResolve,
  payload: addresses,
}: ModalProps<WhitelistAddress[], string | undefined>) {
  // An address without a description is its own title; otherwise it moves to the subtitle, so it
  // can be read either way. Rows are keyed by address, which must therefore be unique in the list.
  return (
    <Modal onClose={onReject} testID="WhitelistedModal">
      <Modal.Content>
        <Modal.Title>{t('withdraw.whitelist.choose')}</Modal.Title>
        <Modal.Text style={{ marginBottom: SPACE.s }}>
          {t(addresses.length > 0 ? 'withdraw.whitelist.text' : 'withdraw.whitelist.empty')}
        </Modal.Text>
        {addresses.map(({ address, description }) => (
          <Row key={address} onPress={() => onResolve(address)} testID="WhitelistedAddress">
            <Row.TextBlock
              subTitle={description ? address : undefined}
              title={description || address}
            />
          </Row>
        ))}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => onResolve(undefined)}
          testID="WhitelistOpen"
          text={t('withdraw.whitelist.open')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}

/** Stands for the address field while the whitelist is on. */
export function WhitelistedField(props: FieldProps & { addresses: WhitelistAddress[] }) {
  const { addresses, terms } = props;
  const navigation = useNavigation();
  const { error, onChangeText, value } = useAddressInput(props);
  // Until a network is chosen, a crypto address has no pattern to fail, so every non-empty address
  // with this ticker is offered. Choosing a network narrows the list.
  const fitting = addresses.filter(
    ({ address, ticker }) =>
      ticker === terms.currency.ticker && !withdrawAddressIssue(address, terms),
  );
  // The modal's undefined means "edit the list" and leads to the Whitelist screen; an address is
  // written to the form as if it had been typed.
  const onChoice = (address: string | undefined) =>
    address ? onChangeText(address) : navigation.navigate('Whitelist');
  return (
    <FieldDropList
      error={error}
      label={t('withdraw.recipient.address')}
      onPress={() => modalPresent(WhitelistedModal, fitting).then(onChoice)}
      placeholder={t('withdraw.whitelist.choose')}
      size="l"
      testID="Withdraw/whitelisted"
      value={value || undefined}
    />
  );
}

/**
 * Hiding the field doesn't clear its value, so a memo survives a switch to another network and
 * back. withdrawRequestMake leaves it out where the network has none. Whether it is required
 * changes just the placeholder here; withdrawFormIssues enforces it.
 */
export function MemoField({ form, terms }: FieldProps) {
  const memo = terms.network?.memo;
  if (!memo?.exists) return null;
  return (
    <FormFieldInputSimple
      autoCapitalize="none"
      form={form}
      label={t('withdraw.recipient.memo')}
      name="memo"
      placeholder={t(memo.required ? 'withdraw.form.memoRequired' : 'withdraw.form.memoOptional')}
      size="l"
      testID="Withdraw/memo"
    >
      <FieldButtonPaste />
    </FormFieldInputSimple>
  );
}

/**
 * The IBAN is kept under `address`, the same form value that a crypto address uses, so validation
 * and the request read one field for both. withdrawAddressIssue tells the two apart by the
 * currency.
 */
export function BankFields({ form }: Pick<FieldProps, 'form'>) {
  return (
    <>
      <FormFieldInputSimple
        autoCapitalize="words"
        form={form}
        label={t('withdraw.recipient.holder')}
        maxLength={HOLDER_LENGTH_MAX}
        name="holder"
        placeholder={t('withdraw.form.holderPlaceholder')}
        size="l"
        testID="Withdraw/holder"
      />
      <FormFieldInputSimple
        autoCapitalize="characters"
        form={form}
        label={t('withdraw.recipient.iban')}
        name="address"
        size="l"
        testID="Withdraw/address"
        textRead={p2pIbanNormalize}
      >
        <FieldButtonPaste />
      </FormFieldInputSimple>
    </>
  );
}
