// What a user is told, or has to accept, before earning.
import Info from 'lucide-react-native/icons/info';
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { LocalTermsState } from '#/features/borrow/components/LocalTermsText';
import { browserOpen } from '#/platform/browserOpen';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertWarning,
  BadgeSimple,
  BadgeWarning,
  ButtonSimple,
  Modal,
  type ModalProps,
  modalPresent,
  Pressable,
  type ScreenProps,
  SPACE,
  SvgAlertFilled,
  useStore,
} from '#/shared/designSystem';
import { envBlogUrl, envRegionEarn, envRegionLocalTerms } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import { generalStore, generalStoreActions } from '#/shared/other/store/generalStore';
import { earnFlexConsentMutation, earnFlexConsentQuery } from '../../core/api/earnFlexConsent';

type Placed = { style?: StyleProp<ViewStyle> };

/** Whether the region has terms of its own that the user has yet to agree to. */
export function useEarnTermsArePending(): boolean {
  // The initializer runs once per mount, so a change of region is noticed only when the component
  // mounts again. The agreement below is read live from the store.
  const [areRequired] = useState(() => envRegionLocalTerms().earn);
  const areAgreed = useStore(generalStore, (state) => state.isTermsEarnShown);
  // The hook has to stay the first operand: after another `&&` it would be skipped on some renders
  // and break the order of hooks.
  return useIsLoggedIn() && areRequired && !areAgreed;
}

/**
 * Sets the flag that `useEarnTermsArePending` reads as agreement, so screens waiting on that hook
 * render again without the terms.
 */
function earnStateHandleAgree(): void {
  generalStoreActions().setIsTermsEarnShown(true);
}

/**
 * The agreement is kept in the general store; no request is sent from here, unlike the consent to
 * flexible plans below.
 */
export function EarnStateTerms(props: ScreenProps) {
  return (
    <LocalTermsState
      {...props}
      agreeText={t('earn.state.terms.agree')}
      onAgree={earnStateHandleAgree}
      title={t('earn.state.terms.title')}
    />
  );
}

/** Resolves when the disclaimer of flexible plans is accepted, now or earlier. */
export function EarnDisclaimerModal({ onReject, onResolve }: ModalProps) {
  // While the answer is loading or has failed there is no data, and that counts as not accepted:
  // the user is asked rather than let through.
  const isAccepted = useQuery(earnFlexConsentQuery()).data?.accepted === true;
  // `onResolve` waits for the mutation to be done, so whoever awaits this modal doesn't go on
  // before the consent is stored.
  const accept = useAction(() => mutationExecute(earnFlexConsentMutation(), undefined), {
    onDone: () => onResolve(),
  });
  // Closing means two things. Once accepted, the modal is mere reading matter and closing resolves
  // it; before that, closing is a refusal and rejects, which stops a caller such as the opening of
  // a flexible plan.
  return (
    <Modal
      isConfirmation={!isAccepted}
      onClose={() => (isAccepted ? onResolve() : onReject())}
      testID="EarnDisclaimerModal"
    >
      <Modal.Content contentContainerStyle={{ paddingBottom: SPACE.l }}>
        <Modal.Title>{t('earn.disclaimer.modal.title')}</Modal.Title>
        <Modal.Text>{t('earn.disclaimer.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        {isAccepted ? (
          <Modal.ButtonClose />
        ) : (
          <ButtonSimple
            loading={accept.isPending}
            onPress={() => accept.run()}
            testID="Accept"
            text={t('earn.disclaimer.modal.button.accept')}
          />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}

/**
 * Reopens the disclaimer at any time, also after it was accepted; the modal then offers a close
 * button in place of the accept button. The result is dropped, as nothing here depends on it.
 * Regions without earn terms get no badge.
 */
export function EarnDisclaimerBadge({ style }: Placed) {
  if (!envRegionEarn().terms) return null;
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={SPACE.s}
      onPress={() => void modalPresent(EarnDisclaimerModal)}
      style={[{ alignSelf: 'flex-start' }, style]}
      testID="EarnDisclaimerBadge"
    >
      <BadgeSimple
        Badge={BadgeWarning}
        IconLeft={SvgAlertFilled}
        IconRight={Info}
        size="l"
        style={{ gap: SPACE.xs }}
        text={t('earn.disclaimer.alert.title')}
      />
    </Pressable>
  );
}

export function EarnRateChangeAlert({ style }: Placed) {
  // The article comes from remote config, so the alert can be switched on and off without a
  // release. Until the config has loaded there is no article and nothing is drawn.
  const article = useFirebaseAppConfig().data?.earnRateChangeArticle;
  // The region must offer fixed plans too, or the alert would speak of plans that the user can't
  // open.
  if (!article || !envRegionEarn().plans.fixed) return null;
  return (
    <AlertWarning style={style}>
      <AlertWarning.Text>{t('earn.rateChangeAlert.text')}</AlertWarning.Text>
      <AlertWarning.ButtonContainer>
        <ButtonSimple
          Button={AlertWarning.Button}
          onPress={() => browserOpen(envBlogUrl(article))}
          testID="RateChangeArticle"
          text={t('earn.rateChangeAlert.button')}
        />
      </AlertWarning.ButtonContainer>
    </AlertWarning>
  );
}
