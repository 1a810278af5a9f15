/*
 * Draws promos as picture cells and opens them, both on the dashboard's shelf and in the full
 * list. A cell turns a promo into badge, texts and pictures, and a press goes through one opening
 * function that records the choice and picks the modal. The shelf shows a few promos drawn at
 * random, with a heading that leads to all of them.
 */
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import { useState } from 'react';
import { View, type ViewProps } from 'react-native';
import { Picture } from '#/platform/Picture';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  type BadgeMember,
  BadgeProfit,
  BadgePromo,
  BadgeSimple,
  BaseScrollView,
  COLOR_WHITE,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { type CryptoCardPromo, cryptoCardPromosQuery } from '../core/api/cryptoCardPromos';
import { CryptoCardPromoLocation, cryptoCardCapturePromoSelect } from '../core/cryptoCardCapture';
import { getIpxImageUrl } from '../utils/getIpxImageUrl';
import {
  cryptoCardPromoIsKnown,
  cryptoCardPromoIsPartner,
  cryptoCardPromoTitle,
  getCryptoCardRandomPromoActivities,
} from './promoRules';

const DASHBOARD_PROMO_COUNT = 3;

/**
 * Both modals come from the same module, which is imported lazily and so isn't loaded along with
 * the cells.
 */
const ActivityModal = modalLazy(() =>
  import('./promoModals').then((m) => m.CryptoCardPromoActivityModal),
);
const ActivationModal = modalLazy(() =>
  import('./promoModals').then((m) => m.CryptoCardPromoActivationModal),
);

type Styled = Pick<ViewProps, 'style' | 'testID'>;

export function cryptoCardPromoOpen(
  promo: CryptoCardPromo,
  location: CryptoCardPromoLocation,
): void {
  // Recorded before the modal opens, so the selection counts even if the user closes it straight
  // away. `location` tells the dashboard from the full list.
  cryptoCardCapturePromoSelect({ location, promoLabel: promo.label });
  // Partner promos and the others have different modals, yet both take the same `promo` payload.
  // The modal's result isn't used.
  const Sheet = cryptoCardPromoIsPartner(promo) ? ActivityModal : ActivationModal;
  void modalPresent(Sheet, { promo });
}

function CryptoCardPromoActivityLogo({ logoUrl, style }: Styled & { logoUrl: string }) {
  return (
    <View style={[styles.logoBand, style]}>
      <Picture source={getIpxImageUrl({ imageUrl: logoUrl, width: 70 })} style={styles.logo} />
    </View>
  );
}

type CellProps = Styled & {
  Badge?: BadgeMember;
  badgeText?: string;
  imageUrl?: string;
  logoUrl?: string | null;
  onPress: () => void;
  text?: string;
  title: string;
};

function CryptoCardPromoActivityCell(props: CellProps) {
  // What isn't named here, that is `onPress`, `style` and `testID`, goes to the Pressable. A new
  // prop of the cell must be taken out here too, or it ends up there.
  const { Badge = BadgePromo, badgeText, imageUrl, logoUrl, text, title, ...pressable } = props;
  // The badge lies on the picture, so a cell without an `imageUrl` shows no badge even when it has
  // a text for one. The logo is placed over the top of the cell and takes no room in the layout.
  return (
    <Pressable {...pressable} accessibilityRole="button">
      {logoUrl ? <CryptoCardPromoActivityLogo logoUrl={logoUrl} /> : null}
      {imageUrl ? (
        <View style={styles.pictured}>
          <Picture source={getIpxImageUrl({ imageUrl, width: 300 })} style={styles.picture} />
          {badgeText ? (
            <View style={styles.badge}>
              <BadgeSimple Badge={Badge} IconRight={ChevronRight} text={badgeText} />
            </View>
          ) : null}
        </View>
      ) : null}
      <Text variant="h4">{title}</Text>
      {text ? <Text variant="body-s">{text}</Text> : null}
    </Pressable>
  );
}

type PromoProps = Styled & { location: CryptoCardPromoLocation; promo: CryptoCardPromo };

