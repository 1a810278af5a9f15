/*
 * Points once at the analytics button of the home screen, as the last of the home prompts. The
 * first visit is stored, and a day later the tour joins the shared queue if the welcome steps are
 * completed in Pro mode. At its turn the button is measured, and the tooltip starts only if it is
 * in place. The step registers itself through the tooltip's context, so it has to sit inside the
 * provider.
 */
import { use, useEffect } from 'react';
import { View } from 'react-native';
import { LiteAppMode } from '#/shared/appMode/liteStore';
import { useLiteAppMode } from '#/shared/appMode/useLiteAppMode';
import {
  TooltipContext,
  TooltipProvider,
  type TooltipStep,
  useStore,
  useTooltip,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { DURATION_DAY } from '#/shared/time/duration';
import { homeAnalyticsButton } from '../core/homeAnalyticsButton';
import { homeShownMark, homeStore } from '../core/homeStore';
import { useHomeWelcomeIsCompleted } from '../core/useHomeWelcomeIsCompleted';
import { type PromptQueue, usePrompt } from './usePrompt';

const HomeOnboardingStepIndex = { Analytics: 0 } as const;
const TOUR = 'homeTour';
/** The hole has the button's round ends. */
const MASK = {
  customStepsBorderRadius: [{ borderRadius: 22, step: HomeOnboardingStepIndex.Analytics }],
};

/**
 * Resolves to undefined when the button is not mounted, so that callers need not handle a
 * rejection.
 */
function buttonMeasure(): ReturnType<TooltipStep['measure']> {
  return new Promise((resolve) => {
    const button = homeAnalyticsButton.current;
    if (!button) return resolve(undefined);
    button.measureInWindow((x, y, width, height) => resolve({ height, width, x, y }));
  });
}

function AnalyticsStep() {
  const { t } = useTranslation();
  const registerStep = use(TooltipContext)?.registerStep;
  // Runs again when `t` changes, so the step is registered with the texts of the new language.
  useEffect(
    () =>
      registerStep?.({
        measure: buttonMeasure,
        name: t('home.tourTitle.analytics'),
        order: HomeOnboardingStepIndex.Analytics,
        text: t('home.tour.analytics'),
        wrapperRef: homeAnalyticsButton,
      }),
    [registerStep, t],
  );
  return null;
}

/** Tells where the portfolio's analytics are, once there is a day to look back on. */
export function HomeTour({ queue }: { queue: PromptQueue }) {
  const tooltip = useTooltip();
  const isPro = useLiteAppMode() === LiteAppMode.Pro;
  const isCompleted = useHomeWelcomeIsCompleted(isPro);
  const firstVisitAt = useStore(homeStore, (state) => state.firstVisitAt);
  const wasShown = useStore(homeStore, ({ shown }) => TOUR in shown);

  // Written only while it is empty, so later visits do not move the start of the day.
  useEffect(() => {
    if (!firstVisitAt) homeStore.setState({ firstVisitAt: Date.now() });
  }, [firstVisitAt]);
  const isDue = !!firstVisitAt && Date.now() - firstVisitAt > DURATION_DAY;

  usePrompt(queue, 11, isPro && isCompleted && isDue && !wasShown, async () => {
    // Whoever has scrolled on is busy with something else.
    const place = await buttonMeasure();
    // Leaves before the mark, so the tour is not used up: at a `y` of -40 the button is above the
    // window, and a later mount may try again.
    if (!place || place.y < 0) return;
    homeShownMark(TOUR);
    tooltip.current?.start();
  });
  return (
    <View style={{ position: 'absolute' }}>
      <TooltipProvider mask={MASK} ref={tooltip}>
        <AnalyticsStep />
      </TooltipProvider>
    </View>
  );
}
