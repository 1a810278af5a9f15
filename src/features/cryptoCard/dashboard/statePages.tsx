/*
 * Chooses and draws the page for an account that has no dashboard, going by its status and then by
 * its migration. The pages share one frame with a header, a result and a row of buttons, and
 * differ in their words and in what they offer: support, a new application, another verification
 * or the way home. Two of them also do work while they are open: the wait list page runs the
 * account sync, and the migration page polls the accounts.
 */
import type { ReactNode } from 'react';
import { useAction } from '#/shared/action/useAction';
import {
  CryptoCardAccountProvider,
  CryptoCardAccountStatus as Status,
} from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AlertSimple,
  type ButtonMember,
  ButtonPrimary,
  ButtonSecondary,
  ButtonSimple,
  ResultError,
  ResultInfo,
  type ResultMember,
  ResultPending,
  ResultSimple,
  SPACE,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { type CryptoCardAccount, cryptoCardAccountsQuery } from '../core/api/cryptoCardAccounts';
import { cryptoCardAccountStatusIsKnown } from '../core/cryptoCardAccountRules';
import {
  CryptoCardCaptureSupportClickLocation,
  cryptoCardCaptureSupportClick,
} from '../core/cryptoCardCapture';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import {
  CryptoCardPendingReferral,
  useCryptoCardKycOnboardingReferral,
} from '../opening/CryptoCardPendingReferral';
import { CryptoCardDashboardAccountState, CryptoCardDashboardStateHeader } from './dashboardStates';
import {
  useCryptoCardWaitListAccountSync,
  useCryptoCardWaitListRetryKyc,
} from './useCryptoCardWaitList';

/**
 * In milliseconds, so half a minute between two requests.
 */
const MIGRATION_POLL_INTERVAL = 30_000;

/**
 * `didJustCreate` matters only to the wait list page, which hands it to its account sync.
 */
type AccountProps = { account: CryptoCardAccount; didJustCreate: boolean };

/** The page of an account that has no dashboard to show. */
export function CryptoCardDashboardStatePage({ account, didJustCreate }: AccountProps) {
  const { migration, status } = account;
  // The order counts. Pending, rejected and wait list accounts get their own page even if a
  // migration is running, because these checks come first.
  if (status === Status.Pending) return <CryptoCardDashboardStatePending />;
  if (status === Status.Rejected) return <CryptoCardDashboardStateRejected />;
  if (status === Status.WaitList)
    return <CryptoCardDashboardStateWaitList didJustCreate={didJustCreate} />;
  // A failed account shows its error and not the migration, which would otherwise ask the holder
  // to wait. Any other status that gets this far gives way to a running migration.
  if (status !== Status.Error && migration === 'running')
    return <CryptoCardDashboardStateMigration />;
  // Everything left ends here, including a status this app doesn't know. `isKnown` then separates
  // a real error from an account that is merely not understood.
  return <CryptoCardDashboardStateError isKnown={cryptoCardAccountStatusIsKnown(status)} />;
}

type StatePageProps = {
  buttons: ReactNode;
  children?: ReactNode;
  Result: ResultMember;
  text: string;
  title: string;
};

/**
 * `Result`, `text` and `title` are gathered in the rest and go to the result unchanged, so a page
 * only has to name them.
 */
function StatePage({ buttons, children, ...result }: StatePageProps) {
  return (
    <CryptoCardDashboardAccountState
      buttons={buttons}
      styleContent={{ gap: SPACE.xl, justifyContent: 'center' }}
      testID={useRoute().name}
    >
      <CryptoCardDashboardStateHeader showsAccountSelect />
      <ResultSimple {...result} />
      {children}
    </CryptoCardDashboardAccountState>
  );
}

/**
 * Leads to the Home tab inside the tabs, not merely one step back, and so works the same however
 * the page was reached.
 */
function HomeButton({ Button }: { Button: ButtonMember }) {
  const navigation = useNavigation();
  return (
    <ButtonSimple
      Button={Button}
      onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
      testID="GoToMain"
      text={t('cryptoCard.migrationState.button')}
    />
  );
}

type SupportButtonProps = {
  Button: ButtonMember;
  /**
   * Tells the capture event which page the support button was pressed on; it isn't passed on to
   * the button.
   */
  location: EnumValue<typeof CryptoCardCaptureSupportClickLocation>;
  text: string;
};

export function CryptoCardSupportButton({ location, ...props }: SupportButtonProps) {
  const navigation = useNavigation();
  const open = () => {
    cryptoCardCaptureSupportClick({ location });
    navigation.navigate('Support');
  };
  return <ButtonSimple {...props} onPress={open} testID="Support" />;
}

