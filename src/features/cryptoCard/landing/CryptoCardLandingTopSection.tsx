/*
 * Builds the sections of the landing page from one provider's offer. The sections share no state:
 * each takes what it needs from the offer, formats it and hands it to the cells. Figures the
 * service left out are not shown as blanks; the cell, question or whole section that needs them is
 * dropped. The lists of names at the top set the order on screen and form part of the translation
 * keys.
 */
import ArrowDownUp from 'lucide-react-native/icons/arrow-down-up';
import Gauge from 'lucide-react-native/icons/gauge';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import { View } from 'react-native';
import { CryptoCardAccountProvider, CryptoCardType } from '#/shared/api/core/enums/cryptoCardEnums';
import { AccordionSimple, Card, SPACE, StepperStatic, Styles, Text } from '#/shared/designSystem';
import { formatPercent } from '#/shared/localization/formatPercent';
import { t } from '#/shared/localization/t';
import { Decimal } from '#/shared/other/decimal';
import type { CryptoCardBenefits, CryptoCardFees } from '../core/api/cryptoCardService';
import { cryptoCardOrderableTypes } from '../core/cryptoCardProviders';
import { cryptoCardPriceFormat } from '../deposit/feeRules';
import {
  CryptoCardLandingAboutCell,
  CryptoCardLandingCashbackCell,
  CryptoCardLandingFeeCell,
  CryptoCardLandingGrid,
  CryptoCardLandingReferralPerson,
  CryptoCardRunningText,
  CryptoCardLandingSection as Section,
} from './landingCells';
import {
  type CryptoCardLandingCategory,
  CryptoCardLandingPlatformPayImage,
} from './landingPictures';

/** A provider's card, in the service's own figures. */
export type CryptoCardLandingOffer = {
  /**
   * Gives the limits, the cashback rules and the card skin used in the pictures.
   */
  benefits: CryptoCardBenefits;
  /**
   * In no promised order: the sections that need the highest percent first sort it themselves.
   */
  categories: CryptoCardLandingCategory[];
  /**
   * Individual fees may be absent, so they are checked before being shown.
   */
  fees: CryptoCardFees;
  /**
   * Selects wording as well as figures: some translation keys end in it, so a new provider needs
   * texts of its own.
   */
  provider: CryptoCardAccountProvider;
};

/**
 * Applied after sorting: of eight categories, the two with the lowest percent are left out.
 */
const CATEGORIES_SHOWN = 6;
/**
 * These names and those in the next two lists are endings of translation keys. Adding one means
 * adding its texts too.
 */
const SLOGANS = ['coins', 'cashback', 'online', 'control'];
const STEPS = ['signUp', 'kyc', 'getCard'];
/**
 * The costs question appears only if its fees are known; see the filter in the FAQ section.
 */
const QUESTIONS = ['topUp', 'coins', 'cashback', 'costs', 'who'];

/**
 * Sorts a copy, because the list belongs to the query result and must not be reordered in place.
 * Comparing b with a puts the highest first, and Decimal compares by value: as plain strings, "9"
 * would come before "10". Equal percents keep their given order.
 */
function bestFirst(categories: CryptoCardLandingCategory[]) {
  return categories.toSorted((a, b) => new Decimal(b.percent).comparedTo(a.percent));
}

export function CryptoCardLandingTopSection({
  categories,
  fees,
  provider,
}: CryptoCardLandingOffer) {
  // Undefined for an empty list, in which case the sentence about cashback is left out.
  const [best] = bestFirst(categories);
  return (
    <View style={styles.top}>
      <Text.Heading variant="h1">{t(`cryptoCard.landing.top.title.${provider}`)}</Text.Heading>
      <Text variant="body-l">
        {t('cryptoCard.landing.top.text', { currency: fees.currency })}
        {best &&
          ` ${t('cryptoCard.landing.top.cashback', { percent: formatPercent(best.percent) })}`}
      </Text>
      <CryptoCardRunningText style={styles.slogans}>
        {SLOGANS.map((name) => (
          <Text color="textHint" key={name} style={styles.slogan} variant="h5">
            {t(`cryptoCard.landing.top.slogan.${name}`)}
          </Text>
        ))}
      </CryptoCardRunningText>
    </View>
  );
}

/**
 * Shows the fees that are known, in a fixed order: account opening, monthly, then one for each
 * type of card that can be ordered.
 */
export function CryptoCardLandingFeeSection({ fees, provider }: CryptoCardLandingOffer) {
  const types = cryptoCardOrderableTypes(provider);
  // The card types double as field names in the fees and as translation keys. An absent fee is
  // dropped, but the string "0" is truthy, so a fee of zero is still told.
  const told = (['accountOpening', 'monthly', ...types] as const).filter((name) => fees[name]);
  // With no fee to tell, the whole section goes, including the note on cash machines.
  if (told.length === 0) return null;
  // Only a physical card gets the note. If the percent is unknown, another text is used that needs
  // no figure.
  const note = types.includes(CryptoCardType.Physical)
    ? t(`cryptoCard.landing.fees.${fees.atmPercent ? 'text' : 'untold'}`, {
        percent: formatPercent(fees.atmPercent),
      })
    : undefined;
  return (
    <Section text={note} title={t('cryptoCard.landing.fees.title')}>
      <CryptoCardLandingGrid testID="LandingFees">
        {told.map((name) => (
          <CryptoCardLandingFeeCell
            key={name}
            provider={provider}
            title={t(`cryptoCard.landing.fees.${name}`)}
            value={fees[name]}
          />
        ))}
      </CryptoCardLandingGrid>
    </Section>
  );
}

