/*
 * Draws the account's total, the spending power and a row of four buttons. `Total` reads the
 * balance by itself, so the section around it holds no data and merely wires up the buttons. The
 * three blocks are also the steps of an introduction: each sits in a `TooltipView` with its own
 * order, inside the `TooltipProvider` that the active dashboard puts around the screen.
 */
import Coins from 'lucide-react-native/icons/coins';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Plus from 'lucide-react-native/icons/plus';
import ReceiptText from 'lucide-react-native/icons/receipt-text';
import { View } from 'react-native';
import { balanceStoreActions } from '#/shared/currency/balance/balanceStore';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import {
  Icon,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  TooltipView,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  CryptoCardCaptureDashboardButton as Button,
  cryptoCardCaptureDashboardButtonClick,
} from '../core/cryptoCardCapture';
import {
  useCryptoCardBalanceHidden,
  useCryptoCardFormatEquivalent,
} from '../core/useCryptoCardAmounts';
import { useCryptoCardAccountBalanceTotal } from '../currencies/useCryptoCardCurrencies';
import {
  CryptoCardDashboardButton,
  CryptoCardDashboardSpendingPowerButton,
} from './dashboardButtons';
import { TOP_COLOR } from './dashboardLayout';

/**
 * Loaded through a function, so the deposit code stays out of this screen's own module.
 */
const CryptoCardDepositMethodModal = modalLazy(() =>
  import('../deposit/CryptoCardDepositMethodModal').then((m) => m.CryptoCardDepositMethodModal),
);

/** The first page of the top section: what the card can spend, and the ways to change that. */
export function CryptoCardDashboardTotalSection() {
  const navigation = useNavigation();
  // Builds what a tooltip needs from one name: `step('power', 1)` reads
  // `cryptoCard.dashboard.intro.power.title` and `.text` and comes second, as the order counts
  // from 0. A new name needs both translations.
  const step = (name: string, order: number) => ({
    name: t(`cryptoCard.dashboard.intro.${name}.title`),
    order,
    text: t(`cryptoCard.dashboard.intro.${name}.text`),
  });

  const deposit = () => {
    // Recorded first, so the click counts even if the modal is dismissed without a deposit.
    cryptoCardCaptureDashboardButtonClick({ button: Button.Deposit });
    void modalPresent(CryptoCardDepositMethodModal);
  };
  const cardsOpen = () => {
    cryptoCardCaptureDashboardButtonClick({ button: Button.Cards });
    navigation.navigate('CryptoCardList');
  };
  const transactionsOpen = () => {
    cryptoCardCaptureDashboardButtonClick({ button: Button.Transactions });
    // The empty object stands for no particular choice of transaction.
    navigation.navigate('CryptoCardTransaction', {});
  };

  // The order numbers follow the blocks from top to bottom. A block added between them means
  // renumbering those after it.
  return (
    <View style={styles.section}>
      <TooltipView {...step('balance', 0)} style={styles.balance}>
        <Total />
      </TooltipView>
      <TooltipView {...step('power', 1)} style={styles.power}>
        <CryptoCardDashboardSpendingPowerButton color={TOP_COLOR.quiet} />
      </TooltipView>
      <TooltipView {...step('buttons', 2)} style={styles.buttons}>
        <CryptoCardDashboardButton
          Icon={Plus}
          onPress={deposit}
          testID="Deposit"
          text={t('cryptoCard.dashboard.button.deposit')}
        />
        <CryptoCardDashboardButton
          Icon={CreditCard}
          onPress={cardsOpen}
          testID="Cards"
          text={t('cryptoCard.dashboard.button.cards')}
        />
        <CryptoCardDashboardButton
          Icon={Coins}
          onPress={() => navigation.navigate('CryptoCardCurrencySettings')}
          testID="Currencies"
          text={t('cryptoCard.dashboard.button.currencies')}
        />
        <CryptoCardDashboardButton
          Icon={ReceiptText}
          onPress={transactionsOpen}
          testID="Transactions"
          text={t('cryptoCard.dashboard.button.transactions')}
        />
      </TooltipView>
    </View>
  );
}

/**
 * The amount area has three states that exclude each other: the total, a retry button after a
 * failure, and a grey bar while waiting. A total at hand wins over an error, so a failed refresh
 * doesn't take the amount away.
 */
function Total() {
  const { isError, refetch, total } = useCryptoCardAccountBalanceTotal();
  const { formatAsEquivalent } = useCryptoCardFormatEquivalent({ ignoreLiteMode: true });
  // The eye icon, the flag and the masking function come from one hook, so the picture and the
  // amount change together.
  const { Icon: Eye, isBalanceHidden, maybeHide } = useCryptoCardBalanceHidden();
  const title = t('cryptoCard.dashboard.balance.title');
  // The label names what a press will do and not the present state: with the balance hidden it is
  // the "show" text.
  const change = t(`cryptoCard.dashboard.balance.${isBalanceHidden ? 'show' : 'hide'}`);
  // The press changes the shared balance store and no state of this component, and the new value
  // comes back through the hook above. The amount goes through `maybeHide` after formatting, so it
  // is the finished text that gets masked.
  return (
    <>
      <Pressable
        accessibilityLabel={`${title}. ${change}`}
        accessibilityRole="button"
        onPress={() => balanceStoreActions().toggleBalanceHidden()}
        style={styles.label}
        testID="BalanceHide"
      >
        <Text color={TOP_COLOR.quiet}>{title}</Text>
        <Icon color={TOP_COLOR.quiet} Icon={Eye} size={16} />
      </Pressable>
      <View style={styles.amount}>
        {total && (
          <Text
            adjustsFontSizeToFit
            color="accentWhite"
            numberOfLines={1}
            testID="CardBalance"
            variant="accent-xl"
          >
            {maybeHide(
              formatAsEquivalent(total, { currency: CURRENCY_STABLE, currencyIsShown: true }),
            )}
          </Text>
        )}
        {!total && isError && (
          <Pressable accessibilityRole="button" onPress={refetch} testID="Retry">
            <Text color="accentWhite" variant="h4">
              {t('cryptoCard.dashboard.balance.failed')}
            </Text>
          </Pressable>
        )}
        {!total && !isError && <View style={styles.bone} />}
      </View>
    </>
  );
}

/**
 * The amount area is at least 48 points high and the waiting bar 36, so the bar fits inside and
 * the rows below keep their place when the total arrives. The amount is also held to the full
 * width at most, which gives `adjustsFontSizeToFit` a limit to shrink a long number to.
 */
const styles = Styles.create({
  section: { alignItems: 'center', flex: 1, paddingTop: 74 },
  balance: { alignItems: 'center', maxWidth: '100%', paddingHorizontal: SPACE.l },
  label: { alignItems: 'center', flexDirection: 'row', gap: 6, minHeight: 32 },
  amount: { justifyContent: 'center', maxWidth: '100%', minHeight: 48 },
  bone: { backgroundColor: TOP_COLOR.glass, borderRadius: RADIUS.s, height: 36, width: 180 },
  power: { minHeight: 36, paddingHorizontal: SPACE.s },
  buttons: { flexDirection: 'row', gap: SPACE.xs, marginTop: SPACE.xl },
});
