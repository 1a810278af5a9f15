/*
 * Renders the promotional slides, each of them a single large button with a badge and a sentence
 * on the left and a picture on the right. Slide does the layout, and the exported components fill
 * it with their words, picture and press handler, which may open a modal, a screen or a web page,
 * or change a setting. Partner slides pass through PartnerSlide, which takes the title and the way
 * to open from the promo, so they differ only in their picture. Whether a slide should be shown at
 * all is up to whoever renders it.
 */
import House from 'lucide-react-native/icons/house';
import Percent from 'lucide-react-native/icons/percent';
import Sparkles from 'lucide-react-native/icons/sparkles';
import type { ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';
import { accountStoreActions, StartPage } from '#/features/account/core/accountStore';
import { Picture } from '#/platform/Picture';
import type { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BadgeInfo,
  BadgeSimple,
  type IconDrawing,
  IconFramed,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  toastSuccessShow,
} from '#/shared/designSystem';
import { envBlogUrl } from '#/shared/env/utils/envRegion';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { CryptoCardFace } from '../components/CryptoCardFace';
import type { CryptoCardPromo } from '../core/api/cryptoCardPromos';
import { type CryptoCardSkin, cryptoCardSkinListQuery } from '../core/api/cryptoCards';
import { CryptoCardPromoLocation } from '../core/cryptoCardCapture';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';
import { CryptoCardCashbackLiteModeModal } from './cashbackLiteMode';
import { cryptoCardPromoOpen } from './promoCells';
import { FanPhoto, Tickets } from './promoDrawings';
import { cryptoCardPromoTitle } from './promoRules';
import { CryptoCardUsdFace, cryptoCardOpenUsdAccountModalPresent } from './usdAccount';

/**
 * The same 116 as the viewBox width in the drawings, which therefore appear here at their natural
 * scale. The picture column is derived from it as well.
 */
const FACE_WIDTH = 116;

type SlideProps = Pick<ViewProps, 'style'> & {
  badge: string;
  BadgeIcon?: IconDrawing;
  /** The picture. */
  children: ReactNode;
  /**
   * Used only for the test id: "usd" becomes "Slide/usd".
   */
  name: string;
  /**
   * Required even when there is nothing to do: a slide that can't be pressed must say null, so a
   * forgotten handler is a type error.
   */
  onPress: (() => void) | null;
  text: string;
};

/**
 * The caller's style comes last and so wins over the slide's own. The words take the width that
 * the fixed picture column leaves, so a long sentence wraps and doesn't push the picture out.
 */
function Slide({ badge, BadgeIcon, children, name, onPress, style, text }: SlideProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.slide, style]}
      testID={`Slide/${name}`}
    >
      <View style={styles.words}>
        <BadgeSimple Badge={BadgeInfo} IconLeft={BadgeIcon} text={badge} />
        <Text color="textHead" font="InterMedium" style={styles.text}>
          {text}
        </Text>
      </View>
      <View style={styles.picture}>{children}</View>
    </Pressable>
  );
}

export function CryptoCardUsdAccountPromo() {
  return (
    <Slide
      badge={t('cryptoCard.promo.usd.badge')}
      name="usd"
      onPress={cryptoCardOpenUsdAccountModalPresent}
      text={t('cryptoCard.promo.usd.text')}
    >
      <CryptoCardUsdFace style={styles.leaning} width={FACE_WIDTH} />
    </Slide>
  );
}

/**
 * The skin decides only how the card looks, and the type only which sentence is shown. Each type
 * needs a text under cryptoCard.promo.order.
 */
export function CryptoCardOrderPromo({
  skin,
  type,
}: {
  skin: CryptoCardSkin;
  type: CryptoCardType;
}) {
  const navigation = useNavigation();
  return (
    <Slide
      badge={t('cryptoCard.promo.order.badge')}
      name="order"
      onPress={() => navigation.navigate('CryptoCardOrder')}
      text={t(`cryptoCard.promo.order.${type}`)}
    >
      <CryptoCardFace card={{ skin }} style={styles.leaning} width={FACE_WIDTH} />
    </Slide>
  );
}

type PartnerProps = { promo: CryptoCardPromo };

/**
 * Names Dashboard as the place of opening, so using these slides elsewhere would call for a
 * location of its own.
 */
