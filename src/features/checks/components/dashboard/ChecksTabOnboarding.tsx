/*
 * Fills the empty tab of active checks with a badge, a title and three steps on how a check is
 * written. It keeps no state; the texts are translated anew on each render.
 */
import Signature from 'lucide-react-native/icons/signature';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Icon, RADIUS, SPACE, StepperStatic, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { CHECK_INK } from '../CheckBackdrop';

function ChecksWriteStepperSection({ style }: { style?: StyleProp<ViewStyle> }) {
  // The names complete translation keys: "first" reads checks.write.step.firstTitle and firstText.
  // A step added here needs both texts.
  const steps = ['first', 'second', 'third'].map((step) => ({
    title: t(`checks.write.step.${step}Title`),
    text: t(`checks.write.step.${step}Text`),
  }));
  // The caller's style comes last and so wins over the margin set here.
  return <StepperStatic steps={steps} style={[{ marginBottom: SPACE.xxl }, style]} />;
}

export function ChecksTabOnboarding() {
  return (
    <View style={styles.block} testID="ChecksTabOnboarding">
      <View style={styles.badge}>
        <Icon color="accentLime" Icon={Signature} size={48} />
      </View>
      <Text style={styles.title} variant="h2">
        {t('checks.dashboard.unclaimed.title')}
      </Text>
      <ChecksWriteStepperSection style={styles.steps} />
    </View>
  );
}

const styles = Styles.create({
  block: { alignItems: 'center', flexGrow: 1, gap: SPACE.l, justifyContent: 'center' },
  // Lime can't be seen on a light ground.
  badge: { backgroundColor: CHECK_INK, borderRadius: RADIUS.xl, padding: SPACE.l },
  title: { textAlign: 'center' },
  steps: { alignSelf: 'stretch', marginTop: SPACE.s },
});
