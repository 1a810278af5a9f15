/*
 * Lays out three numbered steps in a stepper, taking each title and description from the texts by
 * number, such as `launchpad.info.step1.title`.
 */
import { Screen, SPACE, StepperStatic } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

export function LaunchpadInfoScreen() {
  const steps = [1, 2, 3].map((step) => ({
    text: t(`launchpad.info.step${step}.description`),
    title: t(`launchpad.info.step${step}.title`),
  }));
  return (
    <Screen testID="LaunchpadInfo">
      <Screen.Content contentContainerStyle={{ paddingTop: SPACE.s }}>
        <StepperStatic steps={steps} />
      </Screen.Content>
    </Screen>
  );
}
