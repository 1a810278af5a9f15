// The one-off notices of the home screen, in the order that decides between equal priorities.

import { useEffect } from 'react';
import {
  accountCashBalanceConsentQuery,
  accountCashBalanceContentVersionQuery,
} from '#/features/account/core/api/cashBalance';
import { accountCashBalanceDecisionIsDue } from '#/features/account/core/cashBalanceConsent';
import { subAccountIsSwitched } from '#/features/account/core/subAccount/subAccountIsSwitched';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { cryptoCardAccountIsOpened } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import { cryptoCardProviderSupportsProvisioning } from '#/features/cryptoCard/core/cryptoCardProviders';
import {
  cryptoCardAccountProvisioningInfoQuery,
  cryptoCardCanProvision,
} from '#/features/cryptoCard/core/cryptoCardProvisioning';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { useCryptoCardAccountCards } from '#/features/cryptoCard/core/useCryptoCardCards';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { kycAccountStatus, kycTierShouldShowQesModal } from '#/features/kyc/core/kycTier';
import { rfqEligibilityQuery } from '#/features/rfq/core/api/rfqQuote';
import { rfqAttributionIsFresh } from '#/features/rfq/core/rfqAttributionIsFresh';
import { RfqIneligibilityReason } from '#/features/rfq/core/rfqEnums';
import { rfqStore, rfqStoreActions } from '#/features/rfq/core/store/rfqStore';
import { useRfqActiveQuote } from '#/features/rfq/core/useRfqActiveQuote';
import { appStateSubscribe } from '#/platform/appState';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { apiSettingsQuery } from '#/shared/api/core/session/apiSettingsQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import { cryptoCardNavigateToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import {
  LiteAppMode,
  LiteFirstDepositStatus,
  liteStore,
  liteStoreActions,
} from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceTotalQuery } from '#/shared/currency/balance/balanceTotalQuery';
import { modalLazy, modalPresent, useModalQueue, useStore } from '#/shared/designSystem';
import { EnvRegionId } from '#/shared/env/core/EnvRegion';
import { envVersionLessThan } from '#/shared/env/core/envVersion';
import { envAuth, envRegion } from '#/shared/env/utils/envRegion';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { welcomeSecurityDidComplete } from '#/shared/notifications/welcomeSecurityDidComplete';
import { accountUpdateInfoQuery } from '#/shared/other/appUpdate/accountUpdateInfoQuery';
import { appUpdateStore } from '#/shared/other/appUpdate/appUpdateStore';
import { useAccountForceUpdateRequired } from '#/shared/other/appUpdate/useAccountForceUpdateRequired';
import { COUNTRY_CODE_GB } from '#/shared/other/core/constants/appConstants';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useFirebaseAppConfig } from '#/shared/other/remoteConfig/useFirebaseAppConfig';
import { generalStore, generalStoreActions } from '#/shared/other/store/generalStore';
import { dateFromSeconds } from '#/shared/time/date';
import { DURATION_DAY } from '#/shared/time/duration';
import { useDurationSince } from '#/shared/time/useDurationSince';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import { homeShownMark, homeStore, homeWasShown } from '../core/homeStore';
import { useHomeWelcomeIsCompleted } from '../core/useHomeWelcomeIsCompleted';
import { HOME_UPDATE_EVENTS } from '../utils/analytics/homeCapture';
import { completeSecuritySetup } from '../welcome/completeSecuritySetup';
import { HomeTour } from './HomeTour';
import { type PromptQueue, usePrompt } from './usePrompt';

/**
 * A function, so that the import starts when a modal is loaded and not with the home screen. The
 * four modals below name the same module, which `import()` loads once.
 */
