/*
 * Runs the account screen's tour on a tooltip whose ref the caller must attach. The effect
 * subscribes to the tooltip, then asks `accountTourVisit` whether this visit starts it. Finishing
 * opens the appearance settings with their own tour.
 */
import { type RefObject, useEffect } from 'react';
import { TooltipAction, type TooltipHandle, useTooltip } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { accountTourStore, accountTourVisit } from '../core/accountTourStore';

export const SettingsOnboardingStepIndex = { Customization: 0 } as const;

/** The account screen's tour, which leads on to that of the appearance settings. */
export function useAccountTour(): RefObject<TooltipHandle | null> {
  const navigation = useNavigation();
  const tooltip = useTooltip();

  useEffect(() => {
    const tour = tooltip.current;
    if (!tour) return;
    const handleStart = () => accountTourStore.setState({ wasShown: true });
    const handleAction = ({ action }: { action: TooltipAction }) => {
      // Other actions, such as moving between steps, don't navigate.
      if (action !== TooltipAction.Finish) return;
      navigation.navigate('AccountAppearance', { withTour: true });
    };
    // Subscribed before `start()`, or the start event could be missed and `wasShown` stay unset.
    tour.events.on('start', handleStart);
    tour.events.on('action', handleAction);
    if (accountTourVisit(Date.now())) tour.start();
    return () => {
      tour.events.off('start', handleStart);
      tour.events.off('action', handleAction);
    };
  }, [navigation, tooltip]);

  return tooltip;
}
