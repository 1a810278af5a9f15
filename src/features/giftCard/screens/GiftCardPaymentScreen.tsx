/*
 * Takes payment for a gift card order and shows what became of it. With an order in the route, a
 * gate first settles access, login, data and verification, and then the checkout prices the order
 * in a chosen asset and pays. The request id that payment yields is kept in the screen's state and
 * swaps the checkout for an outcome that is polled. With a request id in the route, the checkout
 * is skipped and the purchase is loaded and shown directly.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { GiftCardRequestStatus } from '#/features/giftCard/core/giftCardEnums';
import { VerificationGate } from '#/features/kyc/components/VerificationGate';
import { twoFaIsEnrolled } from '#/features/twoFa/core/twoFaIsEnrolled';
import {
  useWithdrawBlock,
  WithdrawCryptoBlockAlert,
} from '#/features/withdraw/components/withdrawObstacles';
import { READ_FIRST } from '#/platform/touchPause';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import type { ApiUser } from '#/shared/api/core/session/apiSettingsTypes';
import { useUser } from '#/shared/api/core/session/useUser';
import { BalanceGapAlert } from '#/shared/currency/balance/BalanceGapAlert';
import { hasBalance } from '#/shared/currency/balance/balanceAmount';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { BALANCE_PAYERS } from '#/shared/currency/balance/balancePayer';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  CurrencyIcon,
  LoadFailed,
  RADIUS,
  ResultError,
  ResultInfo,
  type ResultMember,
  ResultPending,
  ResultSuccess,
  Row,
  RowSimple,
  Screen,
  ScreenStateAbsent,
  ScreenStateNotAuthorized,
  ScreenStateNotAvailable,
  ScreenStateResult,
  SPACE,
  Styles,
  TabRadio,
  Text,
  useRemoveInsetsScrollView,
} from '#/shared/designSystem';
import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { navigationWithReset } from '#/shared/navigation/utils/navigationWithReset';
import { Decimal } from '#/shared/other/decimal';
import { featureIsDisabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { DURATION_SECOND } from '#/shared/time/duration';
import {
  GiftCardPicture,
  GiftCardPurchaseGate,
  GiftCardTermsRow,
  TwoFaNeededWarning,
  useGiftCardHelp,
} from '../components/GiftCardPicture';
import {
  GIFT_CARD_POLL,
  type GiftCardOrder,
  type GiftCardPurchase,
  giftCardAssetsQuery,
  giftCardPurchaseQuery,
} from '../core/api/giftCardPurchases';
import {
  type GiftCardAssetBalance,
  useGiftCardAssetsBalance,
  useGiftCardPayment,
} from '../utils/useGiftCardPayment';

/**
 * The ticker is shown at once; the icon and the name follow when the currency's data has loaded.
 */
function GiftCardPaymentAsset({ ticker }: { ticker: string }) {
  const currency = useCurrencyMeta(ticker).data;
  return (
    <TabRadio style={styles.asset} testID={`GiftCardAsset/${ticker}`} value={ticker}>
      <CurrencyIcon style={styles.assetIcon} url={currency?.image} />
      <TabRadio.TextBlock subTitle={currency?.name} title={ticker} />
    </TabRadio>
  );
}

type AssetsProps = { onPress: (ticker: string) => void; selectedTicker: string };

/**
 * Shows nothing until the assets are loaded.
 */
function GiftCardPaymentAssetsComponent({ onPress, selectedTicker }: AssetsProps) {
  const assets = useQuery(giftCardAssetsQuery()).data;
  // Lets the row scroll to the screen's edges, with padding in place of the insets. As a hook it
  // has to run before the early return below.
  const reach = useRemoveInsetsScrollView({
    horizontal: true,
    noHorizontal: true,
    replaceWithPadding: true,
  });
  if (!assets) return null;
  return (
    <TabRadio.Container {...reach} onValueChange={onPress} selectedValue={selectedTicker} size="xl">
      {assets.map((ticker) => (
        <GiftCardPaymentAsset key={ticker} ticker={ticker} />
      ))}
    </TabRadio.Container>
  );
}

/**
 * The gate takes these props without the user, whom it finds itself, and adds the asset balances
 * for the checkout.
 */
type CheckoutProps = { order: GiftCardOrder; user: ApiUser; onPaid: (requestId: string) => void };

/**
 * Requires at least one asset, which the gate guarantees by stopping at an empty list. The chosen
 * asset drives everything else here: the estimate, the balance, the price text and the withdrawal
 * block all follow it.
 */