/** The service's own words on what went wrong. */
export function CryptoCardAccountDetails() {
  // The text is read from the current account and not from a prop. Without an account, or with no
  // details on it, nothing is drawn.
  const details = useCryptoCardAccount().account?.details;
  return details ? <AlertSimple text={details} /> : null;
}

/**
 * One flag switches the drawing and both texts together: a known status gets the error look, an
 * unknown one the milder info look with the `unknown` words.
 */
function CryptoCardDashboardStateError({ isKnown }: { isKnown: boolean }) {
  return (
    <StatePage
      buttons={
        <CryptoCardSupportButton
          Button={ButtonPrimary}
          location={CryptoCardCaptureSupportClickLocation.StateError}
          text={t('cryptoCard.dashboard.state.error.support')}
        />
      }
      Result={isKnown ? ResultError : ResultInfo}
      text={t(`cryptoCard.dashboard.state.${isKnown ? 'error' : 'unknown'}.text`)}
      title={t(`cryptoCard.dashboard.state.${isKnown ? 'error' : 'unknown'}.title`)}
    >
      <CryptoCardAccountDetails />
    </StatePage>
  );
}

function CryptoCardDashboardStateRejected() {
  const navigation = useNavigation();
  // Only this issuer takes a second application, after a new verification.
  const canRetry = useCryptoCardAccount().provider === CryptoCardAccountProvider.Brenholt;
  // Support is the main button only when it stands alone. Where a second application is possible,
  // that comes first and support steps back to secondary.
  return (
    <StatePage
      buttons={
        <>
          {canRetry && (
            <ButtonSimple
              onPress={() => navigation.navigate('CryptoCardKycOnboarding')}
              testID="ApplyAgain"
              text={t('cryptoCard.dashboard.state.rejected.retry')}
            />
          )}
          <CryptoCardSupportButton
            Button={canRetry ? ButtonSecondary : ButtonPrimary}
            location={CryptoCardCaptureSupportClickLocation.StateRejected}
            text={t('cryptoCard.dashboard.state.rejected.support')}
          />
        </>
      }
      Result={ResultError}
      text={t('cryptoCard.dashboard.state.rejected.text')}
      title={t('cryptoCard.dashboard.state.rejected.title')}
    >
      <CryptoCardAccountDetails />
    </StatePage>
  );
}

function CryptoCardDashboardStatePending() {
  const { provider } = useCryptoCardAccount();
  // The referral is an extra: the page is complete without it, and it appears once the query has
  // data for this provider.
  const { data: referral } = useCryptoCardKycOnboardingReferral(provider);
  const isBrenholt = provider === CryptoCardAccountProvider.Brenholt;
  return (
    <StatePage
      buttons={<HomeButton Button={ButtonSecondary} />}
      Result={ResultPending}
      text={t(`cryptoCard.dashboard.state.pending.${isBrenholt ? 'brenholtText' : 'text'}`)}
      title={t('cryptoCard.dashboard.state.pending.title')}
    >
      {referral && <CryptoCardPendingReferral referral={referral} />}
    </StatePage>
  );
}

function CryptoCardDashboardStateWaitList({ didJustCreate }: { didJustCreate: boolean }) {
  // Called for its effect alone, as nothing it might return is used here. It runs for as long as
  // this page is mounted.
  useCryptoCardWaitListAccountSync(didJustCreate);
  const { hideRetryKyc, retryKyc } = useCryptoCardWaitListRetryKyc();
  // Wrapping the retry in an action gives the button its loading state, so the user sees that the
  // press was taken while the request is under way.
  const retry = useAction(retryKyc);
  return (
    <StatePage
      buttons={
        <>
          {!hideRetryKyc && (
            <ButtonSimple
              loading={retry.isPending}
              onPress={retry.run}
              testID="RetryKyc"
              text={t('cryptoCard.dashboard.state.waitList.retryKyc')}
            />
          )}
          <HomeButton Button={ButtonSecondary} />
        </>
      }
      Result={ResultPending}
      text={t('cryptoCard.dashboard.state.waitList.text')}
      title={t('cryptoCard.dashboard.state.waitList.title')}
    />
  );
}

function CryptoCardDashboardStateMigration() {
  // The result isn't read, since the page's words are fixed; the call is there to keep the shared
  // accounts query fresh. `refetchOnMount: 'always'` asks at once even if the cached accounts
  // still count as fresh, and the interval then repeats it until the page unmounts. Without the
  // polling, an open page wouldn't notice by itself that the migration is over.
  useQuery(cryptoCardAccountsQuery(), {
    refetchInterval: MIGRATION_POLL_INTERVAL,
    refetchOnMount: 'always',
  });
  return (
    <StatePage
      buttons={<HomeButton Button={ButtonPrimary} />}
      Result={ResultPending}
      text={t('cryptoCard.migrationState.text')}
      title={t('cryptoCard.migrationState.title')}
    />
  );
}
