/*
 * Gathers the dashboard's promo slides into one carousel. Account, cards, settings and four
 * queries are read first, a bone stands in while a query loads, and then each offer's condition
 * puts its slide in the list or leaves it out. With no slides left, nothing is drawn.
 */
import { accountStore, StartPage } from '#/features/account/core/accountStore';
import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  BaseBone,
  RADIUS,
  Skeleton,
  SPACE,
  Styles,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { cryptoCardPromosQuery } from '../core/api/cryptoCardPromos';
import { cryptoCardBenefitsQuery, cryptoCardFeaturesQuery } from '../core/api/cryptoCardService';
import {
  CRYPTO_CARD_GLOBAL_CASHBACK_FEATURE,
  CryptoCardPromoLabel,
} from '../core/cryptoCardConstants';
import { cryptoCardProviderSupportsSkins } from '../core/cryptoCardProviders';
import { cryptoCardCanOrderType } from '../core/cryptoCardRules';
import { useCryptoCardAccount } from '../core/useCryptoCardAccount';
import { useCryptoCardAccountCards } from '../core/useCryptoCardCards';
import { PagerSlides } from '../dashboard/pager';
import { useCryptoCardCashbackLiteMode } from './cashbackLiteMode';
import {
  CryptoCardCashbackLiteModePromo,
  CryptoCardMaresolTicketsPromo,
  CryptoCardOrderPromo,
  CryptoCardPhotoPromo,
  CryptoCardSkinPromo,
  CryptoCardStartPagePromo,
  CryptoCardTorvanePromo,
  CryptoCardUsdAccountPromo,
} from './promoSlides';
import { useCryptoCardUsdIsOffered } from './usdAccount';

/**
 * The order here is the order of the partner slides, whatever order the promos arrive in. A promo
 * whose label isn't listed gets no slide.
 */
const PARTNERS = [
  [CryptoCardPromoLabel.TorvaneMembership, CryptoCardTorvanePromo],
  [CryptoCardPromoLabel.MaresolTicketsDiscount, CryptoCardMaresolTicketsPromo],
  [CryptoCardPromoLabel.TorvanePhoto, CryptoCardPhotoPromo],
] as const;

/** A slide shows only while its offer applies. They come together, so that none pushes in later. */
export function CryptoCardDashboardBannerCarousel() {
  const styles = useStyles(sheet);
  const { account, provider } = useCryptoCardAccount();
  const accountId = account?.accountId;
  const orderType = cryptoCardCanOrderType(useCryptoCardAccountCards(), provider);
  const isUsdOffered = useCryptoCardUsdIsOffered();
  const startPage = useStore(accountStore, (state) => state.startPage);
  const liteMode = useCryptoCardCashbackLiteMode();
  const features = useQuery(cryptoCardFeaturesQuery());
  const benefits = useQuery(cryptoCardBenefitsQuery({ provider }));
  const promos = useQuery(accountId ? cryptoCardPromosQuery({ accountId }) : queryConfigSkip());

  // Without an account the lite mode and promos queries are skipped, and a skipped query must not
  // count as loading, or the bone would never go. A query that ends without data doesn't block the
  // rest; the slides built from it just drop out.
  if ([liteMode, features, benefits, promos].some(({ isLoading }) => isLoading)) {
    return (
      <Skeleton>
        <BaseBone style={styles.bone} />
      </Skeleton>
    );
  }
  const offer = benefits.data;
  const partners = PARTNERS.flatMap(([label, Partner]) =>
    (promos.data ?? [])
      .filter((promo) => promo.label === label)
      .map((promo) => <Partner key={label} promo={promo} />),
  );
  // Compared with 0 on purpose: undefined means the setting is unknown, and then lite mode isn't
  // offered. The feature must be listed as well.
  const isLiteModeOffered =
    liteMode.data === 0 &&
    features.data?.some(({ label }) => label === CRYPTO_CARD_GLOBAL_CASHBACK_FEATURE);
  // The array order is the order on screen. Conditions that fail leave false or undefined behind,
  // and `flatMap` turns these into empty arrays: `[false, slide]` becomes `[slide]`, so the length
  // check below counts real slides.
  const slides = [
    offer && orderType && <CryptoCardOrderPromo key="order" skin={offer.skin} type={orderType} />,
    isUsdOffered && <CryptoCardUsdAccountPromo key="usd" />,
    ...partners,
    offer && isLiteModeOffered && (
      <CryptoCardCashbackLiteModePromo key="liteMode" percent={offer.globalCashbackPercent} />
    ),
    cryptoCardProviderSupportsSkins(provider) && <CryptoCardSkinPromo key="skin" />,
    startPage !== StartPage.CryptoCard && <CryptoCardStartPagePromo key="startPage" />,
  ].flatMap((slide) => slide || []);

  return slides.length > 0 ? (
    <PagerSlides dotsStyle={styles.dots} slides={slides} style={styles.box} testID="Slides" />
  ) : null;
}

/**
 * Shared by the bone and the carousel's minimum height, so the content below doesn't jump when
 * slides of up to this height replace the bone.
 */
const HEIGHT = 140;

const sheet = Styles.create(({ theme }) => ({
  bone: { borderRadius: RADIUS.l, height: HEIGHT, width: '100%' },
  box: {
    ...theme.shadow.s,
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    minHeight: HEIGHT,
    overflow: 'hidden',
  },
  dots: { bottom: SPACE.l, left: SPACE.l },
}));