const own = () => import('./promptModals');
const HomeInvitationModal = modalLazy(() => own().then((m) => m.HomeInvitationModal));
const HomeWithdrawalModal = modalLazy(() => own().then((m) => m.HomeWithdrawalModal));
const HomeDepositFiatModal = modalLazy(() => own().then((m) => m.HomeDepositFiatModal));
const HomeGbRestrictionModal = modalLazy(() => own().then((m) => m.HomeGbRestrictionModal));
const LiteFirstDepositModal = modalLazy(() =>
  import('#/features/lite/components/LiteFirstDepositModal').then((m) => m.LiteFirstDepositModal),
);
const UpdateAppModal = modalLazy(() =>
  import('#/shared/other/appUpdate/UpdateAppModal').then((m) => m.UpdateAppModal),
);
const AccountCashBalanceModal = modalLazy(() =>
  import('#/features/account/components/AccountCashBalanceModal').then(
    (m) => m.AccountCashBalanceModal,
  ),
);
const qes = () => import('#/features/kyc/components/KycQesModals');
const KycQesRequiredModal = modalLazy(() => qes().then((m) => m.KycQesRequiredModal));
const KycQesNoticeModal = modalLazy(() => qes().then((m) => m.KycQesNoticeModal));
const RfqIneligibleModal = modalLazy(() =>
  import('#/features/rfq/components/rfqNotices').then((m) => m.RfqIneligibleModal),
);

/**
 * Milliseconds, since it is compared with a difference of `Date.now()` values.
 */
const QES_PAUSE = 30 * DURATION_DAY;
const EU_COUNTRIES =
  'AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK'.split(' ');

/** An invitation that each account gets once on this phone. */
function useInvitation(
  queue: PromptQueue,
  name: 'eu' | 'security',
  priority: number,
  isDue: boolean,
  accept: () => void,
) {
  // The account's id is part of the flag, so a second account on the same phone still gets its own
  // invitation.
  const flag = `${name}/${useUser().data?.externalId}`;
  usePrompt(queue, priority, isDue && !homeWasShown(flag), async () => {
    // Marked before the modal opens, so an invitation that is put off with "later" counts as shown
    // too.
    homeShownMark(flag);
    await modalPresent(HomeInvitationModal, name);
    // Reached only when the modal resolves; closing it calls `onReject`, and the next step is not
    // taken.
    accept();
  });
}

/**
 * The lowest number of all the prompts, so a waiting update goes before everything else. A forced
 * update is left out here.
 */
function useHomeUpdateAppQueue(queue: PromptQueue) {
  const isForced = useAccountForceUpdateRequired();
  const info = useQuery(accountUpdateInfoQuery()).data;
  const { lastDisplayDate, skippedUpdateVersion } = useStore(appUpdateStore, (state) => state);
  // A skipped version silences only itself: with 2.3 skipped, a store version of 2.3 offers
  // nothing, while 2.4 is offered again.
  const isOffered =
    !isForced &&
    !!info?.hasUpdate &&
    envVersionLessThan(skippedUpdateVersion, info.storeVersionInfo.version);
  // The clock ticks only while an update waits for its day.
  const since = useDurationSince(isOffered ? new Date(lastDisplayDate) : undefined);
  // Shown 23 hours ago it still waits, shown 25 hours ago it is due.
  usePrompt(queue, 1, since > DURATION_DAY, () => modalPresent(UpdateAppModal, HOME_UPDATE_EVENTS));
}

function useKycStatus() {
  return useQueryRealtime(kycTierListQuery(), { select: kycAccountStatus }).data;
}

function useHomeWelcomeKycQueue(queue: PromptQueue) {
  const navigation = useNavigation();
  const isPro = useLiteAppMode() === LiteAppMode.Pro;
  const status = useKycStatus();
  const isCompleted = useHomeWelcomeIsCompleted(isPro);
  const wasShown = useStore(generalStore, (state) => state.isVerificationModalShown);
  // While the tiers load the status is undefined, which matches neither value, so nobody is
  // invited too early. `Submitted` belongs to the security prompt, so the two never become due
  // from the same status.
  const isOpen = status === KycTierStatus.Applied || status === KycTierStatus.NotStarted;
  // The tour asks for the opposite value of `isCompleted`, so these two prompts cannot both become
  // due in one state of the welcome steps.
  usePrompt(queue, 4, isPro && isOpen && !isCompleted && !wasShown, async () => {
    // Set before the modal is awaited, because a user who closes it never gets to the lines after
    // the await.
    generalStoreActions().setIsVerificationModalShown(true);
    await modalPresent(HomeInvitationModal, 'verification');
    navigation.navigate('Kyc');
  });
}

