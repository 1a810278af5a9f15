/*
 * Introduces earning and offers up to three plans of the default kind, those with the highest
 * rates. A press on a plan goes through `open`, which reports the choice and then navigates to
 * that currency. The button at the bottom picks no plan and goes through `earnPopToLending`
 * instead.
 */
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { currencyCacheGetMeta } from '#/shared/currency/core/currencyCache';
import { currencyListQuery } from '#/shared/currency/core/currencyListQuery';
import { ButtonPrimary, ButtonSimple, Screen, SPACE, useThemeType } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { Decimal } from '#/shared/other/decimal';
import {
  BlackButton,
  EarnLandingBenefitsSection,
  EarnLandingComparePlansSection,
  EarnLandingPlanCell,
  EarnLandingTopSection,
} from '../components/landing/EarnLandingTopSection';
import { useEarnCurrenciesForTab } from '../core/earnCurrencies';
import { earnFilterTabDefault } from '../core/earnPlanKinds';
import { earnCapturePlanSelect } from '../utils/earnCapture';
import { earnPopToLending } from '../utils/earnNavigation';

const OFFERS_SHOWN = 3;

/** Explains earning, and leads to the best plans. */
export function EarnLandingScreen() {
  const navigation = useNavigation();
  const { name } = useRoute();
  const isDark = useThemeType() === 'dark';
  const type = earnFilterTabDefault();
  // Until there are plans the list is empty, and the whole block of offers is left out, with its
  // gap.
  const { plans = [] } = useEarnCurrenciesForTab(type);
  const currencies = useQuery(currencyListQuery()).data;
  // `toSorted` works on a copy, so the list from the hook keeps its order. Comparing b with a puts
  // the highest first: rates of 5, 12, 8 and 3 give 12, 8 and 5. As plain text, 9 would come
  // before 12, hence the decimals.
  const best = plans
    .toSorted((a, b) => new Decimal(b.maxRate).cmp(a.maxRate))
    .slice(0, OFFERS_SHOWN);

  // The report and the route get the same `type`, the kind the offers were taken from, so the
  // screen opens on the tab that was advertised.
  const open = (ticker: string) => {
    earnCapturePlanSelect({ specialOffer: false, ticker, type });
    navigation.navigate('EarnOpen', { ticker, type });
  };
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xxl }}>
        <EarnLandingTopSection />
        {best.length > 0 && (
          <View style={{ gap: SPACE.s }}>
            {best.map(({ maxRate, ticker }) => {
              // The three are picked before this lookup, so a plan without a known currency leaves
              // a shorter list and isn't replaced by the next best.
              const currency = currencyCacheGetMeta(currencies, ticker);
              return (
                currency && (
                  <EarnLandingPlanCell
                    currency={currency}
                    key={ticker}
                    onPress={open}
                    percent={maxRate}
                  />
                )
              );
            })}
          </View>
        )}
        <EarnLandingBenefitsSection />
        <EarnLandingComparePlansSection />
      </Screen.Content>
      <Screen.ButtonContainer>
        {/* Black would vanish on the dark background. */}
        <ButtonSimple
          Button={isDark ? ButtonPrimary : BlackButton}
          onPress={() => earnPopToLending(navigation)}
          testID="EarnLanding/start"
          text={t('earn.v2.landing.start')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
