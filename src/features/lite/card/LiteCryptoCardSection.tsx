/*
 * Lists what a cardholder has beneath the balance: notices, cards, cashback, promos and
 * transactions. The account comes from useCryptoCardAccount, and its id is what the cashback and
 * promo queries are made with. Pressing a card opens the details screen with that card's id. The
 * hooks that follow payments run only while the page is in view, though the rest of the section
 * stays mounted.
 */
import Gift from 'lucide-react-native/icons/gift';
import type { ScrollViewProps } from 'react-native';
import { useCryptoCardPending3DS } from '#/features/cryptoCard/approvals/useCryptoCardPending3DS';
import { cryptoCardCashbackBalanceQuery } from '#/features/cryptoCard/core/api/cryptoCardCashback';
import { cryptoCardPromosQuery } from '#/features/cryptoCard/core/api/cryptoCardPromos';
import {
  CryptoCardCaptureDashboardButton,
  CryptoCardPromoLocation,
  cryptoCardCaptureDashboardButtonClick,
} from '#/features/cryptoCard/core/cryptoCardCapture';
import { cryptoCardMoneyFormat } from '#/features/cryptoCard/core/cryptoCardTransactionRules';
import { useCryptoCardAccount } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { useCryptoCardBalanceHidden } from '#/features/cryptoCard/core/useCryptoCardAmounts';
import {
  CryptoCardDashboardSettingsCell,
  CryptoCardSettingsGroup,
} from '#/features/cryptoCard/dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardDashboardNotices } from '#/features/cryptoCard/dashboard/dashboardBanners';
import { CryptoCardAccountCards } from '#/features/cryptoCard/menu/accountCards';
import { CryptoCardPromoCell } from '#/features/cryptoCard/promos/promoCells';
import { cryptoCardPromoIsKnown } from '#/features/cryptoCard/promos/promoRules';
import { CryptoCardDashboardTransactionWidget } from '#/features/cryptoCard/transactions/CryptoCardDashboardTransactionWidget';
import { useCryptoCardSpendingFollow } from '#/features/cryptoCard/transactions/useCryptoCardSpendingFollow';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  AnimationSection,
  BaseScrollView,
  RADIUS,
  SPACE,
  Styles,
  useStyles,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** What a cardholder finds under the balance. */
export function LiteCryptoCardSection({ isVisible }: { isVisible: boolean }) {
  const navigation = useNavigation();
  const { account } = useCryptoCardAccount();
  // Everything below needs an opened account. The check also narrows the id to a string for
  // Cashback, and it keeps SpendingFollow from being mounted without one.
  if (!account?.accountId) return null;
  return (
    <AnimationSection style={styles.column}>
      {isVisible && <SpendingFollow />}
      <CryptoCardDashboardNotices account={account} />
      <CryptoCardAccountCards
        account={account}
        onPress={({ id }) => navigation.navigate('LiteCryptoCardDetails', { cardId: id })}
      />
      <Cashback accountId={account.accountId} />
      <LiteCryptoCardPromoList />
      <CryptoCardDashboardTransactionWidget />
    </AnimationSection>
  );
}

/** Payments to approve, and those just made, come into view by themselves. */
function SpendingFollow() {
  // Hooks can't be called under a condition, so they live in a component that draws nothing:
  // mounting it starts them, and unmounting it when the page goes out of view ends them.
  useCryptoCardPending3DS();
  useCryptoCardSpendingFollow();
  return null;
}

/**
 * The cashback balance as a row that opens the cashback screen.
 */
function Cashback({ accountId }: { accountId: string }) {
  const navigation = useNavigation();
  const { data: cashback } = useQuery(cryptoCardCashbackBalanceQuery({ accountId }));
  const { maybeHide } = useCryptoCardBalanceHidden();
  // The click is recorded before the navigation starts.
  const open = () => {
    cryptoCardCaptureDashboardButtonClick({ button: CryptoCardCaptureDashboardButton.Cashback });
    navigation.navigate('CryptoCardCashback');
  };
  // Without data, whether still loading or failed, the row shows the sign for a missing number and
  // can still be pressed. That sign doesn't pass through maybeHide, as there is no amount to hide.
  return (
    <CryptoCardSettingsGroup>
      <CryptoCardDashboardSettingsCell
        Icon={Gift}
        onPress={open}
        testID="Cashback"
        text={
          cashback
            ? maybeHide(cryptoCardMoneyFormat(cashback.amount, cashback.currency))
            : FORMAT_MISSING
        }
        title={t('cryptoCard.dashboard.cashbackButton')}
      />
    </CryptoCardSettingsGroup>
  );
}

/**
 * The caller's contentContainerStyle is taken out of the props and merged with the gap, since
 * spreading it would be overridden by the one set here. The other props come after the defaults,
 * so a caller may change even `horizontal`.
 */
function LiteCryptoCardPromoList({ contentContainerStyle, ...props }: ScrollViewProps) {
  const { cell } = useStyles(sheet);
  const accountId = useCryptoCardAccount().account?.accountId;
  // The hook has to be called on every render, so without an account id it gets a config that
  // skips the request instead of being left out.
  const { data } = useQuery(accountId ? cryptoCardPromosQuery({ accountId }) : queryConfigSkip());
  const promos = data?.filter(cryptoCardPromoIsKnown);
  // Promos that cryptoCardPromoIsKnown turns down are dropped first. If none are left, or the data
  // isn't there yet, returning null also spares the column an empty row with its gap.
  if (!promos?.length) return null;
  return (
    <BaseScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      {...props}
      contentContainerStyle={[styles.promos, contentContainerStyle]}
    >
      {promos.map((promo) => (
        <CryptoCardPromoCell
          key={promo.id}
          location={CryptoCardPromoLocation.Dashboard}
          promo={promo}
          style={cell}
        />
      ))}
    </BaseScrollView>
  );
}

const styles = Styles.create({ column: { gap: SPACE.s }, promos: { gap: SPACE.s } });

/**
 * These styles depend on the theme and must be read through useStyles, unlike the plain `styles`
 * above. The fixed width keeps the cells equal, whatever the length of their texts.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    padding: SPACE.m,
    width: 248,
  },
}));
