import { useEffect, useRef } from 'react';
import { Dimensions, type ScrollView, type View } from 'react-native';
import { TooltipAction, type TooltipStep, useTooltip } from '#/shared/designSystem';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { accountTourStore, accountTourVisit } from '../core/accountTourStore';

export const SettingsOnboardingStepIndex = { Customization: 0 } as const;

/** Centres a step that lies below the window's edge. */
function stepScrollTo({ wrapperRef }: TooltipStep, scroll: ScrollView | null): void {
  const content = scroll?.getInnerViewNode() as View | undefined;
  if (!scroll || !content) return;
  wrapperRef.current?.measureLayout(content, (_x, y, _width, height) => {
    const windowHeight = Dimensions.get('window').height;
    if (y + height <= windowHeight) return;
    scroll.scrollTo({ animated: false, y: Math.max(y - (windowHeight - height) / 2, 0) });
  });
}

/** The account screen's tour, which leads on to that of the appearance settings. */
export function useAccountTour() {
  const navigation = useNavigation();
  const tooltip = useTooltip();
  const scrollRef = useRef<ScrollView>(null);

  useEffect(() => {
    const tour = tooltip.current;
    if (!tour) return;
    const handleStepChange = (step: TooltipStep) => {
      accountTourStore.setState({ wasShown: true });
      stepScrollTo(step, scrollRef.current);
    };
    const handleAction = ({ action }: { action: TooltipAction }) => {
      if (action !== TooltipAction.Finish) return;
      navigation.navigate('AccountAppearance', { withTour: true });
    };
    tour.events.on('stepChange', handleStepChange);
    tour.events.on('action', handleAction);
    if (accountTourVisit(Date.now())) tour.start();
    return () => {
      tour.events.off('stepChange', handleStepChange);
      tour.events.off('action', handleAction);
    };
  }, [navigation, tooltip]);

  return { scrollRef, tooltip };
}
