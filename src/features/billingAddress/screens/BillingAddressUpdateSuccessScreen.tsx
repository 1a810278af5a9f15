/*
 * Ends the billing address form with a message. Its button pops to the details screen instead of
 * pushing another one on top.
 */
import { ButtonSimple, ResultSuccess, ScreenStateResult } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/** Confirms that the billing address is saved. */
export function BillingAddressUpdateSuccessScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'BillingAddressUpdateSuccess'>();
  // The type comes from the form's onSubmit: 'create' takes the wording for a new address,
  // anything else that for a change.
  const variant = params.type === 'create' ? 'successCreateModal' : 'successUpdateModal';
  return (
    <ScreenStateResult
      Result={ResultSuccess}
      testID={name}
      text={t(`billingAddressUpdate.${variant}.description`)}
      title={t(`billingAddressUpdate.${variant}.title`)}
    >
      <ButtonSimple
        onPress={() => navigation.popTo('BillingAddressDetails')}
        testID="BillingAddressUpdateSuccessConfirm"
        text={t('billingAddressUpdate.buttons.ok')}
      />
    </ScreenStateResult>
  );
}