function PartnerSlide({ children, promo }: PartnerProps & { children: ReactNode }) {
  return (
    <Slide
      badge={t('cryptoCard.promo.partner')}
      name={promo.label}
      onPress={() => cryptoCardPromoOpen(promo, CryptoCardPromoLocation.Dashboard)}
      text={cryptoCardPromoTitle(promo)}
    >
      {children}
    </Slide>
  );
}

/**
 * Asks for the image at the width it is shown at. The frame is 116 by 84, and cover crops whatever
 * doesn't match that shape.
 */
export function CryptoCardTorvanePromo({ promo }: PartnerProps) {
  return (
    <PartnerSlide promo={promo}>
      <Picture
        source={getIpxImageUrl({ imageUrl: promo.imageUrl, width: FACE_WIDTH })}
        style={styles.partner}
      />
    </PartnerSlide>
  );
}

/**
 * The picture is drawn in code, so the promo's imageUrl plays no part; the promo supplies the
 * title, the test id and what opens.
 */
export function CryptoCardPhotoPromo({ promo }: PartnerProps) {
  return (
    <PartnerSlide promo={promo}>
      <FanPhoto width={FACE_WIDTH} />
    </PartnerSlide>
  );
}

export function CryptoCardMaresolTicketsPromo({ promo }: PartnerProps) {
  return (
    <PartnerSlide promo={promo}>
      <Tickets width={FACE_WIDTH} />
    </PartnerSlide>
  );
}

/**
 * Nothing waits for the modal's outcome, hence the void. The percentage may be missing, and
 * formatPercent is then given undefined.
 */
export function CryptoCardCashbackLiteModePromo({ percent }: { percent?: string }) {
  return (
    <Slide
      badge={t('cryptoCard.promo.liteMode.badge')}
      name="liteMode"
      onPress={() => void modalPresent(CryptoCardCashbackLiteModeModal)}
      text={t('cryptoCard.promo.liteMode.text', { percent: formatPercent(percent) })}
    >
      <IconFramed color="accentGreen" Icon={Percent} size={48} style={styles.icon} />
    </Slide>
  );
}

export function CryptoCardSkinPromo({
  isPressDisabled = false,
  style,
}: Pick<ViewProps, 'style'> & { isPressDisabled?: boolean }) {
  // Shows the last skin of the list. While the list is loading, or if it is empty, there is no
  // card, but the picture column has a fixed width and the words stay in place.
  const skin = useQuery(cryptoCardSkinListQuery()).data?.at(-1);
  const open = () => linkingOpenExternalUrl(envBlogUrl('/exclusive-skins-for-korvex-zephra/'));
  return (
    <Slide
      BadgeIcon={Sparkles}
      badge={t('cryptoCard.dashboard.promoSkinDog.specialOffer')}
      name="skin"
      onPress={isPressDisabled ? null : open}
      style={style}
      text={t('cryptoCard.dashboard.promoSkinDog.text')}
    >
      {skin && <CryptoCardFace card={{ skin }} style={styles.leaning} width={FACE_WIDTH} />}
    </Slide>
  );
}

export function CryptoCardStartPagePromo() {
  // Saves the choice first and then confirms it with a toast. The slide doesn't remove itself.
  const choose = () => {
    accountStoreActions().setStartPage(StartPage.CryptoCard);
    toastSuccessShow(t('cryptoCard.promo.startPage.done'));
  };
  return (
    <Slide
      badge={t('cryptoCard.promo.startPage.badge')}
      name="startPage"
      onPress={choose}
      text={t('cryptoCard.promo.startPage.text')}
    >
      <IconFramed color="accentViolet" Icon={House} size={48} style={styles.icon} />
    </Slide>
  );
}

/**
 * In slide, paddingBottom overrides the general padding for that edge alone. The framed icons work
 * out exactly: 84 less 18 on both sides leaves 48, the size given to the icon, so change the three
 * together.
 */
const styles = Styles.create({
  // The dots lie beneath the words.
  slide: {
    flex: 1,
    flexDirection: 'row',
    gap: SPACE.l,
    padding: SPACE.l,
    paddingBottom: SPACE.l * 2,
  },
  words: { alignItems: 'flex-start', flex: 1, gap: SPACE.s },
  text: { lineHeight: 20 },
  picture: { alignItems: 'center', justifyContent: 'center', width: FACE_WIDTH + SPACE.s },
  leaning: { transform: 'rotate(-8deg)' },
  partner: { borderRadius: RADIUS.m, height: 84, objectFit: 'cover', width: FACE_WIDTH },
  icon: { borderRadius: RADIUS.xl, height: 84, padding: 18, width: 84 },
});
