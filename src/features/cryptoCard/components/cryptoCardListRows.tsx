/*
 * Draws pressable list rows with a picture, a title, an optional second line and badge, and a
 * chevron at the end. The cell turns a card record into these plain values and hands them to the
 * row, which knows nothing about cards and so can also show other content in the same layout.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { CryptoCardStatus } from '#/shared/api/core/enums/cryptoCardEnums';
import {
  BadgeNeutral,
  BadgeSimple,
  Icon,
  Pressable,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import type { CryptoCardRecord } from '../core/api/cryptoCards';
import { cryptoCardLastDigits } from '../core/cryptoCardLastDigits';
import { cryptoCardTypeLabel } from '../core/cryptoCardRules';
import { CryptoCardFace } from './CryptoCardFace';

/**
 * Giving the same width to a picture in another row keeps the titles of both rows aligned.
 */
export const CRYPTO_CARD_THUMBNAIL_WIDTH = 70;

export function CryptoCardListCell({
  card,
  onPress,
}: {
  card: CryptoCardRecord;
  onPress: () => void;
}) {
  const { t } = useTranslation();
  const { maskedCardNumber, skin, status, type } = card;
  // An active card is the normal case and gets no badge; any other status needs a text under
  // `cryptoCard.cardList.status`. A card without a masked number gets no second line. The face is
  // given the skin alone, so the thumbnail depends on no other detail of the card.
  return (
    <CryptoCardListRow
      badge={
        status === CryptoCardStatus.Active ? undefined : t(`cryptoCard.cardList.status.${status}`)
      }
      onPress={onPress}
      picture={<CryptoCardFace card={{ skin }} width={CRYPTO_CARD_THUMBNAIL_WIDTH} />}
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

/**
 * `props` holds just `onPress` and `testID`, which go to the pressable; the role and the style
 * come after the spread.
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
      </View>
      {badge && <BadgeSimple Badge={BadgeNeutral} style={styles.badge} text={badge} />}
      <Icon color="iconSecondary" Icon={ChevronRight} size={18} />
    </Pressable>
  );
}

/**
 * `flex: 1` on the words pushes the badge and the chevron to the right edge.
 */
const styles = Styles.create({
  row: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: 10 },
  words: { flex: 1 },
  badge: { alignSelf: 'center' },
});
