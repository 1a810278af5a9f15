// The tour over the templates, and the memory of having shown it.
import type { Translator } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { getOnboardingDefaultValue } from '#/shared/other/core/getOnboardingDefaultValue';
import { storeCreate } from '#/shared/other/core/store/storeCreate';

export const CognaraOnboardingStep = { Launch: 'launch', Strategies: 'strategies' } as const;
export type CognaraOnboardingStep = EnumValue<typeof CognaraOnboardingStep>;

const COGNARA_ONBOARDING_STEPS = [CognaraOnboardingStep.Strategies, CognaraOnboardingStep.Launch];

function cognaraOnboardingStepOrder(step: CognaraOnboardingStep): number {
  return COGNARA_ONBOARDING_STEPS.indexOf(step) + 1;
}

function cognaraOnboardingStepTitle(step: CognaraOnboardingStep, t: Translator): string {
  return t(`cognara.templates.tour.${step}.title`);
}

function cognaraOnboardingStepText(step: CognaraOnboardingStep, t: Translator): string {
  return t(`cognara.templates.tour.${step}.text`);
}

function cognaraOnboardingStepCta(step: CognaraOnboardingStep, t: Translator): string {
  return t(
    step === CognaraOnboardingStep.Launch
      ? 'cognara.templates.tour.done'
      : 'cognara.templates.tour.next',
  );
}

/** What makes a `TooltipView` the anchor of a step. */
export function cognaraOnboardingAnchor(step: CognaraOnboardingStep, t: Translator) {
  return {
    cta: cognaraOnboardingStepCta(step, t),
    name: cognaraOnboardingStepTitle(step, t),
    order: cognaraOnboardingStepOrder(step),
    text: cognaraOnboardingStepText(step, t),
  };
}

type CognaraState = {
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

export function cognaraStoreActions(): CognaraState['actions'] {
  return cognaraStore.getState().actions;
}
