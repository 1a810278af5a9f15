import { z } from 'zod';
import type { AntiPhishingInfo } from '#/features/twoFa/core/api/securityContract';
import { twoFaPerform } from '#/features/twoFa/utils/perform/twoFaPerform';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { ButtonPrimary, ButtonSimple, Screen, toastSuccessShow } from '#/shared/designSystem';
import { FormFieldInputSimple } from '#/shared/designSystem/components/formHeadless/FormFieldInputSimple';
import { useForm } from '#/shared/designSystem/components/formHeadless/useForm';
import { useTranslation } from '#/shared/localization/useTranslation';
import { SecuritySettingsHeader } from '../SecuritySettingsHeader';
import { antiPhishingCodeChangeMutation } from '../../core/api/antiPhishingCodeChangeMutation';
import { AntiPhishingMainCode } from './AntiPhishingMainCode';
import { AntiPhishingMainWarning } from './AntiPhishingMainWarning';

const LENGTH_MAX = 20;
const schema = z.object({
  antiPhishingCode: z.string().regex(/^[a-z\d]{4,20}$/i, 'antiPhishing.main.field.invalid'),
});

/** Shows the code in force and takes a new one. */
export function AntiPhishingForm({ info, user }: { info: AntiPhishingInfo; user: ApiUser }) {
  const { t } = useTranslation();
  const form = useForm({
    defaultValues: { antiPhishingCode: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value: { antiPhishingCode }, formApi }) => {
      const isChanged = await twoFaSubmit(() =>
        twoFaPerform(
          (twoFa) => mutationExecute(antiPhishingCodeChangeMutation(), { antiPhishingCode, twoFa }),
          { user },
        ),
      );
      if (!isChanged) return;
      formApi.reset();
      toastSuccessShow(t('antiPhishing.main.toast.changed'));
    },
  });

  return (
    <>
      <Screen.Content>
        <SecuritySettingsHeader
          description={t('antiPhishing.main.desc')}
          title={t('antiPhishing.main.title')}
        />
        <AntiPhishingMainWarning info={info} />
        <AntiPhishingMainCode info={info} />
        <FormFieldInputSimple
          autoCapitalize="none"
          autoCorrect={false}
          form={form}
          label={t('antiPhishing.main.field.label')}
          maxLength={LENGTH_MAX}
          name="antiPhishingCode"
          onSubmitEditing={() => void form.handleSubmit()}
          placeholder={t('antiPhishing.main.field.placeholder')}
          size="l"
          style={{ paddingTop: 16 }}
          testID="AntiPhishingNewCode"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          Button={ButtonPrimary}
          onPress={() => form.handleSubmit()}
          size="l"
          testID="Submit"
          text={t('antiPhishing.main.save')}
        />
      </Screen.ButtonContainer>
    </>
  );
}