function useHomeSecurityQueue(queue: PromptQueue) {
  const navigation = useNavigation();
  const user = useUser().data;
  // The check for `user` comes first because the completion rule needs one, and it also keeps an
  // undefined id out of the flag that `useInvitation` builds.
  const isDue =
    useKycStatus() === KycTierStatus.Submitted && !!user && !welcomeSecurityDidComplete(user);
  useInvitation(queue, 'security', 5, isDue, () => completeSecuritySetup(navigation));
}

/**
 * Nothing is marked as shown, so the notice returns each time the home prompts are mounted anew,
 * for as long as the restriction lasts.
 */
function useHomeWithdrawalModalQueue(queue: PromptQueue) {
  const end = useQuery(apiSettingsQuery()).data?.withdrawalRestrictionEndTimeInSeconds;
  const left = useDurationUntil(end ? dateFromSeconds(end) : undefined);
  // The end stays in seconds for the modal's countdown; only the duration above needs it as a
  // date. The callback keeps the `end` of the render in which the prompt became due.
  usePrompt(queue, 6, left > 0, () =>
    modalPresent(HomeWithdrawalModal, { withdrawalRestrictionEndTimeInSeconds: end ?? 0 }),
  );
}

function useHomeDepositFiatQueue(queue: PromptQueue) {
  const canDeposit = featureIsEnabled(useAppFeatures().deposit);
  // Compared with `false` and not negated: a user or privileges that are not loaded yet give
  // undefined, which must not pass for a missing deposit.
  const isMissing = useUser().data?.privileges?.hasFiatDeposit === false;
  usePrompt(queue, 7, canDeposit && isMissing, () => modalPresent(HomeDepositFiatModal, undefined));
}

/** The current account's cards, and which of them the phone's wallet holds. */
function useCryptoCardAccountProvisioningInfo({ enabled }: { enabled: boolean }) {
  const { account } = useCryptoCardAccount();
  const cards = useCryptoCardAccountCards();
  // No query is made for a provider without provisioning, nor before the cards are known; `tokens`
  // then stays undefined, which callers must read as unknown and not as none.
  const isAsked = enabled && cryptoCardProviderSupportsProvisioning(account?.provider);
  const { data, refetch } = useQuery(
    isAsked && cards ? cryptoCardAccountProvisioningInfoQuery(cards) : queryConfigSkip(),
  );
  // The effect depends on this flag and not on `data`, so a refetch that brings new data does not
  // renew the subscription.
  const hasTokens = data !== undefined;
  useEffect(() => {
    // A card may be added to the wallet, or removed, outside the app, so the answer is asked for
    // again when the app comes back to the front.
    if (hasTokens) return appStateSubscribe((state) => state === 'active' && void refetch());
  }, [hasTokens, refetch]);
  return { cards, tokens: data };
}

/** For a first card that becomes usable: whoever had one when this phone first looked knows. */
function useHomeCryptoCardApplePayQueue(queue: PromptQueue) {
  const navigation = useNavigation();
  const id = useUser().data?.externalId;
  // Two marks for each account: `looked` says that there once was nothing to add, `done` that the
  // invitation was made.
  const [looked, done] = [`walletLooked/${id}`, `wallet/${id}`];
  const { hadNone, isDone } = {
    hadNone: useStore(homeStore, ({ shown }) => looked in shown),
    isDone: useStore(homeStore, ({ shown }) => done in shown),
  };
  const { account } = useCryptoCardAccount();
  const { cards, tokens } = useCryptoCardAccountProvisioningInfo({ enabled: !isDone });
  // Has three outcomes: undefined while tokens or cards are missing, true when some card is not in
  // the wallet and can be added, and false otherwise, which includes an empty list of cards.
  const canAdd =
    tokens && cards?.some((card) => !tokens[card.id] && cryptoCardCanProvision(card, null));
  // The comparison with `false` matters: if undefined counted, loading alone would set the
  // `looked` mark, and somebody who has had a card all along would be invited as if it were new.
  const hasNone = canAdd === false || (!!account && !cryptoCardAccountIsOpened(account));

  useEffect(() => {
    if (hasNone) homeShownMark(looked);
  }, [hasNone, looked]);
  // An account without cards gives `canAdd` false and sets `looked`; when its first card can be
  // added, `canAdd` turns true and the prompt is due. If a card can be added at the first look,
  // `looked` is not set and nothing is queued.
  usePrompt(queue, 10, !!canAdd && hadNone && !isDone, async () => {
    homeShownMark(done);
    await modalPresent(HomeInvitationModal, 'wallet');
    cryptoCardNavigateToDashboard(navigation);
  });
}

