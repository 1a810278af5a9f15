/*
 * Collects contact details and two size ranges, then sends them in two steps: first the request to
 * the exchange, under a captcha, then the lead to the sales team. `isFiled` remembers that the
 * first step succeeded, so a submit after a failed lead repeats only the second. When both are
 * through, the form closes and the success modal opens. The ranges are picked in a modal of their
 * own through `OptionField`, which writes the choice back into the form.
 */
import { useRef } from 'react';
import { z } from 'zod';
import { CaptchaNotice } from '#/shared/api/core/captcha/CaptchaNotice';
import { useCaptcha } from '#/shared/api/core/captcha/useCaptcha';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { apiUser } from '#/shared/api/core/session/apiUser';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  ButtonSimple,
  FieldDropList,
  FormFieldInputSimple,
  type FormHandle,
  FormModal,
  formErrorForField,
  keyboardDismissAndWait,
  Modal,
  ModalClosedError,
  type ModalProps,
  ModalResult,
  modalPresent,
  ResultSuccess,
  toastErrorShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import {
  email,
  validationNotEmpty,
} from '#/shared/designSystem/components/formHeadless/formValidators';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import {
  type VipRequestValues,
  vipMembershipRequestMutation,
  vipProgramSalesRequest,
} from '../core/api/vipMembershipRequest';
import { AffiliateOptionsModal } from './AffiliateOptionsModal';

/** As the sales team reads them, in the stable coin. */
const OPTIONS = {
  balance: ['< 100K', '100K – 500K', '500K – 2M', '2M – 10M', '> 10M'],
  volume: ['< 1M', '1M – 10M', '10M – 100M', '100M – 500M', '> 500M'],
};

const required = z.string().superRefine(validationNotEmpty);
/**
 * `telegram` and `whatsapp` may stay empty; the other four must pass before `onSubmit` runs.
 */
const schema = z.object({
  balance: required,
  email,
  name: required,
  telegram: z.string(),
  volume: required,
  whatsapp: z.string(),
});

function VipProgramSuccessModal({ onResolve }: ModalProps) {
  return (
    <ModalResult
      onClose={onResolve}
      testID="VipProgramSuccessModal"
      Result={ResultSuccess}
      size="l"
      text={t('vip.success.description')}
      title={t('vip.success.title')}
    >
      <ButtonSimple onPress={() => onResolve()} testID="Ok" text={t('vip.success.button.ok')} />
    </ModalResult>
  );
}

function OptionField({
  form,
  type,
}: {
  form: FormHandle<VipRequestValues>;
  /**
   * The type serves as form field name, key of `OPTIONS` and part of the translation key, so the
   * three must stay in step.
   */
  type: keyof typeof OPTIONS;
}) {
  const field = useFormField({ form, name: type });
  const options = OPTIONS[type];
  const title = t(`vip.request.${type}`, { ticker: CURRENCY_STABLE });
  const choose = async () => {
    // The keyboard has to be gone before the options come up, so this is awaited first.
    await keyboardDismissAndWait();
    // A field value that isn't among the options makes `indexOf` pass -1.
    const { selectedIndex } = await modalPresent(AffiliateOptionsModal, {
      options,
      selectedIndex: options.indexOf(field.value),
      title,
    });
    // The form stores the option's text, not its index: index 1 of `balance` is kept and sent as
    // "100K – 500K".
    field.handleChange(options[selectedIndex]!);
  };
  return (
    <FieldDropList
      error={formErrorForField(field.errors)}
      label={title}
      onPress={() => choose()}
      placeholder={t('vip.request.choose')}
      size="l"
      testID={`VipRequest/${type}`}
      value={field.value || undefined}
    />
  );
}

/** Asks the VIP team to get in touch. */
export function VipProgramRequestModal({ onReject, onResolve }: ModalProps) {
  const captcha = useCaptcha('vipRequest');
  // A ref lasts for one mounting of the modal and changes without a render. Opened anew, the modal
  // starts with false and files again.
  const isFiled = useRef(false);
  const form = useForm({
    defaultValues: {
      balance: '',
      email: apiUser()?.email ?? '',
      name: '',
      telegram: '',
      volume: '',
      whatsapp: '',
    },
    validators: { onSubmit: schema },
    onSubmit: async ({ value }) => {
      if (!isFiled.current)
        await captcha.fetch((fields) =>
          mutationExecute(vipMembershipRequestMutation(), { ...value, ...fields }),
        );
      // Reached only when the filing didn't throw. If the captcha or the request fails, the flag
      // stays false and the next submit tries both again.
      isFiled.current = true;
      await vipProgramSalesRequest(envRegion(), value).catch(() => {
        // The browser's error names the address, which holds the user's details.
        toastErrorShow(t('vip.request.leadFailed'));
        // Thrown in place of the caught error, so the submit still fails but the address doesn't
        // travel on with it.
        throw new ModalClosedError();
      });
    },
    action: {
      whereToLook: t('vip.request.whereToLook'),
      // This modal is resolved before the success modal is presented, so the two don't stack.
      onDone: () => {
        onResolve();
        return modalPresent(VipProgramSuccessModal, undefined);
      },
    },
  });
  const input = (name: 'email' | 'name' | 'telegram' | 'whatsapp') => (
    <FormFieldInputSimple
      autoCapitalize={name === 'name' ? 'words' : 'none'}
      form={form}
      inputMode={
        ({ email: 'email', name: 'text', telegram: 'text', whatsapp: 'tel' } as const)[name]
      }
      label={t(`vip.request.${name}`)}
      maxLength={80}
      name={name}
      size="l"
      testID={`VipRequest/${name}`}
    />
  );
  return (
    <>
      <FormModal
        form={form}
        onClose={onReject}
        submitText={t('vip.request.submit')}
        testID="VipProgramRequestModal"
      >
        <Modal.Content>
          <Modal.Title>{t('vip.request.title')}</Modal.Title>
          {input('name')}
          {input('email')}
          <OptionField form={form} type="balance" />
          <OptionField form={form} type="volume" />
          {input('telegram')}
          {input('whatsapp')}
          <CaptchaNotice />
        </Modal.Content>
      </FormModal>
      {captcha.Component}
    </>
  );
}