export function CryptoCardLandingCashbackSection({ benefits, categories }: CryptoCardLandingOffer) {
  // Two separate figures: how many categories may be had, and the percent that applies globally,
  // outside the categories listed below.
  const text = t('cryptoCard.landing.cashback.text', {
    most: benefits.cashbackMaxCategories,
    percent: formatPercent(benefits.globalCashbackPercent),
  });
  // Sorting has to come before the cut, or the first six given would be shown rather than the best
  // six. The label is the key, so it must be unique within the list.
  return (
    <Section text={text} title={t('cryptoCard.landing.cashback.title')}>
      <CryptoCardLandingGrid>
        {bestFirst(categories)
          .slice(0, CATEGORIES_SHOWN)
          .map((category) => (
            <CryptoCardLandingCashbackCell category={category} key={category.label} />
          ))}
      </CryptoCardLandingGrid>
    </Section>
  );
}

/**
 * The skin comes from the same benefits as in the video and brand sections, so the pictures agree
 * on the card's look.
 */
export function CryptoCardLandingPlatformPaySection({
  benefits,
  provider,
}: CryptoCardLandingOffer) {
  return (
    <Section
      text={t(`cryptoCard.landing.pay.text.${provider}`)}
      title={t('cryptoCard.landing.pay.title')}
    >
      <CryptoCardLandingPlatformPayImage provider={provider} skin={benefits.skin} />
    </Section>
  );
}

/**
 * The first item names the texts and is also what the filter below looks for. As const keeps the
 * names and colours as literal types instead of plain strings.
 */
const ABOUT = [
  ['balance', ArrowDownUp, 'accentBlue'],
  ['limits', Gauge, 'accentViolet'],
  ['safety', ShieldCheck, 'accentGreen'],
] as const;

export function CryptoCardLandingAboutSection({ benefits, fees }: CryptoCardLandingOffer) {
  // Passed to the text of each cell, so a translation may use the limits wherever it needs them.
  const limits = {
    daily: cryptoCardPriceFormat(benefits.dailyLimit, fees.currency),
    monthly: cryptoCardPriceFormat(benefits.monthlyLimit, fees.currency),
  };
  // The text tells both limits together, so one alone isn't enough: with a daily limit but no
  // monthly one, the limits cell is dropped and the other two remain.
  const areLimitsTold = benefits.dailyLimit && benefits.monthlyLimit;
  return (
    <Section title={t('cryptoCard.landing.about.title')}>
      <View style={styles.list}>
        {ABOUT.filter(([name]) => name !== 'limits' || areLimitsTold).map(
          ([name, drawing, color]) => (
            <CryptoCardLandingAboutCell
              Icon={drawing}
              iconColor={color}
              key={name}
              text={t(`cryptoCard.landing.about.${name}.text`, limits)}
              title={t(`cryptoCard.landing.about.${name}.title`)}
            />
          ),
        )}
      </View>
    </Section>
  );
}

/**
 * Takes no offer: the text and the two pictures are the same for any provider. The person numbers
 * only choose the pictures.
 */
export function CryptoCardLandingReferralSection() {
  return (
    <Section title={t('cryptoCard.landing.referral.title')}>
      <Card style={styles.persons}>
        <CryptoCardLandingReferralPerson person={1} text={t('cryptoCard.landing.referral.you')} />
        <CryptoCardLandingReferralPerson
          person={4}
          text={t('cryptoCard.landing.referral.friend')}
        />
      </Card>
    </Section>
  );
}

export function CryptoCardLandingStepperSection() {
  // Texts are looked up at render, not when the module loads, so the constant list holds names
  // only.
  const steps = STEPS.map((step) => ({
    title: t(`cryptoCard.landing.stepper.${step}.title`),
    text: t(`cryptoCard.landing.stepper.${step}.text`),
  }));
  return (
    <Section title={t('cryptoCard.landing.stepper.title')}>
      <StepperStatic steps={steps} />
    </Section>
  );
}

export function CryptoCardLandingFaqSection({ fees }: CryptoCardLandingOffer) {
  // All answers get the same values, and each translation picks the ones it mentions.
  const values = {
    currency: fees.currency,
    pin: cryptoCardPriceFormat(fees.changePinInquiry, fees.currency),
    reactivation: cryptoCardPriceFormat(fees.reactivation, fees.currency),
  };
  // Both fees are needed for the costs answer. If either is missing the question is left out,
  // rather than answered with a gap.
  const areCostsTold = fees.changePinInquiry && fees.reactivation;
  return (
    <Section title={t('cryptoCard.landing.faq.title')}>
      <View style={styles.list}>
        {QUESTIONS.filter((name) => name !== 'costs' || areCostsTold).map((name) => (
          <AccordionSimple
            key={name}
            text={t(`cryptoCard.landing.faq.${name}.answer`, values)}
            title={t(`cryptoCard.landing.faq.${name}.question`)}
          />
        ))}
      </View>
    </Section>
  );
}

export function CryptoCardLegalDisclaimer({ provider }: { provider: CryptoCardAccountProvider }) {
  // The disclaimer concerns one provider only. Null adds no child to the sheet, so no empty gap is
  // left at its end.
  if (provider !== CryptoCardAccountProvider.Wallester) return null;
  return (
    <Text color="textHint" variant="body-s">
      {t('cryptoCard.landing.disclaimer')}
    </Text>
  );
}

const styles = Styles.create({
  top: { gap: SPACE.m },
  slogans: { marginTop: SPACE.xs },
  slogan: { flexShrink: 0, paddingRight: SPACE.xxl, textTransform: 'uppercase' },
  list: { gap: SPACE.s },
  persons: { gap: SPACE.l },
});