function useHomeGbRestrictionModal(queue: PromptQueue) {
  const settings = useQuery(apiSettingsQuery()).data;
  const wasShown = useStore(generalStore, (state) => state.isGbRestrictionShown);
  // For visitors only, as settings that carry a user rule it out. Settings that are still loading
  // have no country code, so they fail the last test.
  const isDue = !wasShown && !settings?.user && settings?.countryCode === COUNTRY_CODE_GB;
  usePrompt(queue, 9, isDue, () => {
    generalStoreActions().setIsGbRestrictionShown(true);
    return modalPresent(HomeGbRestrictionModal, undefined);
  });
}

function useHomeEuMigrationQueue(queue: PromptQueue) {
  const link = useFirebaseAppConfig().data?.authEuLink;
  const isInEu = EU_COUNTRIES.includes(useUser().data?.country ?? '');
  // All three must be known: without a link there is nowhere to send the user, and without a
  // country the list cannot match.
  const isDue = !!link && isInEu && envRegion().id !== EnvRegionId.EU;
  useInvitation(queue, 'eu', 10, isDue, () => linkingOpenExternalUrl(link ?? ''));
}

function useAccountCashBalanceConsentQueue(queue: PromptQueue) {
  const user = useUser().data;
  // A sub-account is left out, and neither query runs until the user is known.
  const enabled =
    !!user && envRegion().isCashBalanceEvaluationEnabled && !subAccountIsSwitched(user);
  const consent = useQuery(accountCashBalanceConsentQuery(), { enabled });
  const content = useQuery(accountCashBalanceContentVersionQuery(), { enabled });
  // The rule compares both answers, so both must have succeeded; a failed query means no prompt.
  // `enabled` is tested again so that an answer from before cannot queue it where it does not
  // apply.
  const isDue =
    enabled &&
    consent.isSuccess &&
    content.isSuccess &&
    accountCashBalanceDecisionIsDue(consent.data, content.data);
  usePrompt(queue, 6, isDue, () => modalPresent(AccountCashBalanceModal, { mode: 'decision' }));
}

function useKycQesRequiredModal(queue: PromptQueue) {
  const hasLink = !!useFirebaseAppConfig().data?.authEuLink;
  const tiers = useQueryRealtime(kycTierListQuery()).data;
  // A time that was never set reads as 0, which is longer ago than the pause. Shown 29 days ago it
  // stays quiet, 31 days ago it may come again.
  const isLongAgo = useStore(
    generalStore,
    ({ lastQesModalShownAt = 0 }) => Date.now() - lastQesModalShownAt > QES_PAUSE,
  );
  const isGlobal = envAuth().authUserAgreementRegion === EnvRegionId.Global;
  const isDue = isGlobal && isLongAgo && !!tiers && kycTierShouldShowQesModal(tiers, hasLink);
  // One prompt with two modals: the notice opens after the first has resolved, and no other prompt
  // of the queue is meant to come between them.
  usePrompt(queue, 8, isDue, async () => {
    await modalPresent(KycQesRequiredModal, undefined);
    await modalPresent(KycQesNoticeModal, undefined);
  });
}

