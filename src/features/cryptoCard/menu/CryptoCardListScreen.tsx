import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Plus from 'lucide-react-native/icons/plus';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CryptoCardStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import {
  BadgeNeutral,
  BadgeSimple,
  Icon,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardFace } from '../components/CryptoCardFace';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { type CryptoCardRecord, cryptoCardsQuery } from '../core/api/cryptoCards';
import { cryptoCardAccountStatusIsFinished } from '../core/cryptoCardAccountRules';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import {
  cryptoCardCanOrderType,
  cryptoCardIsDisposable,
  cryptoCardIsPlaceholder,
  cryptoCardTypeLabel,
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

const THUMBNAIL_WIDTH = 70;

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
              <ListRow
                onPress={cryptoCardOpenUsdAccountModalPresent}
                picture={<CryptoCardUsdFace width={THUMBNAIL_WIDTH} />}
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
          <ListRow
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

function CryptoCardListCell({ card, onPress }: { card: CryptoCardRecord; onPress: () => void }) {
  const { t } = useTranslation();
  const { maskedCardNumber, skin, status, type } = card;
  return (
    <ListRow
      badge={
        status === CryptoCardStatus.Active ? undefined : t(`cryptoCard.cardList.status.${status}`)
      }
      onPress={onPress}
      picture={<CryptoCardFace card={{ skin }} width={THUMBNAIL_WIDTH} />}
      testID={`Card/${type}`}
      text={maskedCardNumber ? `•••• ${cryptoCardLastDigits(maskedCardNumber)}` : undefined}
      title={cryptoCardTypeLabel(type, t)}
    />
  );
}

type ListRowProps = {
  badge?: string;
  onPress: () => void;
  picture: ReactNode;
  testID: string;
  text?: string;
  title: string;
};

function ListRow({ badge, picture, text, title, ...props }: ListRowProps) {
  return (
    <Pressable {...props} accessibilityRole="button" style={styles.row}>
      {picture}
      <View style={styles.words}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {title}
        </Text>
        {text && <Text variant="body-s">{text}</Text>}
      </View>
      {badge && <BadgeSimple Badge={BadgeNeutral} style={styles.badge} text={badge} />}
      <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

const styles = Styles.create({
  section: { gap: SPACE.s },
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  words: { flex: 1 },
  badge: { alignSelf: 'center' },
  blank: {
    alignItems: 'center',
    borderRadius: RADIUS.xs,
    borderStyle: 'dashed',
    borderWidth: 1,
    height: 44,
    justifyContent: 'center',
    width: THUMBNAIL_WIDTH,
  },
});
