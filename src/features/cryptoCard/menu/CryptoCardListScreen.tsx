/*
 * Lists the cards of the user's accounts, one section per account, and adds an offer row for the
 * dollar account when it is available. Pressing a card records its account's currency in the store
 * and then returns to the dashboard with the card's id. The rows themselves, their loading state
 * and the way to order another card come from the account cards component.
 */
import { View } from 'react-native';
import { cryptoCardPopToDashboard } from '#/shared/appMode/cryptoCardNavigation';
import { SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardAccounts } from '../core/useCryptoCardAccount';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage } from '../dashboard/CryptoCardPage';
import {
  CryptoCardUsdFace,
  cryptoCardOpenUsdAccountModalPresent,
  useCryptoCardUsdIsOffered,
} from '../promos/usdAccount';
import {
  CRYPTO_CARD_THUMBNAIL_WIDTH,
  CryptoCardAccountCards,
  CryptoCardListRow,
} from './accountCards';

export function CryptoCardListScreen() {
  // The empty default covers loading and failure alike: no sections are drawn, while the title and
  // a possible dollar offer still appear.
  const { data: accounts = [] } = useCryptoCardAccounts();
  const isUsdOffered = useCryptoCardUsdIsOffered();
  // Only accounts whose status passes the finished check get a section. Sections are keyed by
  // currency, which relies on there being at most one account per currency; two with the same one
  // would clash as React keys.
  return (
    <CryptoCardGate>
      {() => (
        <CryptoCardPage title={t('cryptoCard.cardList.title')}>
          {accounts
            .filter(({ status }) => cryptoCardAccountStatusIsFinished(status))
            .map((account) => (
              <AccountSection account={account} key={account.currency} />
            ))}
          {isUsdOffered && (
            <CryptoCardSettingsGroup>
              <CryptoCardListRow
                onPress={cryptoCardOpenUsdAccountModalPresent}
                picture={<CryptoCardUsdFace width={CRYPTO_CARD_THUMBNAIL_WIDTH} />}
                testID="UsdAccount"
                text={t('cryptoCard.cardList.usd.text')}
                title={t('cryptoCard.promo.usd.title')}
              />
            </CryptoCardSettingsGroup>
          )}
        </CryptoCardPage>
      )}
    </CryptoCardGate>
  );
}

function AccountSection({ account }: { account: CryptoCardAccount }) {
  const navigation = useNavigation();
  const { currency } = account;
  const cardShow = ({ id }: CryptoCardRecord) => {
    // The id alone doesn't say which account the card belongs to, so the currency is stored first.
    // Swapping the two calls would start the return while the previously selected currency is
    // still in the store.
    cryptoCardStoreActions().setManuallySelectedAccountCurrency(currency);
    cryptoCardPopToDashboard(navigation, { cardId: id });
  };
  return (
    <View style={styles.section}>
      <Text color="text" variant="h5">
        {t('cryptoCard.dashboard.account.name', { currency })}
      </Text>
      <CryptoCardAccountCards account={account} onPress={cardShow} />
    </View>
  );
}

const styles = Styles.create({ section: { gap: SPACE.s } });
