/*
 * Decides what a user sees on the way to the withdrawal form. `AssetGate` hands over the asset and
 * the user, then `Withdrawal` goes through its conditions in order: fees loaded, at least one
 * network, two-factor enrolled, whitelist and spendable balance loaded. The first that isn't met
 * returns a screen of its own, so the form gets complete data. For fiat currencies `BankGate`
 * stands around the form as a last condition.
 */
import type { ReactNode } from 'react';
import { buyCryptoPopToConvert } from '#/features/buyCrypto/utils/buyCryptoPopToConvert';
import { AssetGate, type UsableAsset } from '#/features/deposit/components/fundsGates';
import { feesListQuery } from '#/features/fees/core/feesList';
import { VerificationScreen } from '#/features/kyc/components/VerificationGate';
import { kycTierListQuery } from '#/features/kyc/core/api/kycTiers';
import { kycFeatureIsLocked } from '#/features/kyc/core/kycTier';
import { TwoFaRequiredScreen } from '#/features/twoFa/components/TwoFaRequired';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import { whitelistSettingsQuery } from '#/features/whitelist/core/api/whitelist';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useBalanceSpendable } from '#/shared/currency/balance/useBalanceSpendable';
import {
  type CurrencyMeta,
  currencyIsEnabledForConvert,
} from '#/shared/currency/core/currencyMeta';
import {
  ButtonSimple,
  ResultInfo,
  ScreenStateAbsent,
  ScreenStateLoading,
  ScreenStateResult,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { WithdrawForm } from '../components/WithdrawForm';
import { withdrawWaysFill } from '../core/withdrawForm';

function WithdrawMethodsUnavailable({ currency }: { currency: CurrencyMeta }) {
  const navigation = useNavigation();
  const { ticker } = currency;
  // Decides both the text and the button, so the screen never speaks of converting without
  // offering it. Without it only the title is left.
  const isConvertible = currencyIsEnabledForConvert(currency);
  return (
    <ScreenStateResult
      Result={ResultInfo}
      testID="WithdrawMethodsUnavailable"
      text={isConvertible ? t('withdraw.noMethod.text') : undefined}
      title={t('withdraw.noMethod.title', { ticker })}
    >
      {isConvertible && (
        <ButtonSimple
          onPress={() =>
            buyCryptoPopToConvert(navigation, { from: ticker, type: ConvertType.Convert })
          }
          testID="Convert"
          text={t('withdraw.noMethod.convert', { ticker })}
        />
      )}
    </ScreenStateResult>
  );
}

/** Banks want to know more of a customer than blockchains do. */
function BankGate({ children }: { children: ReactNode }) {
  const tiers = useQuery(kycTierListQuery());
  if (tiers.isPending) return <ScreenStateLoading />;
  // Only a loaded tier list that locks `fiat` puts the verification in the form's place. When
  // loading ends without data, the children are shown.
  if (!tiers.data || !kycFeatureIsLocked(tiers.data, 'fiat')) return children;
  return (
    <VerificationScreen
      feature="fiat"
      testID="WithdrawBankVerification"
      text={t('withdraw.bank.text')}
      title={t('withdraw.bank.title')}
    />
  );
}

function Withdrawal({ currency: sent, user, wanted }: UsableAsset & { wanted?: string }) {
  // All three queries start together at the top, since hooks may not follow an early return. The
  // later checks then often find their data already there.
  const fees = useQuery(feesListQuery());
  const whitelist = useQuery(whitelistSettingsQuery());
  const spendable = useBalanceSpendable(sent.ticker);
  // Undefined until the fees have come, which is why the fees are the query handed to the absent
  // state below.
  const currency = fees.data && withdrawWaysFill(sent, fees.data);
  if (!currency) return <ScreenStateAbsent queries={[fees]} title={t('withdraw.form.failed')} />;

  // A currency without `networks` counts as one with an empty list. This comes before the
  // two-factor check, so nobody is asked to enrol for a currency that can't be withdrawn anyway.
  if (Object.keys(currency.networks ?? {}).length === 0) {
    return <WithdrawMethodsUnavailable currency={currency} />;
  }
  if (!twoFaIsEnrolled(user)) return <TwoFaRequiredScreen text={t('withdraw.twoFa.text')} />;
  if (!whitelist.data || !spendable.data) {
    const queries = [whitelist, spendable];
    return <ScreenStateAbsent queries={queries} title={t('withdraw.form.failed')} />;
  }
  // The key ties the form's state to the user: for another `externalId` React mounts a new form,
  // and nothing typed before carries over.
  const form = (
    <WithdrawForm
      key={user.externalId}
      currency={currency}
      fees={fees.data}
      spendable={spendable.data}
      user={user}
      wanted={wanted}
      whitelist={whitelist.data}
    />
  );
  // Making the element above runs nothing of the form yet. It mounts only once `BankGate` returns
  // its children.
  return currency.isFiat ? <BankGate>{form}</BankGate> : form;
}

export function WithdrawalScreen() {
  // The optional `network` of the route travels down to the form as `wanted`.
  const { network, ticker } = useRoute<'Withdrawal'>().params;
  return (
    <AssetGate ticker={ticker} type="withdrawal">
      {(asset) => <Withdrawal {...asset} wanted={network} />}
    </AssetGate>
  );
}
