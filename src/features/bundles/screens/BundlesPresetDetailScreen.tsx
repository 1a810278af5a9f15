/*
 * Shows a preset with its description, performance chart and shares, and leads on from it to a
 * currency's chart or to the first step of making a plan. Guests can read it all; only the button
 * at the foot depends on login. The id from the route feeds the query, the chart and the analytics
 * events, so they all speak of the same preset.
 */
import { View } from 'react-native';
import { InvestAbsent } from '#/features/autoInvest/components/InvestFigures';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { ButtonSimple, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { BundlesPerformanceChart } from '../components/presets/BundlesPerformanceChart';
import { BundlesPresetImage } from '../components/presets/BundlesPresetImage';
import { BundlesShares } from '../components/presets/BundlesShares';
import { bundlesPresetDetailQuery } from '../core/api/bundlePresets';
import {
  bundlesCaptureCreatePlanStart,
  bundlesCaptureLandingTokenClick,
} from '../utils/bundlesCapture';

/** One basket: what is in it, and how it has done. */
export function BundlesPresetDetailScreen() {
  const navigation = useNavigation();
  const isLoggedIn = useIsLoggedIn();
  const { name, params } = useRoute<'BundlesPresetDetail'>();
  const { presetId } = params;
  const query = useQuery(bundlesPresetDetailQuery({ id: presetId }));
  const preset = query.data;
  // Hooks have to stay above this return. What follows are plain functions and markup, which may
  // rely on `preset` being there.
  if (!preset) return <InvestAbsent failedTitle={t('bundles.preset.failed')} query={query} />;

  // Used only for a logged-in user. A guest's press on the same button goes to Login and sends no
  // event, so the count of starts leaves guests out.
  const start = () => {
    bundlesCaptureCreatePlanStart({ presetId });
    navigation.navigate('BundlesCreateStep1', { presetId });
  };
  // The market is the pressed ticker joined to the stable currency by an underscore: 'BTC' gives
  // 'BTC_' followed by the value of `CURRENCY_STABLE`.
  const currencyOpen = (ticker: string) => {
    bundlesCaptureLandingTokenClick({ presetId, ticker });
    navigation.navigate('Chart', { market: `${ticker}_${CURRENCY_STABLE}` });
  };

  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }} withRefresh>
        <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }}>
          <BundlesPresetImage preset={preset} />
          <Text.Heading style={{ flex: 1 }}>{preset.title}</Text.Heading>
        </View>
        <Text>{preset.description}</Text>
        <BundlesPerformanceChart presetId={presetId} />
        <BundlesShares
          onPress={currencyOpen}
          shares={preset.assets}
          title={t('bundles.preset.shares')}
        />
        <Text variant="body-s">{t('bundles.preset.disclaimer')}</Text>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={isLoggedIn ? start : () => navigation.navigate('Login')}
          testID="BundlesStart"
          text={t(isLoggedIn ? 'bundles.preset.start' : 'global.action.login')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