function Checkout({
  assets,
  onPaid,
  order,
  user,
}: CheckoutProps & { assets: GiftCardAssetBalance[] }) {
  const navigation = useNavigation();
  const { maybeHide } = useBalanceHidden();
  // Starts with the first asset that has a balance, or the first of all when none has. If the
  // first is empty and the second is not, the second is chosen. This happens once, so a balance
  // that changes later does not switch the asset under the user's finger.
  const [asset, setAsset] = useState(
    (assets.find(({ balance }) => hasBalance(balance)) ?? assets[0]!).ticker,
  );
  const { estimate, isPending, offer, onPayPress, timeLeft } = useGiftCardPayment({
    asset,
    onPaid,
    order,
    user,
  });

  const { brand } = order;
  // Falls back to zero when the chosen asset is no longer in the list, so that a positive price
  // then counts as short. With an estimate of 25.5 and a balance of 20 the payment is short; with
  // exactly 25.5 it is not.
  const balance = assets.find(({ ticker }) => ticker === asset)?.balance ?? '0';
  // Undefined as long as there is no estimate, which the price row and the button text both rely
  // on.
  const price = estimate && formatMoney(estimate.amount, asset);
  // The balance falls before the answer to a payment comes.
  const isShort = !!estimate && !isPending && new Decimal(estimate.amount).gt(balance);
  // Without a second factor the pay button is not rendered; a button that leads to its setup takes
  // its place.
  const isEnrolled = twoFaIsEnrolled(user);
  // A block on withdrawing this asset disables payment too, and its alert explains why.
  const block = useWithdrawBlock(useCurrencyMeta(asset).data);

  // The order matters: a short balance comes with a price, so it has to be tested first or its
  // text would never appear. Without an estimate nothing is short and the text says that the price
  // is being worked out.
  const payText = () => {
    if (isShort) return t('giftcard.payment.short', { ticker: asset });
    return price ? t('giftcard.payment.pay', { price }) : t('giftcard.payment.pricing');
  };

  // The failure with its retry replaces the price rows only when there is no estimate and no fetch
  // is running, so a failed refresh does not hide a price that is still there, and a retry brings
  // the rows back with placeholders. Seconds are rounded up: 1.2 seconds left show as 2, and 0
  // appears only when no time is left.
  return (
    <Screen testID="GiftCardPayment">
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.card}>
          <GiftCardPicture image={brand.image} style={styles.picture} />
          <Row.TextBlock>
            <Text.Heading>{formatMoney(order.amount, brand.currency)}</Text.Heading>
            <Text>{`${brand.name} · ${order.country.country.name}`}</Text>
          </Row.TextBlock>
        </View>
        <View style={styles.assets}>
          <Text variant="h4">{t('giftcard.payment.payWith')}</Text>
          <GiftCardPaymentAssetsComponent onPress={setAsset} selectedTicker={asset} />
        </View>
        {!estimate && offer.isError && !offer.isFetching ? (
          <LoadFailed onRetry={offer.refetch} title={t('giftcard.payment.priceFailed')} />
        ) : (
          <Row.Container borderColor="border">
            <RowSimple
              testID="GiftCardPrice"
              text={price ?? FORMAT_MISSING}
              title={t('giftcard.payment.price')}
            />
            <RowSimple
              text={formatPercent(estimate?.userDiscount)}
              title={t('giftcard.payment.discount')}
            />
            <RowSimple
              text={
                estimate
                  ? t('giftcard.payment.seconds', {
                      seconds: Math.ceil(timeLeft / DURATION_SECOND),
                    })
                  : FORMAT_MISSING
              }
              title={t('giftcard.payment.holds')}
            />
            <RowSimple
              testID="GiftCardBalance"
              text={maybeHide(formatMoney(balance, asset))}
              title={t('balanceSelect.main.title')}
            />
            <GiftCardTermsRow terms={brand.terms} />
          </Row.Container>
        )}
        {block && <WithdrawCryptoBlockAlert {...block} />}
        <BalanceGapAlert
          amount={estimate?.amount}
          balance={BALANCE_PAYERS.gift_card}
          isPending={isPending}
          ticker={asset}
        />
        {!isEnrolled && <TwoFaNeededWarning />}
      </Screen.Content>
      <Screen.ButtonContainer isConfirmation question={offer.data?.amount}>
        {isEnrolled ? (
          <ButtonSimple
            disabled={!!block || !estimate || isShort}
            loading={isPending}
            onPress={() => onPayPress()}
            testID="GiftCardPay"
            text={payText()}
          />
        ) : (
          <ButtonSimple
            onPress={() => navigation.navigate('Account2FA')}
            testID="Connect"
            text={t('giftcard.payment.twoFa')}
          />
        )}
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The cases are tested in a fixed order: a disabled feature or no assets to pay with, then the
 * login, then the data. Someone who is logged out is therefore not asked to log in for a feature
 * that is off.
 */
function CheckoutGate(props: Omit<CheckoutProps, 'user'>) {
  const isOff = featureIsDisabled(useAppFeatures().giftCard);
  const isLoggedIn = useIsLoggedIn();
  const user = useUser().data;
  const assets = useGiftCardAssetsBalance();
  // Used only for their loading state, errors and retry; the assets for the checkout come from the
  // hook above.
  const queries = [useQuery(giftCardAssetsQuery()), useQueryRealtime(balanceMainQuery())];

  // An empty list means that nothing can be paid with, while undefined means that the assets are
  // not known yet and falls through to the last return.
  if (isOff || assets?.length === 0) return <ScreenStateNotAvailable feature="giftCard" />;
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  if (user && assets)
    return (
      <VerificationGate direction="withdraw">
        <Checkout {...props} assets={assets} user={user} />
      </VerificationGate>
    );
  return <ScreenStateAbsent queries={queries} title={t('giftcard.payment.priceFailed')} />;
}

/**
 * The record type demands an entry for each status known to the code. A status that the server
 * adds later would find none, and the outcome then shows it as pending.
 */
const RESULTS: Record<GiftCardRequestStatus, ResultMember> = {
  new: ResultInfo,
  confirmed: ResultPending,
  cancelled: ResultInfo,
  success: ResultSuccess,
  failed: ResultError,
};

/**
 * Serves both ways into the screen, so it takes only the id and the status and does no loading of
 * its own.
 */
function Outcome({ requestId, status }: Pick<GiftCardPurchase, 'requestId' | 'status'>) {
  const navigation = useNavigation();
  // Only an issued card has its own page to open. With any other status the button leads to the
  // list of purchases.
  const isIssued = status === GiftCardRequestStatus.Success;
  useGiftCardHelp(requestId);
  // The brand's form goes too: the way back leads to where the cards are listed.
  const leave = () =>
    isIssued
      ? navigationWithReset(navigation, {
          from: 'GiftCardAbout',
          to: 'GiftCardOwnedInfo',
          params: { requestId },
        })
      : navigation.popTo('GiftCardOwned');
  return (
    <ScreenStateResult
      Result={RESULTS[status] ?? ResultPending}
      testID={`GiftCardOutcome/${status}`}
      text={t(`giftcard.outcome.${status}.text`)}
      title={t(`giftcard.outcome.${status}.title`)}
    >
      <ButtonSimple
        // Also while the card is on its way: it has been paid for.
        {...READ_FIRST}
        onPress={leave}
        testID="Done"
        text={t(isIssued ? 'giftcard.payment.show' : 'giftcard.create.myCards')}
      />
    </ScreenStateResult>
  );
}

/** What is confirmed is paid, also while its further way can't be read. */
function PaidOutcome({ requestId }: { requestId: string }) {
  // Polls while nothing has been read yet, also after an error, and while the purchase is
  // confirmed. Going from no data to confirmed to success, it asks again after the first two and
  // stops at the third.
  const { data } = useQuery(giftCardPurchaseQuery(requestId), {
    refetchInterval: ({ state }) =>
      !state.data || state.data.status === GiftCardRequestStatus.Confirmed ? GIFT_CARD_POLL : false,
  });
  // The id exists only because a payment went through, so confirmed is the right status to show
  // before the first answer.
  return <Outcome requestId={requestId} status={data?.status ?? GiftCardRequestStatus.Confirmed} />;
}

/**
 * The hooks stand before the branch, since both kinds of parameters have to run the same ones.
 */
export function GiftCardPaymentScreen() {
  const { params } = useRoute<'GiftCardPayment'>();
  // Set by the checkout when the payment is through. It lives only in this mounted screen; the
  // route keeps the order.
  const [paidId, setPaidId] = useState<string>();
  // The parameters are a union without a tag, and the presence of the id tells the two apart. The
  // list of purchases comes this way for a card that is still being issued.
  if ('requestId' in params) {
    return (
      <GiftCardPurchaseGate requestId={params.requestId}>
        {(purchase) => <Outcome {...purchase} />}
      </GiftCardPurchaseGate>
    );
  }
  // Once there is an id the checkout is unmounted, and its pay button and price timer go with it.
  return paidId ? (
    <PaidOutcome requestId={paidId} />
  ) : (
    <CheckoutGate onPaid={setPaidId} order={params.order} />
  );
}

const styles = Styles.create({
  content: { gap: SPACE.xl },
  card: { alignItems: 'center', flexDirection: 'row', gap: SPACE.l },
  picture: { borderRadius: RADIUS.s, width: 112 },
  assets: { gap: SPACE.m },
  asset: { height: 56, paddingHorizontal: SPACE.m },
  assetIcon: { marginRight: 6 },
});
