import ScanLine from 'lucide-react-native/icons/scan-line';
import { z } from 'zod';
import { SecuritySettingsHeader } from '#/features/account/security/components/SecuritySettingsHeader';
import { twoFaPerformWithEmailStrict } from '#/features/twoFa/utils/perform/twoFaPerformWithEmailStrict';
import { twoFaEmailSend } from '#/features/twoFa/utils/twoFaEmailSend';
import { twoFaSubmit } from '#/features/twoFa/utils/twoFaSubmit';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonPrimary,
  ButtonSimple,
  Screen,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { FieldButtonPaste } from '#/shared/designSystem/components/field/FieldButtonPaste';
import { FormFieldInputSimple } from '#/shared/designSystem/components/formHeadless/FormFieldInputSimple';
import { formErrorForField } from '#/shared/designSystem/components/formHeadless/formErrors';
import { validationNotEmpty } from '#/shared/designSystem/components/formHeadless/formValidators';
import { useForm } from '#/shared/designSystem/components/formHeadless/useForm';
import { useFormField } from '#/shared/designSystem/components/formHeadless/useFormField';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { WhitelistCurrencyField } from '../components/WhitelistCurrencyField';
import { addressFromScan } from '../core/addressFromScan';
import { whitelistAddressAddMutation } from '../core/api/whitelistAddressAddMutation';

const DESCRIPTION_LENGTH_MAX = 200;
const required = z.string().superRefine(validationNotEmpty);
const schema = z.object({ address: required, description: z.string(), ticker: required });

/** Adds an address to the whitelist. */
export function AddAddressScreen() {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const route = useRoute<{ scannedAddress?: string } | undefined>();
  const user = useUser().data;

  const form = useForm({
    defaultValues: { address: '', description: '', ticker: '' },
    validators: { onSubmit: schema },
    onSubmit: async ({ value }) => {
      if (!user) return;
      const address = value.address.trim();
      const purpose = { type: 'add-to-whitelist', typeId: address };
      const isAdded = await twoFaSubmit(() =>
        twoFaPerformWithEmailStrict(
          (twoFa) =>
            mutationExecute(whitelistAddressAddMutation(), {
              ...purpose,
              address,
              description: value.description.trim(),
              ticker: value.ticker,
              twoFa,
            }),
          { user, shouldSendInitially: true, onResend: () => twoFaEmailSend(purpose) },
        ),
      );
      if (!isAdded) return;
      toastSuccessShow(t('whitelist.toast.success'));
      navigation.goBack();
    },
  });
  const ticker = useFormField({ form, name: 'ticker' });

  useNavigationRouteConsume(route, () => {
    const scanned = route.params?.scannedAddress;
    if (scanned) form.setFieldValue('address', addressFromScan(scanned));
  });

  return (
    <Screen testID={route.name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.s }}>
        <SecuritySettingsHeader
          description={t('whitelist.add.description')}
          title={t('whitelist.add.title')}
        />
        <WhitelistCurrencyField
          error={formErrorForField(ticker.errors)}
          onSelect={ticker.handleChange}
          ticker={ticker.value || undefined}
        />
        <FormFieldInputSimple
          autoCapitalize="none"
          autoCorrect={false}
          form={form}
          label={t('whitelist.add.address')}
          name="address"
          placeholder={t('whitelist.add.addressPlaceholder')}
          size="l"
          spellCheck={false}
          testID="WhitelistAddress"
        >
          <FieldButtonPaste />
          <ButtonIcon
            accessibilityLabel={t('whitelist.add.scan')}
            Button={ButtonPlainPrimary}
            Icon={ScanLine}
            onPress={() => navigation.navigate('AddAddressScan')}
            testID="WhitelistScan"
          />
        </FormFieldInputSimple>
        <FormFieldInputSimple
          form={form}
          label={t('whitelist.add.name')}
          maxLength={DESCRIPTION_LENGTH_MAX}
          name="description"
          placeholder={t('whitelist.add.namePlaceholder')}
          size="l"
          testID="WhitelistDescription"
        />
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          Button={ButtonPrimary}
          onPress={() => form.handleSubmit()}
          size="l"
          testID="Submit"
          text={t('whitelist.add.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
