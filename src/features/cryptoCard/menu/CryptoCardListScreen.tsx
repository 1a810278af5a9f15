import Plus from 'lucide-react-native/icons/plus';
import { View } from 'react-native';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { Icon, RADIUS, SPACE, Styles, Text, useTheme } from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import {
  CRYPTO_CARD_THUMBNAIL_WIDTH,
  CryptoCardListCell,
  CryptoCardListRow,
} from '../components/cryptoCardListRows';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { type CryptoCardRecord, cryptoCardsQuery } from '../core/api/cryptoCards';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import {
  cryptoCardCanOrderType,
  cryptoCardIsDisposable,
  cryptoCardIsPlaceholder,
} from '../core/cryptoCardRules';
import { cryptoCardStoreActions } from '../core/cryptoCardStore';
import { useCryptoCardAccounts } from '../core/useCryptoCardAccount';
import { useCryptoCardAccountCards, useCryptoCardsQuery } from '../core/useCryptoCardCards';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardGate } from '../dashboard/CryptoCardGate';
import { CryptoCardPage, CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';
import {
  CryptoCardUsdFace,
  cryptoCardOpenUsdAccountModalPresent,
  useCryptoCardUsdIsOffered,
} from '../promos/usdAccount';
import { cryptoCardPopToDashboard } from '../utils/cryptoCardNavigation';

export function CryptoCardListScreen() {
  const { t } = useTranslation();
  const { data: accounts = [] } = useCryptoCardAccounts();
  const isUsdOffered = useCryptoCardUsdIsOffered();
  return (
    <CryptoCardGate>
      {() => (
        <CryptoCardPage title={t('cryptoCard.cardList.title')}>
          {accounts
            .filter(({ status }) => cryptoCardAccountStatusIsFinished(status))
            .map((account) => (
              <AccountCards {...account} key={account.currency} />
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

function AccountCards({ accountId, currency, provider }: CryptoCardAccount) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  const borderColor = useTheme().color.border;
  const query = useCryptoCardsQuery(currency);
  const cards = useCryptoCardAccountCards(currency);

  const handleCardPress = (card: CryptoCardRecord) => {
    // One payment closes a disposable card, perhaps just now.
    if (accountId && cryptoCardIsDisposable(card) && !cryptoCardIsPlaceholder(card)) {
      void queryInvalidate(cryptoCardsQuery({ accountId }));
    }
    cryptoCardStoreActions().setManuallySelectedAccountCurrency(currency);
    cryptoCardPopToDashboard(navigation, { cardId: card.id });
  };

  return (
    <View style={styles.section}>
      <Text color="text" variant="h5">
        {t('cryptoCard.dashboard.account.name', { currency })}
      </Text>
      <CryptoCardSettingsGroup>
        {!cards && (
          <CryptoCardPageWaiting failed={t('cryptoCard.dashboard.cardsFailed')} queries={[query]} />
        )}
        {cards?.map((card) => (
          <CryptoCardListCell card={card} key={card.id} onPress={() => handleCardPress(card)} />
        ))}
        {cryptoCardCanOrderType(cards, provider) && (
          <CryptoCardListRow
            onPress={() => navigation.navigate('CryptoCardOrder', { currency })}
            picture={
              <View style={[styles.blank, { borderColor }]}>
                <Icon color="link" Icon={Plus} size={20} />
              </View>
            }
            testID={`Order/${currency}`}
            title={t('cryptoCard.cardList.order')}
          />
        )}
      </CryptoCardSettingsGroup>
    </View>
  );
}

const styles = Styles.create({
  section: { gap: SPACE.s },
  blank: {
    alignItems: 'center',
    borderRadius: RADIUS.xs,
    borderStyle: 'dashed',
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    width: CRYPTO_CARD_THUMBNAIL_WIDTH,
  },
});
