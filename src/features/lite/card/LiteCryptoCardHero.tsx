/*
 * Draws the top of the card page for a cardholder: the balance, the currencies that pay, the
 * spending power and the main actions. The balance and the currencies each read their own data, so
 * one that is slow or fails doesn't hold back the other. Currencies are only shown here; a press
 * leads to the screen where they are set.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Info from 'lucide-react-native/icons/info';
import { View } from 'react-native';
import { BalanceHideButton } from '#/features/balance/components/BalanceHideButton';
import {
  useCryptoCardBalanceHidden,
  useCryptoCardFormatEquivalent,
} from '#/features/cryptoCard/core/useCryptoCardAmounts';
import {
  useCryptoCardAccountBalanceTotal,
  useCryptoCardCurrencyListActive,
} from '#/features/cryptoCard/currencies/useCryptoCardCurrencies';
import { CryptoCardDashboardSpendingPowerButton } from '#/features/cryptoCard/dashboard/dashboardButtons';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { TickerIcon } from '#/shared/currency/core/TickerIcon';
import {
  BoneHeading,
  ButtonPlainPrimary,
  Icon,
  Modal,
  ModalInfo,
  type ModalProps,
  modalPresent,
  Pressable,
  Skeleton,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { LiteMainBalanceActions } from '../components/LiteMainBalanceActions';

/**
 * The most ticker icons drawn in the row; the rest become a number. Six tickers give four icons
 * and "+2", while exactly four give no number at all.
 */
const ICONS_MAX = 4;

/** What the card can pay with, and what to do with it. */
export function LiteCryptoCardHero() {
  // The press doesn't wait for the info modal to close, hence the `void`.
  return (
    <View style={styles.block}>
      <View style={styles.line}>
        <Pressable
          accessibilityRole="button"
          onPress={() => void modalPresent(LiteCryptoCardBalanceInfoModal)}
          style={styles.title}
          testID="CardBalanceInfo"
        >
          <Text>{t('cryptoCard.dashboard.balance.title')}</Text>
          <Icon Icon={Info} size={14} />
        </Pressable>
        <BalanceHideButton Button={ButtonPlainPrimary} testID="CardBalanceHide" />
      </View>
      <Total />
      <Currencies />
      <CryptoCardDashboardSpendingPowerButton style={styles.power} />
      <LiteMainBalanceActions />
    </View>
  );
}

/**
 * The balance as one of three views: the figure, a button to try again, or a skeleton.
 */
function Total() {
  const { isError, refetch, total } = useCryptoCardAccountBalanceTotal();
  const { formatAsEquivalent } = useCryptoCardFormatEquivalent();
  const { maybeHide } = useCryptoCardBalanceHidden();
  // The total is looked at before the error, so a figure that is already known stays on screen
  // when a later request fails. The retry button appears only when there is nothing to show.
  if (total) {
    // The amount is formatted first and the finished text goes through maybeHide, so the currency
    // is part of what may be hidden.
    const money = { currency: CURRENCY_STABLE, currencyIsShown: true };
    return (
      <View style={styles.figure}>
        <Text
          adjustsFontSizeToFit
          color="textHead"
          numberOfLines={1}
          testID="CardBalance"
          variant="h1"
        >
          {maybeHide(formatAsEquivalent(total, money))}
        </Text>
      </View>
    );
  }
  // This view and the figure above share one style with a minimum height, which keeps the rows
  // below from jumping much when the skeleton gives way to the number or to the retry button.
  return (
    <View style={styles.figure}>
      {isError ? (
        <Pressable accessibilityRole="button" onPress={refetch} testID="CardBalanceRetry">
          <Text variant="h4">{t('cryptoCard.dashboard.balance.failed')}</Text>
        </Pressable>
      ) : (
        <Skeleton>
          <BoneHeading style={{ width: 180 }} type="h1" />
        </Skeleton>
      )}
    </View>
  );
}

/** The currencies that pay, in their order. */
function Currencies() {
  const navigation = useNavigation();
  const { data: tickers } = useCryptoCardCurrencyListActive();
  // An undefined list is not an empty one. Until the tickers arrive the row has its usual label
  // and no icons; only a list known to be empty changes the label to the one for editing. The row
  // can be pressed in either case.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={() => navigation.navigate('CryptoCardCurrencySettings')}
      style={styles.currencies}
      testID="CardCurrencies"
    >
      <Text>
        {tickers?.length === 0
          ? t('cryptoCard.currencySettings.editTitle')
          : t('cryptoCard.dashboard.button.currencies')}
      </Text>
      <View style={styles.icons}>
        {tickers?.slice(0, ICONS_MAX).map((ticker) => (
          <TickerIcon key={ticker} size={20} ticker={ticker} />
        ))}
      </View>
      {tickers && tickers.length > ICONS_MAX && <Text>{`+${tickers.length - ICONS_MAX}`}</Text>}
      <Icon Icon={ChevronRight} size={14} />
    </Pressable>
  );
}

/**
 * There is no answer to give back, so closing goes through onReject. The paragraph about spending
 * power is a child, set apart from the main text by its own margin.
 */
function LiteCryptoCardBalanceInfoModal({ onReject }: ModalProps) {
  return (
    <ModalInfo
      onClose={onReject}
      testID="LiteCryptoCardBalanceInfoModal"
      text={t('liteCard.balanceInfo.text')}
      title={t('liteCard.balanceInfo.title')}
    >
      <Modal.Text style={{ marginTop: SPACE.m }}>{t('liteCard.balanceInfo.power')}</Modal.Text>
    </ModalInfo>
  );
}

/**
 * `figure` and `currencies` set minimum heights rather than fixed ones, so larger text can still
 * stretch them.
 */
const styles = Styles.create({
  block: { paddingBottom: SPACE.l },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, justifyContent: 'center' },
  title: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  figure: { alignItems: 'center', minHeight: 48, justifyContent: 'center' },
  currencies: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: SPACE.xs,
    minHeight: 36,
    paddingHorizontal: SPACE.s,
  },
  icons: { flexDirection: 'row', gap: SPACE.xxs },
  power: { alignSelf: 'center', marginBottom: SPACE.l, paddingHorizontal: SPACE.s },
});
