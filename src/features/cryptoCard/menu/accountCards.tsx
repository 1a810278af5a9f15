/*
 * Draws an account's cards as pressable rows, followed by a row for ordering another. The cards
 * query and the account's card list are both looked up by currency; until the list exists, a
 * waiting block takes its place. Card rows, the order row and outside callers share one row
 * component, which lays out a picture, a title and an optional text and badge. What a press on a
 * card means is left to the caller, after a refresh for disposable cards.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Plus from 'lucide-react-native/icons/plus';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  type CryptoCardAccountProvider,
  CryptoCardStatus,
} from '#/shared/api/core/enums/cryptoCardEnums';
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
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { CryptoCardFace } from '../components/CryptoCardFace';
import type { CryptoCardAccount } from '../core/api/cryptoCardAccounts';
import { type CryptoCardRecord, cryptoCardsQuery } from '../core/api/cryptoCards';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import {
  cryptoCardCanOrderType,
  cryptoCardIsDisposable,
  cryptoCardIsPlaceholder,
  cryptoCardTypeLabel,
} from '../core/cryptoCardRules';
import { useCryptoCardAccountCards, useCryptoCardsQuery } from '../core/useCryptoCardCards';
import { CryptoCardSettingsGroup } from '../dashboard/CryptoCardDashboardSettingsCell';
import { CryptoCardPageWaiting } from '../dashboard/CryptoCardPage';

/**
 * Shared by the card faces, the blank picture of the order row and outside callers, so that the
 * titles of all these rows start at the same distance from the edge.
 */
export const CRYPTO_CARD_THUMBNAIL_WIDTH = 70;

type AccountCardsProps = { account: CryptoCardAccount; onPress: (card: CryptoCardRecord) => void };

/** An account's cards, and the way to one more. */
export function CryptoCardAccountCards({ account, onPress }: AccountCardsProps) {
  const { accountId, currency, provider } = account;
  const query = useCryptoCardsQuery(currency);
  // Undefined until the cards are known, which differs from an empty list: undefined brings up the
  // waiting block, while an empty list shows no card rows.
  const cards = useCryptoCardAccountCards(currency);
  const handleCardPress = (card: CryptoCardRecord) => {
    // One payment closes a disposable card, perhaps just now.
    if (accountId && cryptoCardIsDisposable(card) && !cryptoCardIsPlaceholder(card)) {
      // Needs an `accountId`, since that is what the query is keyed by here. It isn't awaited, so
      // the press goes through at once and the fresh status arrives later.
      void queryInvalidate(cryptoCardsQuery({ accountId }));
    }
    onPress(card);
  };
  // The order row is rendered even while `cards` is undefined, and `cryptoCardCanOrderType` is
  // left to decide for that case too.
  return (
    <CryptoCardSettingsGroup>
      {!cards && (
        <CryptoCardPageWaiting failed={t('cryptoCard.dashboard.cardsFailed')} queries={[query]} />
      )}
      {cards?.map((card) => (
        <CryptoCardListCell card={card} key={card.id} onPress={() => handleCardPress(card)} />
      ))}
      <CryptoCardListOrderRow cards={cards} currency={currency} provider={provider} />
    </CryptoCardSettingsGroup>
  );
}

function CryptoCardListCell({ card, onPress }: { card: CryptoCardRecord; onPress: () => void }) {
  const { maskedCardNumber, skin, status, type } = card;
  // An active card carries no badge, so one appears only when the status needs attention. Every
  // other status must have a label under `cryptoCard.cardList.status`. Without a masked number the
  // second line is dropped, so the bullets never stand there alone.
  return (
    <CryptoCardListRow
      badge={
        status === CryptoCardStatus.Active ? undefined : t(`cryptoCard.cardList.status.${status}`)
      }
      onPress={onPress}
      picture={<CryptoCardFace card={{ skin }} width={CRYPTO_CARD_THUMBNAIL_WIDTH} />}
      testID={`Card/${type}`}
      text={maskedCardNumber ? `•••• ${cryptoCardLastDigits(maskedCardNumber)}` : undefined}
      title={cryptoCardTypeLabel(type)}
    />
  );
}

type OrderRowProps = {
  cards: CryptoCardRecord[] | undefined;
  currency: string;
  provider: CryptoCardAccountProvider;
};

/** Leads to the next card that the account can have; nothing when there is none. */
function CryptoCardListOrderRow({ cards, currency, provider }: OrderRowProps) {
  // Both hooks have to stay above the early return, because React needs the same hooks on each
  // render and the answer on ordering can change as cards load.
  const navigation = useNavigation();
  const borderColor = useTheme().color.border;
  if (!cryptoCardCanOrderType(cards, provider)) return null;
  // The dashed box stands where a card's face would be. The order screen receives the currency and
  // so knows which account the new card is for.
  return (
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
  );
}

/**
 * The row doesn't size `picture`; a caller that wants its title in line with the others has to
 * pass one that is `CRYPTO_CARD_THUMBNAIL_WIDTH` wide.
 */
type ListRowProps = {
  badge?: string;
  onPress: () => void;
  picture: ReactNode;
  testID: string;
  text?: string;
  title: string;
};

/**
 * The remaining props, `onPress` and `testID`, go to the pressable, so the whole row including the
 * picture responds as one button.
 */
export function CryptoCardListRow({ badge, picture, text, title, ...props }: ListRowProps) {
  return (
    <Pressable {...props} accessibilityRole="button" style={styles.row}>
      {picture}
      <View style={styles.words}>
        <Text color="textHead" font="InterMedium" numberOfLines={1} variant="body-l">
          {title}
        </Text>
        {text && <Text variant="body-s">{text}</Text>}
        {badge && <BadgeSimple Badge={BadgeNeutral} style={styles.badge} text={badge} />}
      </View>
      <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  words: { flex: 1 },
  badge: { marginTop: SPACE.xs },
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