function useRfqIneligibleQueue(queue: PromptQueue) {
  const navigation = useNavigation();
  // Needs an attribution that is fresh, not yet answered with this notice, and without an intent.
  // Otherwise the eligibility query is not made.
  const enabled = useStore(
    rfqStore,
    ({ capturedAt, intent, isIneligibleShown }) =>
      rfqAttributionIsFresh(capturedAt) && !isIneligibleShown && intent === null,
  );
  const active = useRfqActiveQuote().data;
  const eligibility = useQuery(rfqEligibilityQuery(), { enabled }).data;
  // The tests for `false` and `null` tell a real answer from one that is still loading: a missing
  // `active` gives undefined and fails. Any quote, or a last status of one, also keeps the notice
  // away.
  const isDue =
    enabled &&
    eligibility?.eligible === false &&
    active?.quote === null &&
    active.lastQuoteStatus === null;
  usePrompt(queue, 6, isDue, async () => {
    // This turns `enabled` off while the prompt is running. It carries on all the same, since a
    // prompt that was queued no longer looks at `isDue`.
    rfqStoreActions().markIneligibleShown();
    const reason = eligibility?.reason ?? RfqIneligibilityReason.FeatureDisabled;
    await modalPresent(RfqIneligibleModal, { reason });
    // Comes after the await, so the user has dealt with the notice before the screen changes.
    buyCryptoPopToConvert(navigation, { type: ConvertType.Buy });
  });
}

/** Whether the user holds anything; nothing while that isn't known. */
function useHasFunds({ enabled }: { enabled: boolean }): boolean | undefined {
  const { data } = useQueryRealtime(balanceTotalQuery(), { enabled });
  // An answer without any balances gives false, while no answer gives undefined. The first deposit
  // relies on that difference.
  return data && Object.values(data).some(({ total }) => hasBalance(total));
}

const { Done, Unchecked, Waiting } = LiteFirstDepositStatus;

/** For the first money that comes in while the lite app is in use. */
function useHomeLiteFirstDepositQueue(queue: PromptQueue) {
  const status = useStore(liteStore, (state) => state.firstDepositStatus);
  // Once the status is `Done`, the realtime balance is no longer followed for this prompt.
  const enabled = useLiteAppMode() === LiteAppMode.Lite && status !== Done;
  const hasFunds = useHasFunds({ enabled });

  // The first known balance sets the starting point. Whoever already holds something goes straight
  // to `Done` and never sees the prompt; an empty account goes to `Waiting`, and only from there
  // can money that comes in make it due.
  useEffect(() => {
    if (!enabled || hasFunds === undefined || status !== Unchecked) return;
    liteStoreActions().setFirstDepositStatus(hasFunds ? Done : Waiting);
  }, [enabled, hasFunds, status]);

  usePrompt(queue, 9, enabled && status === Waiting && hasFunds === true, () => {
    // Set when its turn comes and not when it is queued, so a prompt that is dropped before then
    // leaves the status at `Waiting`.
    liteStoreActions().setFirstDepositStatus(Done);
    return modalPresent(LiteFirstDepositModal);
  });
}

/**
 * Each hook adds its prompt from an effect, and effects run in the order of these calls. If the
 * withdrawal, cash balance and ineligibility prompts, all of priority 6, become due in one render,
 * they are queued in that order. Moving a line therefore changes what comes first.
 */
function useHomeModalQueue(): PromptQueue {
  const queue = useModalQueue();
  useHomeUpdateAppQueue(queue);
  useHomeWelcomeKycQueue(queue);
  useHomeSecurityQueue(queue);
  useHomeWithdrawalModalQueue(queue);
  useHomeDepositFiatQueue(queue);
  useHomeCryptoCardApplePayQueue(queue);
  useHomeGbRestrictionModal(queue);
  useHomeEuMigrationQueue(queue);
  useAccountCashBalanceConsentQueue(queue);
  useKycQesRequiredModal(queue);
  useHomeLiteFirstDepositQueue(queue);
  useRfqIneligibleQueue(queue);
  return queue;
}

/**
 * Apart from `HomePrompts` so that its key can throw away all the hooks at once.
 */
function Queue() {
  const queue = useHomeModalQueue();
  return <HomeTour queue={queue} />;
}

/** Nothing until its turn comes. What waits, and what was shown, ends with the account that it was for. */
export function HomePrompts() {
  const user = useUser().data;
  const isLoggedIn = useIsLoggedIn();
  // Without this, the prompts would start under the guest key for an account that is still
  // loading, and start over when its user arrives.
  if (isLoggedIn && !user) return null;
  // A new key remounts the queue: prompts that still wait see that their caller is gone and skip
  // themselves, and each hook may queue again for the next account.
  return <Queue key={user?.externalId ?? 'guest'} />;
}
