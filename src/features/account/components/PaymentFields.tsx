/*
 * Supplies the rows that lead to the saved cards and the billing address. They come in a fragment
 * without a card of their own, so the caller places them inside an AccountSection, as
 * AccountPaymentsSection does between its own rows.
 */
import CreditCard from 'lucide-react-native/icons/credit-card';
import MapPin from 'lucide-react-native/icons/map-pin';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { AccountField } from './AccountField';

/** The account screen's rows for what card payments need. */
export function PaymentFields() {
  const navigation = useNavigation();
  return (
    <>
      <AccountField
        Icon={CreditCard}
        onPress={() => navigation.navigate('SavedCards')}
        testID="AccountSavedCards"
        text={t('savedCards.title')}
      />
      <AccountField
        Icon={MapPin}
        onPress={() => navigation.navigate('BillingAddressDetails')}
        testID="AccountBillingAddress"
        text={t('billingAddress.title')}
      />
    </>
  );
}
