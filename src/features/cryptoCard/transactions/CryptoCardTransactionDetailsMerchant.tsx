/*
 * Holds the building blocks of the transaction details: badges for status and category, the
 * merchant line, the refund notice, the cashback modal and the state for a transaction that isn't
 * found. Most take plain values and leave the layout to the caller's `style`. The refund notice
 * loads data of its own, namely the account's currencies and the name of the one that pays first.
 * The cashback modal closes itself before it navigates.
 */
import Undo from 'lucide-react-native/icons/undo-2';
import { View, type ViewProps } from 'react-native';
import { CryptoCardTransactionStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_USDC } from '#/shared/currency/core/currencyConstants';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  AlertSimple,
  BadgeCritical,
  BadgeDefault,
  type BadgeMember,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  ButtonSimple,
  Modal,
  type ModalProps,
  ScreenStateNotFound,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryIconVariant,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import { cryptoCardCurrencyListQuery } from '../core/api/cryptoCardCurrencies';
import { cryptoCardTransactionStatusText } from './transactionRows';

type Styled = Pick<ViewProps, 'style'>;
type OfCategory = Styled & { category: string };

/**
 * Keyed by plain strings because the status arrives as one. A status missing here is no error: the
 * badge below falls back to the warning look.
 */
const STATUS_BADGES: Record<string, BadgeMember> = {
  [CryptoCardTransactionStatus.Cancelled]: BadgeCritical,
  [CryptoCardTransactionStatus.Declined]: BadgeCritical,
  [CryptoCardTransactionStatus.Failed]: BadgeCritical,
  [CryptoCardTransactionStatus.Pending]: BadgeDefault,
  [CryptoCardTransactionStatus.Success]: BadgeSuccess,
};

export function CryptoCardTransactionStatusBadge({ status, style }: Styled & { status: string }) {
  return (
    <BadgeSimple
      Badge={STATUS_BADGES[status] ?? BadgeWarning}
      size="l"
      style={style}
      testID="TransactionStatus"
      text={cryptoCardTransactionStatusText(status)}
    />
  );
}

export function CryptoCardTransactionCategoryBadge({ category, style }: OfCategory) {
  return (
    <BadgeSimple
      Badge={BadgeDefault}
      IconLeft={cryptoCardTransactionCategoryIconVariant(category)}
      style={style}
      text={cryptoCardTransactionCategoryName(category)}
    />
  );
}

/**
 * `category` only picks the icon, while `label` is the text shown as the merchant. The column
 * takes the remaining width, so a long label wraps beside the icon.
 */
export function CryptoCardTransactionDetailsMerchant({
  category,
  label,
  style,
}: OfCategory & { label: string }) {
  return (
    <View style={[{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }, style]}>
      <CryptoCardTransactionCategoryIcon category={category} />
      <View style={{ flex: 1 }}>
        <Text variant="body">{t('cryptoCard.transactionDetails.merchant')}</Text>
        <Text color="textHead" variant="body">
          {label}
        </Text>
      </View>
    </View>
  );
}

/** The first currency that pays for an account; refunds arrive in it. */
function useCryptoCardPreferredCurrency(accountId: string): string {
  const { data } = useQuery(cryptoCardCurrencyListQuery({ accountId }));
  // The list's order decides: with EUR inactive and BTC and ETH active, in that order, it is BTC.
  // USDC stands in while the list loads, after it failed and when no currency is active, so the
  // notice may change its currency once data arrives.
  return data?.find(({ isActive }) => isActive)?.asset ?? CURRENCY_USDC;
}

export function CryptoCardTransactionRefundAlert({ accountId }: { accountId: string }) {
  const currency = useCryptoCardPreferredCurrency(accountId);
  // The ticker serves as the name until the currency's details are there, so the text has no gap.
  const currencyName = useCurrencyMeta(currency).data?.name ?? currency;
  return (
    <AlertSimple
      Icon={Undo}
      text={t('cryptoCard.transactionDetails.refundAlert.text', { currency, currencyName })}
      title={t('cryptoCard.transactionDetails.refundAlert.title')}
    />
  );
}

/** `currency` names the account whose cashback is meant. */
export function CryptoCardCashbackInfoModal({
  onResolve,
  payload,
}: ModalProps<{ currency: string }>) {
  const navigation = useNavigation();
  // Resolves first, so the modal is gone before the next screen opens. The payload goes on
  // unchanged as that screen's params, so its shape has to fit both.
  const balanceOpen = () => {
    onResolve();
    navigation.navigate('CryptoCardCashback', payload);
  };
  return (
    <Modal onClose={() => onResolve()} testID="CryptoCardCashbackInfoModal">
      <Modal.Content>
        <Modal.Title>{t('cryptoCard.cashbackInfoModal.title')}</Modal.Title>
        <Modal.Text>{t('cryptoCard.cashbackInfoModal.text')}</Modal.Text>
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          onPress={balanceOpen}
          testID="CashbackBalance"
          text={t('cryptoCard.cashbackInfoModal.balance')}
        />
        <Modal.ButtonClose />
      </Modal.ButtonContainer>
    </Modal>
  );
}

export function CryptoCardTransactionNotFound() {
  return (
    <ScreenStateNotFound
      text={t('cryptoCard.transaction.state.notFound.text')}
      title={t('cryptoCard.transaction.state.notFound.title')}
    />
  );
}