export function CryptoCardPromoCell({ location, promo, style }: PromoProps) {
  const isPartner = cryptoCardPromoIsPartner(promo);
  // Holding a code counts as active, even if the promo isn't marked as joined: `isJoined` false
  // with one code gives the active badge. Active takes the place of the discount or cashback
  // wording.
  const isActive = promo.isJoined || promo.codes.length > 0;
  const kind = isPartner ? 'discount' : 'cashback';
  // The text of a partner promo is looked up by its label, so each partner label needs a
  // translation of its own. Other promos show a title without text.
  return (
    <CryptoCardPromoActivityCell
      Badge={isActive ? BadgeProfit : BadgePromo}
      badgeText={t(`cryptoCard.promoActivities.badge.${isActive ? 'active' : kind}`)}
      imageUrl={promo.imageUrl}
      logoUrl={promo.logoUrl}
      onPress={() => cryptoCardPromoOpen(promo, location)}
      style={style}
      testID={`Promo/${promo.id}`}
      text={isPartner ? t(`cryptoCard.promoActivities.${promo.label}.text`) : undefined}
      title={cryptoCardPromoTitle(promo)}
    />
  );
}

/** A few of the account's promos, and the way to all. */
export function CryptoCardDashboardPromos({ accountId }: { accountId: string }) {
  const promos = useQuery(cryptoCardPromosQuery({ accountId })).data?.filter(
    cryptoCardPromoIsKnown,
  );
  // The shelf mounts once there are promos to show. It draws its choice on its first render, so
  // mounting it with an empty list would leave it empty after the promos arrive.
  return promos?.length ? <PromoShelf promos={promos} /> : null;
}

function PromoShelf({ promos }: { promos: CryptoCardPromo[] }) {
  const navigation = useNavigation();
  // Drawn once, so that they don't change places when the list is read again.
  const [drawn] = useState(() => getCryptoCardRandomPromoActivities(promos, DASHBOARD_PROMO_COUNT));
  // The draw fixes which promos show and in what order, while their content comes from the latest
  // list. If promos a, b and c were drawn and b is gone after a refresh, a and c remain and no
  // other is drawn in its place.
  const shown = drawn.flatMap(({ id }) => promos.filter((promo) => promo.id === id));
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        onPress={() => navigation.navigate('CryptoCardPromoActivities')}
        style={styles.heading}
        testID="AllPromos"
      >
        <Text variant="h4">{t('cryptoCard.promoActivities.title')}</Text>
        <Text color="link" font="InterMedium">
          {t('cryptoCard.promoActivities.all')}
        </Text>
      </Pressable>
      <BaseScrollView contentContainerStyle={styles.row} horizontal style={styles.shelf}>
        {shown.map((promo) => (
          <CryptoCardPromoCell
            key={promo.id}
            location={CryptoCardPromoLocation.Dashboard}
            promo={promo}
            style={styles.onShelf}
          />
        ))}
      </BaseScrollView>
    </View>
  );
}

/**
 * The shelf's negative margin lets the cells scroll past the content's sides, and the equal
 * padding in `row` brings the first cell back in line with the heading; change both together. The
 * fixed width in `onShelf` gives the pictures, which are 100% wide, something to measure against
 * in a horizontal scroll.
 */
const styles = Styles.create({
  logoBand: { height: 24, left: 0, position: 'absolute', right: 0, top: SPACE.m, zIndex: 1 },
  logo: { height: 24, objectFit: 'contain', width: '100%' },
  pictured: { marginBottom: SPACE.s },
  picture: { borderRadius: RADIUS.l, height: 180, objectFit: 'cover', width: '100%' },
  // Badges are translucent, and the picture may have any colour.
  badge: {
    backgroundColor: COLOR_WHITE,
    borderRadius: RADIUS.pill,
    bottom: SPACE.m,
    left: SPACE.m,
    overflow: 'hidden',
    position: 'absolute',
  },
  heading: {
    alignItems: 'center',
    flexDirection: 'row',
    height: 44,
    justifyContent: 'space-between',
  },
  shelf: { marginHorizontal: -SPACE.l },
  row: { gap: SPACE.m, paddingHorizontal: SPACE.l },
  onShelf: { width: 270 },
});
