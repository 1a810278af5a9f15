// The checks that come before the screen of a deposit or a withdrawal.

import { type ReactNode, useEffect } from 'react';
import { assetIsRestricted } from '#/features/balance/components/restricted/restrictedAsset';
import { feesListQuery, feesNetworksFill } from '#/features/fees/core/feesList';
import { KycDisabledModal } from '#/features/kyc/components/KycDisabledModal';
import { VerificationScreen } from '#/features/kyc/components/VerificationGate';
import { DEMO_TOKENS } from '#/features/markets/core/market/DEMO_TOKENS';
import { QUERY_FOLLOWED } from '#/shared/api/core/query/queryDefaults';
import { useQuery } from '#/shared/api/core/query/useQuery';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { LiteScreenHidden } from '#/shared/appMode/LiteScreenHidden';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import type { CurrencyMeta } from '#/shared/currency/core/currencyMeta';
import {
  modalPresent,
  ScreenStateAbsent,
  ScreenStateFailed,
  ScreenStateLoading,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { AccountGate } from '#/shared/navigation/components/AccountGate';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsDisabled, featureIsHidden } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import {
  DemoDepositAndWithdrawal,
  type FundsDirection,
  operationOf,
  RestrictedDepositAndWithdrawal,
  UndefinedDepositAndWithdrawal,
} from './assetStates';

/**
 * Fills the place of the screen and also opens a modal about the same feature, so something
 * remains to be seen once the modal is closed.
 */
function FeatureDisabled({ feature }: { feature: 'deposit' | 'withdraw' }) {
  const navigation = useNavigation();
  // Presenting a modal is a side effect and has to wait until after the render. The dependencies
  // keep ordinary renders from opening it again.
  useEffect(() => {
    // A screen can be mounted beneath another one, and the modal would then cover something it has
    // nothing to do with. Focus is read when the effect runs; gaining it later doesn't open the
    // modal.
    if (navigation.isFocused()) void modalPresent(KycDisabledModal, { feature });
  }, [feature, navigation]);
  return (
    <VerificationScreen
      feature={feature}
      testID="FundsFeatureDisabled"
      text={t('funds.disabled.text')}
      title={t(`funds.disabled.title.${feature}`)}
    />
  );
}

/**
 * The render function receives what its gate has established: a user from FundsGate, a user and a
 * currency from AssetGate. Screens therefore needn't check for either.
 */
type GateProps<Passed> = { type: FundsDirection; children: (passed: Passed) => ReactNode };

/** Lets a signed-in user through to whom the feature is open. */
export function FundsGate({ children, type }: GateProps<ApiUser>) {
  const feature = operationOf(type);
  const status = useAppFeatures()[feature];
  return (
    <AccountGate>
      {(user) => {
        // Signing in comes first, since this runs inside AccountGate. A hidden feature gets the
        // hidden screen, a disabled one gets an explanation, and another status lets the user
        // through.
        if (featureIsHidden(status)) return <LiteScreenHidden />;
        if (featureIsDisabled(status)) return <FeatureDisabled feature={feature} />;
        return children(user);
      }}
    </AccountGate>
  );
}

export type UsableAsset = { currency: CurrencyMeta; user: ApiUser };

/** The same, with a currency that this user may move. */
export function AssetGate({ children, ticker, type }: GateProps<UsableAsset> & { ticker: string }) {
  // Networks close and open unannounced, also while somebody looks at an address, and the list
  // outlives a restart: it is asked for anew, and again.
  const {
    data: currency,
    isError,
    isPending,
    refetch,
  } = useQuery(currencyListQuery(), {
    refetchInterval: QUERY_FOLLOWED,
    refetchOnMount: 'always',
    // Narrows the whole list to one currency, so data is undefined both before the list has loaded
    // and when it doesn't know the ticker. The last lines of assetRender tell these cases apart.
    select: (cache) => currencyCacheGetMeta(cache, ticker),
  });
  // Needed for a crypto currency that comes without networks; its loading or failure holds up no
  // other case.
  const fees = useQuery(feesListQuery());
  const notice = { ticker, type };

  // Demo and restricted tickers are settled first, because they need no currency data and
  // shouldn't wait for it.
  const assetRender = (user: ApiUser) => {
    if (DEMO_TOKENS.has(ticker)) return <DemoDepositAndWithdrawal {...notice} />;
    if (assetIsRestricted(user, operationOf(type), ticker)) {
      return <RestrictedDepositAndWithdrawal {...notice} />;
    }
    // Fiat passes even without networks, and a currency that brings its own is used as it is.
    if (currency?.networks || currency?.isFiat) return children({ currency, user });
    if (currency) {
      // The missing networks are filled in from the fee list. Until that list is there, the screen
      // reports on the fee query, as the currency itself is already known.
      return fees.data ? (
        children({ currency: feesNetworksFill(currency, fees.data), user })
      ) : (
        <ScreenStateAbsent queries={[fees]} title={t('currencySelect.failed')} />
      );
    }
    // Reached just when there is no currency to show. If a later refetch fails while the earlier
    // data is still held, the branches above have already returned, and the user keeps the screen.
    if (isError) return <ScreenStateFailed onRetry={refetch} title={t('currencySelect.failed')} />;
    // A list that has loaded without this ticker is neither pending nor failed, and that is what
    // makes the asset undefined.
    return isPending ? <ScreenStateLoading /> : <UndefinedDepositAndWithdrawal {...notice} />;
  };
  return <FundsGate type={type}>{assetRender}</FundsGate>;
}
