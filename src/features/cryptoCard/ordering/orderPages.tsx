/*
 * Draws the choice between kinds of card on the order screen: a row of tabs and a pager whose
 * pages show the card's face, its price, how soon it comes, and its good and bad sides. The tabs
 * and the pager take the same `Choice` props and keep no selection themselves, so the parent must
 * give both the same `tabs` and `selectedValue`. Fees and skin pass through the pager to the
 * pages, where the price text and the list of benefits are worked out from the fees and the type.
 */
import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { CURRENCY_USD } from '#/shared/currency/core/currencyConstants';
import {
  BadgeNeon,
  BadgeSimple,
  BaseTab,
  RADIUS,
  SPACE,
  Styles,
  TabFilter,
  TabPager,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import { CryptoCardBackdrop } from '../components/CryptoCardBackdrop';
import { CryptoCardFace } from '../components/CryptoCardFace';
import {
  CryptoCardOrderBenefits,
  CryptoCardOrderBenefitsCell,
} from '../components/CryptoCardOrderBenefits';
import type { CryptoCardFees } from '../core/api/cryptoCardService';
import type { CryptoCardSkin } from '../core/api/cryptoCards';
import { cryptoCardPriceFormat } from '../deposit/feeRules';

type Choice = {
  onValueChange: (type: CryptoCardType) => void;
  selectedValue: CryptoCardType;
  tabs: CryptoCardType[];
};

export function CryptoCardOrderTabs({ tabs, ...props }: Choice) {
  return (
    <TabFilter.Container {...props}>
      {tabs.map((type) => (
        <TabFilter key={type} testID={`OrderTab/${type}`} value={type}>
          <TabFilter.Title>{t(`cryptoCard.order.tab.${type}`)}</TabFilter.Title>
        </TabFilter>
      ))}
    </TabFilter.Container>
  );
}

type GradientProps = { children: ReactNode; price?: string; timeToGet: string };

function CryptoCardOrderGradientSection({ children, price, timeToGet }: GradientProps) {
  return (
    <CryptoCardBackdrop style={styles.picture}>
      {children}
      <View style={styles.badges}>
        {price && <BadgeSimple Badge={BadgeNeon} testID="OrderPrice" text={price} />}
        <BadgeSimple Badge={BadgeNeon} text={timeToGet} />
      </View>
    </CryptoCardBackdrop>
  );
}

/** What speaks for each kind of card, and what against it. */
const PAGES = {
  virtual: { for: ['online', 'wallet', 'cashback'], against: ['cash'] },
  usdVirtual: { for: ['dollars', 'online', 'cashback'], against: ['plastic'] },
  physical: { for: ['shops', 'atm', 'cashback'], against: ['wait'] },
};

/** Nothing where the exchange tells no price. */
function priceText({ currency, ...fees }: CryptoCardFees, type: CryptoCardType) {
  // A missing price gives undefined, and the badge is then left out. The string "0" is truthy, so
  // it passes this check and becomes the "free" text below.
  const price = fees[type];
  if (!price) return undefined;
  const text = new Decimal(price).isZero()
    ? t('cryptoCard.order.free')
    : cryptoCardPriceFormat(price, currency);
  // Delivery is added around the finished text, so a free physical card reads as free plus
  // delivery, not as plain free.
  return type === CryptoCardType.Physical
    ? t('cryptoCard.order.plusDelivery', { price: text })
    : text;
}

type PageProps = { fees: CryptoCardFees; skin: CryptoCardSkin; type: CryptoCardType };

function CryptoCardOrderPage({ fees, skin, type }: PageProps) {
  const isPhysical = type === CryptoCardType.Physical;
  // The currency is looked at before the type: fees in USD give the `usdVirtual` list, and the
  // type decides between the other two. The price and delivery badges go by type alone.
  const page =
    PAGES[fees.currency === CURRENCY_USD ? 'usdVirtual' : isPhysical ? 'physical' : 'virtual'];
  // Good sides come first, then the bad ones. A name is both the React key and part of the
  // translation keys, so it may stand once per page and needs a title and a text. `atm` has a
  // second text for when the fees tell no percent.
  return (
    <View style={styles.page}>
      <CryptoCardOrderGradientSection
        price={priceText(fees, type)}
        timeToGet={t(isPhysical ? 'cryptoCard.order.byPost' : 'cryptoCard.order.atOnce')}
      >
        <CryptoCardFace card={{ skin, type }} style={styles.face} width={224} />
      </CryptoCardOrderGradientSection>
      <CryptoCardOrderBenefits>
        {[...page.for, ...page.against].map((name) => (
          <CryptoCardOrderBenefitsCell
            isNegative={page.against.includes(name)}
            key={name}
            text={
              name === 'atm' && !fees.atmPercent
                ? t('cryptoCard.order.benefit.atm.untold')
                : t(`cryptoCard.order.benefit.${name}.text`, { percent: fees.atmPercent })
            }
            title={t(`cryptoCard.order.benefit.${name}.title`)}
          />
        ))}
      </CryptoCardOrderBenefits>
    </View>
  );
}

type PagerProps = Choice & Omit<ComponentProps<typeof CryptoCardOrderPage>, 'type'>;

export function CryptoCardOrderPager({ fees, skin, tabs, ...props }: PagerProps) {
  return (
    <TabPager {...props} style={styles.pager}>
      {tabs.map((type) => (
        <BaseTab key={type} tab={type}>
          <CryptoCardOrderPage fees={fees} skin={skin} type={type} />
        </BaseTab>
      ))}
    </TabPager>
  );
}

/**
 * The pager takes the height of its content and doesn't stretch. The badges are pinned on both
 * sides of the picture, so long texts wrap inside it.
 */
const styles = Styles.create({
  pager: { flexBasis: 'auto', flexGrow: 0, flexShrink: 0 },
  page: { gap: SPACE.l },
  picture: { borderRadius: RADIUS.l, height: 218 },
  face: { marginBottom: SPACE.xl, transform: [{ rotate: '-4deg' }] },
  badges: {
    bottom: SPACE.m,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: SPACE.xs,
    left: SPACE.m,
    position: 'absolute',
    right: SPACE.m,
  },
});
