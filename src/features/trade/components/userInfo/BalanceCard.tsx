/*
 * Draws one currency's card: its name, a badge for a locked amount, three balances with their
 * worth, and the buttons for deposit and transfer. The main and spot balances come from two
 * realtime queries that load independently, so a cell can be filled while its neighbour still
 * shows the missing mark. Amounts and their worth pass through maybeHide before display. The
 * deposit hook hands the buttons both the state that picks their look and the press handler that
 * acts on it.
 */
import { View } from 'react-native';
import { AssetName } from '#/features/balance/components/asset/AssetBalance';
import { BalanceLockedBadge } from '#/features/balance/components/asset/assetNotices';
import {
  assetIsRestricted,
  restrictedAssetModalPresent,
} from '#/features/balance/components/restricted/restrictedAsset';
import { SubscribeModal } from '#/features/balance/components/restricted/SubscribeModal';
import { useDepositNavigation } from '#/features/deposit/utils/useDepositNavigation';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useUser } from '#/shared/api/core/session/useUser';
import { balanceMainQuery } from '#/shared/currency/balance/balanceMainQuery';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  BaseTable,
  ButtonDeleteSecondary,
  ButtonSecondary,
  ButtonSimple,
  modalPresent,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { formatAmount } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useFormatEquivalent } from '#/shared/localization/useFormatEquivalent';
import { useLoggedInCallback } from '#/shared/navigation/core/useLoggedInCallback';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { TradeOrderCellFrame } from '../openOrder/TradeOrderCellFrame';

type OfCurrency = { ticker: string };

/** What the user has of a currency, and the ways to get more of it to trade. */
export function BalanceCard({ ticker }: OfCurrency) {
  const { maybeHide } = useBalanceHidden();
  const { data: main } = useQueryRealtime(balanceMainQuery());
  const { data: spot } = useQueryRealtime(balanceSpotQuery());
  // Undefined until the main balance loads, or when it has no entry for the ticker. Number then
  // gives NaN, which isn't above zero, so the badge stays away.
  const locked = main?.[ticker]?.locked;
  // Tells "not loaded" from "holds none". Before the query has data the cell shows the missing
  // mark; once it has, a ticker without an entry passes undefined on, and BalanceRate shows that
  // as zero.
  const cell = (name: string, isKnown: boolean, value: string | undefined) => ({
    label: t(`trade.assets.field.${name}`),
    // Long amounts would run into each other.
    style: { paddingRight: SPACE.xs },
    value: isKnown ? <BalanceRate ticker={ticker} value={value} /> : FORMAT_MISSING,
  });
  return (
    <TradeOrderCellFrame testID={`Trade/BalanceCard/${ticker}`}>
      <View style={styles.head}>
        <AssetName ticker={ticker} />
        {Number(locked) > 0 && (
          <BalanceLockedBadge amount={maybeHide(formatAmount(locked, { currency: ticker }))} />
        )}
      </View>
      <BaseTable
        columns={3}
        rows={[
          cell('spot', Boolean(spot), spot?.[ticker]?.available),
          cell('frozen', Boolean(spot), spot?.[ticker]?.freeze),
          cell('main', Boolean(main), main?.[ticker]?.amount),
        ]}
      />
      <Actions ticker={ticker} />
    </TradeOrderCellFrame>
  );
}

/**
 * Shrinking to fit needs the single line. As const keeps the font name a literal type when the
 * props are spread.
 */
const NUMBER = { adjustsFontSizeToFit: true, font: 'InterNumbers', numberOfLines: 1 } as const;

function BalanceRate({ ticker, value = '0' }: OfCurrency & { value?: string }) {
  const { maybeHide } = useBalanceHidden();
  // An empty text leaves the second line out altogether.
  const worth = useFormatEquivalent().equivalentText(value, ticker);
  return (
    <>
      <Text {...NUMBER} color="textHead">
        {maybeHide(formatAmount(value, { currency: ticker, currencyIsShown: false }))}
      </Text>
      {worth && (
        <Text {...NUMBER} variant="body-s">
          {maybeHide(worth)}
        </Text>
      )}
    </>
  );
}

/** Leads to the deposit of a currency, or says why there is none. */
function useDepositAction({ ticker }: OfCurrency) {
  const deposit = useDepositNavigation();
  // Counts as enabled while the currency's data is unknown, so the button doesn't look blocked
  // during loading.
  const isEnabled = useCurrencyMeta(ticker).data?.isDepositable ?? true;
  const isRestricted = assetIsRestricted(useUser().data, 'deposit', ticker);
  // The restriction is checked first, so a currency that is both restricted and closed for
  // deposits explains the restriction. A closed one that isn't restricted gets the subscribe
  // modal.
  const handlePress = useLoggedInCallback(() => {
    if (isRestricted) restrictedAssetModalPresent('deposit', ticker);
    else if (isEnabled) deposit.handlePress(ticker);
    else void modalPresent(SubscribeModal, { ticker, type: 'deposit' });
  });
  return { data: { isEnabled, isRestricted }, handlePress };
}

function Actions({ ticker }: OfCurrency) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // Either obstacle changes the deposit button's look, but it stays pressable, because the press
  // is what explains the obstacle.
  const { data, handlePress } = useDepositAction({ ticker });
  const transfer = useLoggedInCallback(() =>
    navigation.navigate('Transfer', { from: 'main', ticker, to: 'spot' }),
  );
  return (
    <View style={styles.buttons}>
      {featureIsVisible(features.deposit) && (
        <ButtonSimple
          Button={data.isEnabled && !data.isRestricted ? ButtonSecondary : ButtonDeleteSecondary}
          onPress={() => handlePress()}
          size="s"
          style={styles.button}
          testID="Trade/BalanceCard/deposit"
          text={t('trade.assets.action.deposit')}
        />
      )}
      <ButtonSimple
        Button={ButtonSecondary}
        onPress={() => transfer()}
        size="s"
        style={styles.button}
        testID="Trade/BalanceCard/transfer"
        text={t('trade.assets.action.transfer')}
      />
    </View>
  );
}

/**
 * Both buttons share the row equally; with the deposit feature hidden, the transfer button fills
 * it.
 */
const styles = Styles.create({
  head: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  buttons: { flexDirection: 'row', gap: SPACE.s },
  button: { flex: 1 },
});
