/*
 * Replaces the title of the current screen's header with "step x of y" and a bar for each step.
 * The steps call the hook with their own number, and the total is fixed here, so both show the
 * same count.
 */
import { View } from 'react-native';
import { RADIUS, SPACE, Styles, Text, useTheme } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NAVIGATION_HEADER_TITLE_VARIANT } from '#/shared/navigation/core/navigationOptions';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';

/**
 * Sets both the number in the text and the count of bars, so it has to change along with the steps
 * themselves.
 */
const TOTAL_STEPS = 2;

/**
 * Bars up to and including the current step are coloured: at step 1 of 2 only the first, at step 2
 * both.
 */
function BundlesCreateStepHeader({ step, totalSteps }: { step: number; totalSteps: number }) {
  const { color } = useTheme();
  const steps = Array.from({ length: totalSteps }, (_, index) => index + 1);
  return (
    <View style={styles.header}>
      <Text variant={NAVIGATION_HEADER_TITLE_VARIANT}>
        {t('bundles.create.step.headerTitle', { total: totalSteps, value: step })}
      </Text>
      <View style={styles.bars}>
        {steps.map((each) => (
          <View
            key={each}
            style={[styles.bar, { backgroundColor: each <= step ? color.link : color.border }]}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * `step` counts from 1.
 */
export function useBundlesStepHeader(step: number): void {
  useNavigationOptions(useNavigation(), {
    headerTitle: () => <BundlesCreateStepHeader step={step} totalSteps={TOTAL_STEPS} />,
  });
}

const styles = Styles.create({
  header: { alignItems: 'center', gap: SPACE.xs },
  bars: { flexDirection: 'row', gap: SPACE.xs, width: 64 },
  bar: { borderRadius: RADIUS.pill, flex: 1, height: 3 },
});
