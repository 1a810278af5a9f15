import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { ScreenStateAbsent, SPACE, StepperStatic } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** How a number is connected. The landing also has the step that makes the code. */
export function AccountLifecellConfirmationStepper({ isLanding = false }: { isLanding?: boolean }) {
  const steps = [0, 1, 2, 3, 4]
    .slice(isLanding ? 0 : 1)
    .map((step) => ({ text: '', title: t(`account.ussd.connection.stepper.step${step}.title`) }));
  return <StepperStatic steps={steps} style={{ marginBottom: SPACE.l }} />;
}

/** Stands for a screen until the state of the connection is known. */
export function UssdWaiting({ isError, refetch }: { isError: boolean; refetch: () => unknown }) {
  return <ScreenStateAbsent queries={[{ isError, refetch }]} title={t('account.ussd.failed')} />;
}

/** Gives way to the screen that fits the connection's state. */
export function useUssdHandOver(to: 'AccountLifeCellLanding' | 'AccountUssdMenu', isDue: boolean) {
  const navigation = useNavigation();
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isDue && isFocused) navigation.replace(to);
  }, [isDue, isFocused, navigation, to]);
}
