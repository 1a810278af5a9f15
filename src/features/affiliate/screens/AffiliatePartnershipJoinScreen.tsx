/*
 * Takes a partner's code and joins that partnership, with a switch for whether the user's data is
 * shared. The form holds both values. Submitting asks for the current settings, has the user
 * confirm if a campaign is already there, and then sends the join request. Whether there was a
 * campaign before is returned from the submit and decides which way the navigation leads
 * afterwards.
 */
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import {
  FormFieldInputPaste,
  FormSubmitButton,
  ModalConfirmResult,
  type ModalProps,
  modalPresent,
  RowToggle,
  Screen,
  Text,
  toastSuccessShow,
  useForm,
  useFormField,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { AffiliateGate } from '../components/affiliateStates';
import { affiliateJoinMutation, affiliateSettingsQuery } from '../core/api/affiliateSettings';
import { affiliateCapturePartnershipJoin } from '../utils/analytics/affiliateCapture';

/**
 * Confirming resolves the modal and closing it rejects. The submit handler awaits the modal
 * without looking at a result, so the rejection is what keeps the join request from being sent.
 */
function AffiliateReplacePartnershipModal({ onReject, onResolve }: ModalProps) {
  return (
    <ModalConfirmResult
      confirmTestID="Replace"
      confirmText={t('affiliate.partnershipSubscription.replaceModal.replace')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="AffiliateReplacePartnershipModal"
      text={t('affiliate.partnershipSubscription.replaceModal.v2.replace')}
      title={t('affiliate.partnershipSubscription.replaceModal.title')}
    />
  );
}

function AffiliatePartnershipJoinForm() {
  const navigation = useNavigation();
  // Sharing starts switched off, and the request wants the opposite flag: an untouched switch is
  // false here and goes out as isAnonymous true.
  const form = useForm({
    defaultValues: { affiliateCode: '', enableShareAffiliate: false },
    validators: {
      // An empty string gets the required error, set on the affiliateCode field itself. Whether a
      // code that was entered exists is for the join request to find out.
      onSubmit: ({ value }) =>
        value.affiliateCode ? undefined : { fields: { affiliateCode: t('validation.required') } },
    },
    onSubmit: async ({ value }) => {
      // No partnership is replaced without asking, not even one that was made a moment ago elsewhere.
      const { campaign } = await queryFetch(affiliateSettingsQuery());
      // Must be worked out before the join, because afterwards the settings could no longer tell a
      // first partnership from a replaced one. The modal, the analytics and the navigation use
      // this one answer.
      const hadPartnership = Boolean(campaign);
      if (hadPartnership) await modalPresent(AffiliateReplacePartnershipModal);
      await mutationExecute(affiliateJoinMutation(), {
        code: value.affiliateCode,
        isAnonymous: !value.enableShareAffiliate,
      });
      // Reached only when the join request did not throw, so a failed or declined join is neither
      // counted nor announced.
      affiliateCapturePartnershipJoin(hadPartnership);
      toastSuccessShow(t('affiliate.toast.success'));
      return hadPartnership;
    },
    action: {
      leadsTo: 'AffiliatePartnership',
      // Gets what onSubmit returned. With true the existing partnership screen is returned to, and
      // with false the stack is reset from that screen to a new one of the same name.
      onDone: (hadPartnership) =>
        hadPartnership
          ? navigation.popTo('AffiliatePartnership')
          : navigationWithReset(navigation, {
              from: 'AffiliatePartnership',
              to: 'AffiliatePartnership',
            }),
      onUnknown: navigation.goBack,
      whereToLook: t('affiliate.partnershipSubscription.join.whereToLook'),
    },
  });
  // The row is a plain toggle that knows nothing of forms, so it is bound by hand: value and
  // handleChange read and write the same form state that the submit handler receives.
  const share = useFormField({ form, name: 'enableShareAffiliate' });

  return (
    <Screen testID="AffiliatePartnershipJoin">
      <Screen.Content>
        <PageHeading
          description={t('affiliate.partnershipSubscription.join.description')}
          title={t('affiliate.partnershipSubscription.join.title')}
        />
        <FormFieldInputPaste
          form={form}
          label={t('affiliate.partnershipSubscription.join.code')}
          maxLength={64}
          name="affiliateCode"
          size="l"
          testID="AffiliateCode"
        />
        <RowToggle
          onValueChange={share.handleChange}
          testID="JoinShareData"
          title={t('affiliate.partnershipSubscription.shareData.title')}
          value={share.value}
        />
        <Text color="textHint" variant="body-s">
          {t('affiliate.partnershipSubscription.shareData.description')}
        </Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <FormSubmitButton
          form={form}
          testID="Submit"
          text={t('affiliate.partnershipSubscription.join.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** Only the partnership's screen opens it: a first join puts a new one of those in its place. */
export function AffiliatePartnershipJoinScreen() {
  // The form is a component of its own so that its hooks run only once the gate renders its
  // children.
  return (
    <AffiliateGate>
      <AffiliatePartnershipJoinForm />
    </AffiliateGate>
  );
}
