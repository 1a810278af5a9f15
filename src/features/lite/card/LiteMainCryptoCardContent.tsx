// The sections of the card page, by what the page is about.
import { CryptoCardCaptureSupportClickLocation } from '#/features/cryptoCard/core/cryptoCardCapture';
import {
  useCryptoCardAccount,
  useCryptoCardAccountPersisted,
} from '#/features/cryptoCard/core/useCryptoCardAccount';
import {
  CryptoCardAccountDetails,
  CryptoCardSupportButton,
} from '#/features/cryptoCard/dashboard/statePages';
import {
  useCryptoCardWaitListAccountSync,
  useCryptoCardWaitListRetryKyc,
} from '#/features/cryptoCard/dashboard/useCryptoCardWaitList';
import {
  CryptoCardPendingReferral,
  useCryptoCardKycOnboardingReferral,
} from '#/features/cryptoCard/opening/CryptoCardPendingReferral';
import { CryptoCardDashboardTransactionWidget } from '#/features/cryptoCard/transactions/CryptoCardDashboardTransactionWidget';
import { useAction } from '#/shared/action/useAction';
import { CryptoCardAccountProvider } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  AnimationSection,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  SPACE,
  Styles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteSection } from '../components/LiteSurfaces';
import { LiteCryptoCardSection } from './LiteCryptoCardSection';
import { LiteMainCryptoCardLandingSection } from './LiteMainCryptoCardLandingSection';
import { LiteCryptoCardState as State } from './liteCryptoCardState';

/**
 * isVisible may be left out and then counts as false, so the parts that follow the service stay
 * off unless a caller says that the page is in view.
 */
type ContentProps = { cardState: State; isVisible?: boolean };

/**
 * Chooses the section that goes under the hero. LiteCryptoCardPage doesn't mount it during a
 * migration, so no case is needed for that here.
 */
export function LiteMainCryptoCardContent({ cardState, isVisible = false }: ContentProps) {
  switch (cardState) {
    case State.Dashboard:
      return <LiteCryptoCardSection isVisible={isVisible} />;
    // Both states offer the same help: the account's details and a way to support.
    case State.Error:
    case State.Unknown:
      return <LiteCryptoCardErrorSection />;
    case State.Inactive:
      return <LiteCryptoCardInactiveSection />;
    case State.Landing:
      return <LiteMainCryptoCardLandingSection />;
    case State.Pending:
      return <LiteCryptoCardPendingSection />;
    case State.Rejected:
      return <LiteCryptoCardRejectedSection />;
    // The follower stands beside the section and not inside it, because the section may draw
    // nothing when the retry is hidden, and the account still has to be followed then.
    case State.WaitList:
      return (
        <>
          {isVisible && <WaitListFollow />}
          <LiteCryptoCardWaitListSection />
        </>
      );
    // Loading and Maintenance end up here, and their heroes stand alone. A new state would also
    // land here without a compile error, unlike in the page's table of heroes, so it needs a look
    // at this switch.
    default:
      return null;
  }
}

/**
 * Support is the only action here, so it gets the primary button.
 */
function LiteCryptoCardErrorSection() {
  return (
    <LiteSection style={styles.section}>
      <CryptoCardAccountDetails />
      <CryptoCardSupportButton
        Button={ButtonPrimary}
        location={CryptoCardCaptureSupportClickLocation.StateError}
        text={t('cryptoCard.dashboard.state.error.support')}
      />
    </LiteSection>
  );
}

function LiteCryptoCardRejectedSection() {
  const navigation = useNavigation();
  // The verification that it leads to is this issuer's.
  const canRetry = useCryptoCardAccount().provider === CryptoCardAccountProvider.Brenholt;
  // The support button gives way to the retry: it is primary when it stands alone and secondary
  // when the user can verify again. For another provider, only the account's details and support
  // are shown.
  return (
    <LiteSection style={styles.section}>
      <CryptoCardAccountDetails />
      {canRetry && (
        <ButtonSimple
          onPress={() => navigation.navigate('CryptoCardKycOnboarding')}
          testID="Retry"
          text={t('cryptoCard.dashboard.state.rejected.retry')}
        />
      )}
      <CryptoCardSupportButton
        Button={canRetry ? ButtonSecondary : ButtonPrimary}
        location={CryptoCardCaptureSupportClickLocation.StateRejected}
        text={t('cryptoCard.dashboard.state.rejected.support')}
      />
    </LiteSection>
  );
}

/**
 * Shows the referral that goes with a pending application, and nothing at all until there is one.
 */
function LiteCryptoCardPendingSection() {
  const { account } = useCryptoCardAccount();
  const persisted = useCryptoCardAccountPersisted();
  // The persisted account stands in while the live one is absent, so the referral can be asked for
  // early. The live account wins as soon as it is there, and with neither the provider is
  // undefined.
  const { data: referral } = useCryptoCardKycOnboardingReferral((account ?? persisted)?.provider);
  return referral ? (
    <LiteSection>
      <CryptoCardPendingReferral referral={referral} />
    </LiteSection>
  ) : null;
}

/** The holder of a closed account still sees what its cards paid. */
function LiteCryptoCardInactiveSection() {
  return (
    <AnimationSection>
      <CryptoCardDashboardTransactionWidget />
    </AnimationSection>
  );
}

/** Only while the page is in front: what the service answers may lead to another screen. */
function WaitListFollow() {
  // A component of its own lets the caller switch the hook on and off by mounting it, which a
  // condition around the hook itself couldn't do.
  useCryptoCardWaitListAccountSync(false);
  return null;
}

/**
 * Lets a user on the waiting list go through verification again, if that is open to them.
 */
function LiteCryptoCardWaitListSection() {
  const { hideRetryKyc, retryKyc } = useCryptoCardWaitListRetryKyc();
  // useAction runs retryKyc and reports when it is pending, which the button shows as loading.
  const retry = useAction(retryKyc);
  // This return has to stay below both hooks: React needs the same hooks in the same order on each
  // render, and hideRetryKyc may change between renders.
  if (hideRetryKyc) return null;
  return (
    <LiteSection style={styles.section}>
      <ButtonSimple
        loading={retry.isPending}
        onPress={retry.run}
        testID="RetryKyc"
        text={t('cryptoCard.dashboard.state.waitList.retryKyc')}
      />
    </LiteSection>
  );
}

const styles = Styles.create({ section: { gap: SPACE.s } });
