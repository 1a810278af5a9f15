/*
 * Draws the pictures of a card landing page: a cover with one or two tilted card faces, a sample
 * purchase that changes on a timer, and a phone showing a payment. Each is built from the provider
 * and skin passed in as props, and nothing here loads data. The provider decides how many faces
 * the cover has, which currency amounts use and whether the phone gets its gradient. The brand
 * section owns the one piece of state, an index into the fixed brand list, and passes the chosen
 * brand down to a stateless picture that works out the cashback.
 */
import Check from 'lucide-react-native/icons/check';
import Nfc from 'lucide-react-native/icons/nfc';
import { useEffect, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import {
  CryptoCardTransactionCategory as Category,
  CryptoCardAccountProvider,
  CryptoCardType,
} from '#/shared/api/core/enums/cryptoCardEnums';
import {
  backgroundImageStyle,
  Card,
  Icon,
  IconFramed,
  RADIUS,
  Screen,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { NAVIGATION_LIQUID_GLASS } from '#/shared/navigation/core/navigationHeaderGlass';
import { Decimal } from '#/shared/other/decimal';
import { CryptoCardBackdrop } from '../components/CryptoCardBackdrop';
import { CryptoCardFace } from '../components/CryptoCardFace';
import {
  CryptoCardTransactionCategoryIcon,
  cryptoCardTransactionCategoryName,
} from '../components/cryptoCardCategories';
import type { CryptoCardSkin } from '../core/api/cryptoCards';
import { cryptoCardProviderIntoCurrency } from '../core/cryptoCardProviders';
import { cryptoCardPriceFormat } from '../deposit/feeRules';
import { CryptoCardLandingSection } from './landingCells';

/** How far the landing's sheet lies over its cover. */
export const CRYPTO_CARD_LANDING_OVERLAP = 32;
const COVER_HEIGHT = 387;
const CRYPTO_CARD_LANDING_IMAGE_INTERVAL = 3_000;

type PictureProps = { provider: CryptoCardAccountProvider; skin: CryptoCardSkin };

/**
 * Wallester gets a pair of faces, a virtual card behind a physical one, while another provider
 * gets a single virtual card. The rear face has to come first in the tree, since later siblings
 * are painted over earlier ones.
 */
export function CryptoCardLandingVideoSection({ provider, skin }: PictureProps) {
  const styles = useStyles(sheet);
  const window = useWindowDimensions();
  const hasPlastic = provider === CryptoCardAccountProvider.Wallester;
  // Only the single-card cover grows with the window, and only under the glass header. It keeps a
  // 375 by 475 shape but takes at most 60% of the window height: a 375 by 812 window gives
  // min(475, 487.2) = 475, and a 375 by 667 one gives min(475, 400.2) = 400.2.
  const height =
    !hasPlastic && NAVIGATION_LIQUID_GLASS
      ? Math.min((window.width * 475) / 375, window.height * 0.6)
      : COVER_HEIGHT;
  return (
    <Screen.Cover dark>
      <CryptoCardBackdrop aria-hidden style={[styles.cover, { height }]}>
        {hasPlastic && (
          <CryptoCardFace
            card={{ skin, type: CryptoCardType.Virtual }}
            style={styles.behind}
            width={250}
          />
        )}
        <CryptoCardFace
          card={{ skin, type: hasPlastic ? CryptoCardType.Physical : CryptoCardType.Virtual }}
          style={[styles.front, hasPlastic && styles.lower]}
          width={280}
        />
      </CryptoCardBackdrop>
    </Screen.Cover>
  );
}

/**
 * The rotation takes its length from this list, so entries can be added freely, but it must not
 * become empty: the index is taken modulo the length. Amounts are strings because they go straight
 * into Decimal and the price formatter.
 */
const BRANDS = [
  { name: 'starbucks', category: Category.Food, amount: '8' },
  { name: 'uber', category: Category.Taxi, amount: '24' },
  { name: 'booking', category: Category.Travel, amount: '320' },
];

/**
 * The label has to equal a transaction category value for a sample purchase to find its
 * percentage.
 */
export type CryptoCardLandingCategory = { label: string; percent: number | string };

type BrandProps = PictureProps & { categories: CryptoCardLandingCategory[] };

function CryptoCardLandingBrandTransaction({
  brand,
  categories,
  provider,
  skin,
}: BrandProps & { brand: (typeof BRANDS)[number] }) {
  const styles = useStyles(sheet);
  const currency = cryptoCardProviderIntoCurrency(provider);
  // A brand whose category isn't among the labels gets undefined here, and its receipt then shows
  // no cashback line.
  const percent = categories.find(({ label }) => label === brand.category)?.percent;
  // A purchase of 24 at 5 percent gives 24 × 5 / 100 = 1.2. A missing percent or a numeric 0
  // passes through `&&` unchanged, which is why the markup below picks null with a ternary: React
  // Native fails on a bare 0 rendered outside a Text.
  const cashback = percent && new Decimal(brand.amount).times(percent).dividedBy(100).toFixed();
  return (
    <CryptoCardBackdrop style={styles.picture} testID={`LandingBrand/${brand.name}`}>
      <CryptoCardFace card={{ skin }} width={216} />
      <Card style={styles.receipt}>
        <View style={styles.line}>
          <CryptoCardTransactionCategoryIcon category={brand.category} />
          <View style={styles.wide}>
            <Text style={styles.brand} variant="h4">
              {brand.name}
            </Text>
            <Text variant="body-s">{cryptoCardTransactionCategoryName(brand.category)}</Text>
          </View>
          <Text variant="h4">−{cryptoCardPriceFormat(brand.amount, currency)}</Text>
        </View>
        {cashback ? (
          <View style={[styles.line, styles.cashback]}>
            <Text style={styles.wide}>
              {t('cryptoCard.landing.brands.cashback', { percent: formatPercent(percent) })}
            </Text>
            <Text color="conditionSuccess" variant="h5">
              +{cryptoCardPriceFormat(cashback, currency)}
            </Text>
          </View>
        ) : null}
      </Card>
    </CryptoCardBackdrop>
  );
}

export function CryptoCardLandingBrandSection(props: BrandProps) {
  const [index, setIndex] = useState(0);
  useEffect(() => {
    // The updater form is needed because the effect runs once and would otherwise keep seeing the
    // first index. With three brands the index goes 0, 1, 2, 0, so it stays in range and the
    // non-null assertion below holds.
    const next = () => setIndex((now) => (now + 1) % BRANDS.length);
    const timer = setInterval(next, CRYPTO_CARD_LANDING_IMAGE_INTERVAL);
    // Without this the timer would go on setting state after the section has left the screen.
    return () => clearInterval(timer);
  }, []);
  return (
    <CryptoCardLandingSection title={t('cryptoCard.landing.brands.title')}>
      <CryptoCardLandingBrandTransaction {...props} brand={BRANDS[index]!} />
    </CryptoCardLandingSection>
  );
}

export function CryptoCardLandingPlatformPayImage({ provider, skin }: PictureProps) {
  const styles = useStyles(sheet);
  // Wallester alone gets the gradient background and the contactless glyph under the check mark.
  // The face and the check mark are the same for both cases.
  const isWallester = provider === CryptoCardAccountProvider.Wallester;
  return (
    <CryptoCardBackdrop aria-hidden style={[styles.picture, isWallester && styles.gradient]}>
      <View style={styles.phone}>
        <View style={styles.speaker} />
        <CryptoCardFace card={{ skin }} width={176} />
        <IconFramed color="accentGreen" Icon={Check} size={32} />
        {isWallester && <Icon color="accentWhite" Icon={Nfc} size={28} />}
      </View>
    </CryptoCardBackdrop>
  );
}

/**
 * The negative cover margins cancel the side insets, so the backdrop reaches the screen edges.
 * `lower` adds only margins to `front`, leaving its rotation and shadow in force. The phone is
 * positioned absolutely and is 380 high inside a picture of 343, so its lower end lies beyond the
 * picture's bottom edge.
 */
const sheet = Styles.create(({ insets, theme }) => ({
  cover: { marginLeft: -insets.left, marginRight: -insets.right },
  behind: {
    marginLeft: 56,
    marginTop: -124,
    opacity: 0.75,
    position: 'absolute',
    transform: [{ rotate: '9deg' }],
  },
  front: { boxShadow: '0 24px 48px rgba(0, 0, 0, 0.5)', transform: [{ rotate: '-8deg' }] },
  lower: { marginRight: SPACE.xl, marginTop: SPACE.xxxl },
  picture: { borderRadius: RADIUS.xl, height: 343, padding: SPACE.xl },
  gradient: backgroundImageStyle(
    `linear-gradient(135deg, ${theme.color.accentBlue}, ${theme.color.accentViolet})`,
  ),
  receipt: { marginTop: SPACE.l, maxWidth: 360, width: '100%' },
  line: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m },
  cashback: { borderTopColor: theme.color.border, borderTopWidth: 1, paddingTop: SPACE.s },
  wide: { flex: 1 },
  brand: { textTransform: 'capitalize' },
  phone: {
    alignItems: 'center',
    backgroundColor: '#0c0d16',
    borderColor: '#2a2c3d',
    borderRadius: 36,
    borderWidth: 6,
    gap: SPACE.l,
    height: 380,
    paddingTop: SPACE.m,
    position: 'absolute',
    top: SPACE.xxl,
    width: 212,
  },
  speaker: {
    backgroundColor: '#2a2c3d',
    borderRadius: RADIUS.pill,
    height: 14,
    marginBottom: SPACE.s,
    width: 56,
  },
}));
