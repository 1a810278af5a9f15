/*
 * Offers a row of product cards that can be opened or put away. A hook filters the slides by
 * feature, by card account and by what the store lists as hidden; the section then joins each
 * slide with its look and its action. Hiding a card writes to the store, which the hook watches,
 * so the row updates without local state.
 */
import X from 'lucide-react-native/icons/x';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { buyCryptoMethodPlatform } from '#/features/buyCrypto/core/buyCryptoSettings';
import { cryptoCardAccountIsOpened } from '#/features/cryptoCard/core/cryptoCardAccountRules';
import { useCryptoCardAccountPersisted } from '#/features/cryptoCard/core/useCryptoCardAccount';
import { Picture } from '#/platform/Picture';
import { LiteMainPromoSlide, liteStore, liteStoreActions } from '#/shared/appMode/liteStore';
import {
  AnimationSection,
  BadgeInfo,
  BadgeSimple,
  BaseScrollView,
  ButtonIcon,
  ButtonPlainSecondary,
  modalLazy,
  modalPresent,
  Pressable,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { envRegion } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { ConvertType } from '#/shared/navigation/routeValues/ConvertType';
import { featureIsEnabled, featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { liteAutoInvestPresent } from '../utils/liteAutoInvestPresent';

/**
 * Loaded on demand, which keeps the landing modal out of the code that the main tab needs.
 */
const LiteEarnLandingModal = modalLazy(() =>
  import('../earn/LiteEarnLandingModal').then((m) => m.LiteEarnLandingModal),
);

/**
 * The cell knows nothing of the products: texts, picture and actions come from the section, and
 * `promo` serves just to name the hide button in tests.
 */
type LiteMainPromoCellProps = {
  badge: string;
  image: string;
  onHide: () => void;
  onPress: () => void;
  promo: LiteMainPromoSlide;
  style?: StyleProp<ViewStyle>;
  testID: string;
  text?: string;
  title: string;
};

function LiteMainPromoCell(props: LiteMainPromoCellProps) {
  const { badge, image, onHide, onPress, promo, style, testID, text, title } = props;
  const styles = useStyles(sheet);
  // The hide button is a sibling of the pressable card and lies over its corner. Nested inside, a
  // press on it could count as a press on the card.
  return (
    <View style={[styles.cell, style]}>
      <Pressable onPress={onPress} style={styles.content} testID={testID}>
        <Picture source={image} style={styles.image} />
        <BadgeSimple Badge={BadgeInfo} size="s" text={badge} />
        <Text variant="h5">{title}</Text>
        {text && <Text variant="body-s">{text}</Text>}
      </Pressable>
      <ButtonIcon
        accessibilityLabel={t('liteMain.promo.hide', { title })}
        Button={ButtonPlainSecondary}
        Icon={X}
        onPress={onHide}
        size="xs"
        style={styles.hide}
        testID={`PromoHide/${promo}`}
      />
    </View>
  );
}

/**
 * `key` picks the translations, `image` the file on the CDN and `id` the test ID. `as const` keeps
 * the literal types, so the translation keys built from them can be checked.
 */
const LOOKS = {
  [LiteMainPromoSlide.AutoInvest]: { key: 'autoInvest', image: 'schedule', id: 'PromoAutoInvest' },
  [LiteMainPromoSlide.Earn]: { key: 'earn', image: 'earn', id: 'PromoEarn' },
  [LiteMainPromoSlide.Zephra]: { key: 'cryptoCard', image: 'cardTile', id: 'PromoCryptoCard' },
  [LiteMainPromoSlide.PlatformPay]: { key: 'googlePay', image: 'pay', id: 'PromoGooglePay' },
} as const;

/** A product is put forward only to those who can use it, and a card to those without one. */
function useSlidesOffered(): LiteMainPromoSlide[] {
  const { autoInvest, cryptoBuy, cryptoCard, earn } = useAppFeatures();
  // Without a stored account this counts as having no card, so the card slide may be offered until
  // an opened account is known.
  const card = useCryptoCardAccountPersisted();
  const hidden = useStore(liteStore, (state) => state.hiddenSlides);
  // As a full record over the slides, this fails to compile when a new slide is added without a
  // rule for it. The card needs the feature to be visible, the others need theirs enabled.
  const isOffered: Record<LiteMainPromoSlide, boolean> = {
    [LiteMainPromoSlide.AutoInvest]: featureIsEnabled(autoInvest),
    [LiteMainPromoSlide.Earn]: featureIsEnabled(earn),
    [LiteMainPromoSlide.Zephra]:
      featureIsVisible(cryptoCard) && !(card && cryptoCardAccountIsOpened(card)),
    [LiteMainPromoSlide.PlatformPay]: featureIsEnabled(cryptoBuy),
  };
  // The order on screen is that of `LiteMainPromoSlide`, not of the record above.
  return Object.values(LiteMainPromoSlide).filter(
    (slide) => isOffered[slide] && !hidden.includes(slide),
  );
}

/** What else there is to do; the user can put each of them away until the next sign-in. */
export function LiteMainPromoSection({ onCardPress }: { onCardPress: () => void }) {
  const navigation = useNavigation();
  const slides = useSlidesOffered();
  // The card's action comes from the parent, because it differs by place: guests are taken to a
  // landing screen, while the signed-in page passes its own scroll callback.
  const open: Record<LiteMainPromoSlide, () => void> = {
    [LiteMainPromoSlide.AutoInvest]: liteAutoInvestPresent,
    [LiteMainPromoSlide.Earn]: () => modalPresent(LiteEarnLandingModal),
    [LiteMainPromoSlide.Zephra]: onCardPress,
    // The payment method is looked up on press, not on render.
    [LiteMainPromoSlide.PlatformPay]: () =>
      navigation.navigate('Convert', {
        type: ConvertType.Buy,
        buyCryptoMethod: buyCryptoMethodPlatform(),
      }),
  };
  // Putting away the last card removes the whole section, its spacing included. The return has to
  // stay below the hooks.
  if (slides.length === 0) return null;
  return (
    <AnimationSection testID="LitePromos">
      <BaseScrollView contentContainerStyle={{ gap: SPACE.s }} horizontal>
        {slides.map((slide) => {
          // The `googlePay` look has no body text, so the cell gets undefined and leaves that line
          // out.
          const { id, image, key } = LOOKS[slide];
          return (
            <LiteMainPromoCell
              badge={t(`liteMain.promo.${key}.badge`)}
              image={`${envRegion().cdnUrl}/static/img/home/${image}.svg`}
              key={slide}
              onHide={() => liteStoreActions().hideSlide(slide)}
              onPress={open[slide]}
              promo={slide}
              testID={id}
              text={key === 'googlePay' ? undefined : t(`liteMain.promo.${key}.text`)}
              title={t(`liteMain.promo.${key}.title`)}
            />
          );
        })}
      </BaseScrollView>
    </AnimationSection>
  );
}

/**
 * Takes the theme as an argument, which is why the cell goes through `useStyles` for its colours
 * and shadow.
 */
const sheet = Styles.create(({ theme }) => ({
  cell: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    width: 224,
  },
  content: { alignItems: 'flex-start', flex: 1, gap: SPACE.s, padding: SPACE.l },
  image: { height: 72, width: 72 },
  hide: { position: 'absolute', right: SPACE.s, top: SPACE.s },
}));
