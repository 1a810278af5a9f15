/*
 * Collects a request for special pool terms and sends it to the sales team. The form checks its
 * values against the schema on submit, then reads the pool's settings for a department id and
 * makes the sales request with it. A failure ends in a toast and leaves the typed values alone,
 * while success clears the form and tells the caller. The hashrate is held as a key throughout:
 * users see a translated label for it, and sales gets a fixed English text. The form can stand in
 * a page or in the modal at the end.
 */
import { View } from 'react-native';
import { z } from 'zod';
import { SalesField, salesRequestMake } from '#/features/vipProgram/core/salesRequest';
import { queryEnsure } from '#/shared/api/core/query/queryEnsure';
import { apiUser } from '#/shared/api/core/session/apiUser';
import {
  FieldDropList,
  FormCheckbox,
  FormFieldInputArea,
  FormFieldInputSimple,
  type FormHandle,
  FormSubmitButton,
  formErrorForField,
  keyboardDismissAndWait,
  Modal,
  ModalClosedError,
  type ModalProps,
  modalPresent,
  SPACE,
  Text,
  toastErrorShow,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import {
  email,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { t } from '#/shared/localization/t';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { miningPoolSettingsQuery } from '../core/api/miningPoolAccounts';

/** The ranges that a miner can state, as the sales team reads them. */
const HASHRATE_TEXTS: Record<string, string> = {
  lessThanPh200: 'Less than 200 Ph/s',
  eh1: '200Ph/s-1Eh/s',
  eh10: '1Eh/s-10Eh/s',
  moreThanEh10: 'More than 10 EH/s',
};

/**
 * The account name and the comment may stay empty. Hashrate starts as '' and consent as false, and
 * both go through validationNotEmpty, so the user has to act on them before the form can be sent.
 */
const schema = z.object({
  accountName: z.string(),
  comment: z.string(),
  consent: z.boolean().superRefine(validationNotEmpty),
  email,
  hashrate: z.string().superRefine(validationNotEmpty),
});

type Values = z.infer<typeof schema>;

/**
 * Rejects when either the settings or the request fails; the caller turns both into the same
 * message.
 */
async function miningPoolVipApply(values: Values): Promise<void> {
  // Needed first, because the request carries the department id. If the settings can't be had, no
  // request is made.
  const { businessDepId } = await queryEnsure(miningPoolSettingsQuery());
  // The email goes under SalesField.AccountName, while the mining account has its own poolAccount
  // entry. The hashrate key becomes its English text here: 'eh1' is sent as '200Ph/s-1Eh/s'.
  await salesRequestMake('Request for FPPS', {
    [SalesField.AccountName]: values.email,
    [SalesField.BusinessDepId]: businessDepId,
    [SalesField.Comment]: values.comment,
    poolAccount: values.accountName,
    poolHashrate: HASHRATE_TEXTS[values.hashrate],
  });
}

/**
 * The translated label of a range, for the screen only. Each key of HASHRATE_TEXTS needs a
 * translation under this path.
 */
const rangeText = (key: string) => t(`miningPool.vip.hashrate.value.${key}`);

function MiningPoolVipHashrateModal({ onReject, onResolve, payload }: ModalProps<string, string>) {
  // The options come in the order in which HASHRATE_TEXTS lists its keys, so reordering that
  // object reorders the list.
  const options = Object.keys(HASHRATE_TEXTS).map((key) => ({ key, label: rangeText(key) }));
  return (
    <ModalSelect
      onClose={onReject}
      onSelect={onResolve}
      options={options}
      testID="MiningPoolVipHashrateModal"
      title={t('miningPool.vip.hashrate.label')}
      value={payload}
    />
  );
}

/**
 * A form field whose value is picked in a modal. While the value is '' the drop list is given
 * undefined, not a label for an empty key.
 */
function MiningPoolVipHashrateSelect({ form }: { form: FormHandle<Values> }) {
  const { errors, handleChange, value } = useFormField({ form, name: 'hashrate' });
  const choose = async () => {
    // Waits for the keyboard to go before the modal is presented, since a text field of the form
    // may still have the focus.
    await keyboardDismissAndWait();
    // Runs handleChange only once a range is picked. Closing the modal goes through onReject, so
    // the field keeps what it had.
    handleChange(await modalPresent(MiningPoolVipHashrateModal, value));
  };
  return (
    <FieldDropList
      error={formErrorForField(errors)}
      label={t('miningPool.vip.hashrate.label')}
      onPress={choose}
      placeholder={t('miningPool.vip.hashrate.placeholder')}
      size="l"
      testID="VipHashrate"
      value={value ? rangeText(value) : undefined}
    />
  );
}

/** Asks the pool's team for FPPS terms. */
export function MiningPoolVipForm({
  accountName = '',
  onSent,
}: {
  accountName?: string;
  onSent?: () => void;
}) {
  // The email is filled in from the signed-in user; without one it starts as '', so a guest can
  // use the form too.
  const form = useForm({
    defaultValues: {
      accountName,
      comment: '',
      consent: false,
      email: apiUser()?.email ?? '',
      hashrate: '',
    },
    validators: { onSubmit: schema },
    onSubmit: async ({ formApi, value }) => {
      await miningPoolVipApply(value).catch(() => {
        // The browser's error names the address, which holds the user's details.
        toastErrorShow(t('miningPool.vip.failed'));
        // Throwing again keeps the lines below from running: no success toast, no reset, no
        // onSent. The new error takes the place of the first one, so its details go no further
        // than this handler.
        throw new ModalClosedError();
      });
      toastSuccessShow(t('miningPool.vip.sent'));
      // Goes back to the default values before the caller hears of it, so a form that stays on the
      // page is ready for another request.
      formApi.reset();
      onSent?.();
    },
  });
  return (
    <View testID="MiningPoolVipForm">
      <Text.Heading variant="h3">{t('miningPool.vip.title')}</Text.Heading>
      <Text style={{ marginBottom: SPACE.l, marginTop: SPACE.xs }}>{t('miningPool.vip.text')}</Text>
      <FormFieldInputSimple
        autoCapitalize="none"
        form={form}
        inputMode="email"
        label={t('miningPool.vip.email')}
        name="email"
        size="l"
        testID="VipEmail"
      />
      <MiningPoolVipHashrateSelect form={form} />
      <FormFieldInputSimple
        autoCapitalize="none"
        form={form}
        label={t('miningPool.vip.account')}
        maxLength={20}
        name="accountName"
        size="l"
      />
      <FormFieldInputArea
        form={form}
        label={t('miningPool.vip.comment')}
        maxLength={500}
        name="comment"
      />
      <FormCheckbox.Container>
        <FormCheckbox form={form} name="consent" testID="VipConsent" />
        <FormCheckbox.Content>
          <FormCheckbox.Text>{t('miningPool.vip.consent')}</FormCheckbox.Text>
        </FormCheckbox.Content>
      </FormCheckbox.Container>
      <FormSubmitButton
        form={form}
        size="l"
        style={{ marginTop: SPACE.l }}
        testID="VipSubmit"
        text={t('miningPool.vip.submit')}
      />
    </View>
  );
}

/**
 * The payload is the account name to fill in, and '' is fine. Sending resolves the modal without a
 * value; closing it rejects.
 */
export function MiningPoolVipModal({ onReject, onResolve, payload }: ModalProps<string>) {
  return (
    <Modal
      accessibilityLabel={t('miningPool.vip.title')}
      onClose={onReject}
      testID="MiningPoolVipModal"
    >
      <Modal.Content>
        <MiningPoolVipForm accountName={payload} onSent={() => onResolve()} />
      </Modal.Content>
    </Modal>
  );
}
