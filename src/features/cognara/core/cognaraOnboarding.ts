// The tour over the templates, and the memory of having shown it.
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

export const CognaraOnboardingStep = { Launch: 'launch', Strategies: 'strategies' } as const;
export type CognaraOnboardingStep = EnumValue<typeof CognaraOnboardingStep>;

/**
 * The order here sets the number of each step in the tour.
 */
const COGNARA_ONBOARDING_STEPS = [CognaraOnboardingStep.Strategies, CognaraOnboardingStep.Launch];

function cognaraOnboardingStepOrder(step: CognaraOnboardingStep): number {
  // Counts from one: `Strategies` gets 1 and `Launch` 2.
  return COGNARA_ONBOARDING_STEPS.indexOf(step) + 1;
}

function cognaraOnboardingStepTitle(step: CognaraOnboardingStep): string {
  // The key contains the step's value, as in `cognara.templates.tour.launch.title`, so a new step
  // needs a title and a text under its own value.
  return t(`cognara.templates.tour.${step}.title`);
}

function cognaraOnboardingStepText(step: CognaraOnboardingStep): string {
  return t(`cognara.templates.tour.${step}.text`);
}

/**
 * The closing label is tied to `Launch`, not to the end of the step list, so a change of the order
 * has to be made here too.
 */
function cognaraOnboardingStepCta(step: CognaraOnboardingStep): string {
  return t(
    step === CognaraOnboardingStep.Launch
      ? 'cognara.templates.tour.done'
      : 'cognara.templates.tour.next',
  );
}

/** What makes a `TooltipView` the anchor of a step. */
export function cognaraOnboardingAnchor(step: CognaraOnboardingStep) {
  return {
    cta: cognaraOnboardingStepCta(step),
    name: cognaraOnboardingStepTitle(step),
    order: cognaraOnboardingStepOrder(step),
    text: cognaraOnboardingStepText(step),
  };
}

type CognaraState = {
  /**
   * Starts from the shared onboarding default, and the action here only ever sets it to true.
   */
  wasTemplatesTourShown: boolean;
  actions: { setTemplatesTourShown: () => void };
};

export const cognaraStore = storeCreate<CognaraState>(
  (set) => ({
    wasTemplatesTourShown: getOnboardingDefaultValue(),
    actions: { setTemplatesTourShown: () => set({ wasTemplatesTourShown: true }) },
  }),
  { name: 'cognaraStore' },
);

/**
 * Reads the current state once without subscribing, so it also works outside a component.
 */
export function cognaraStoreActions(): CognaraState['actions'] {
  return cognaraStore.getState().actions;
}
