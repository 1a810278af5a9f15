/*
 * Gives the application's screens their common frame: a progress line, a heading and a button at
 * the bottom. The steps that take input wrap their fields in ApplicationStep and pass what the
 * button should do, while the pending screen draws its own content under the same progress line.
 * Both take their testID from the current route.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  ButtonSimple,
  modalLazy,
  ResultPending,
  ResultSimple,
  Screen,
  SPACE,
  StepperCounterLine,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * Loaded through a dynamic import, so the module behind it is only fetched when needed.
 */
export const CountryModal = modalLazy(() =>
  import('../AffiliateSelectCountryCodeModal').then((m) => m.AffiliateSelectCountryCodeModal),
);

/**
 * The order matters: progress is worked out from a step's position here. The names also form the
 * translation keys for a step's title and description.
 */
const STEPS = ['register', 'countries', 'socialMedia', 'pending'] as const;
type ApplicationStepName = (typeof STEPS)[number];

function StepLine({ step }: { step: ApplicationStepName }) {
  // Steps before the current one count as done, the current one doesn't. For socialMedia, at index
  // 2, the first two are done; for pending, the first three.
  const steps = STEPS.map((_, index) => ({ isDone: index < STEPS.indexOf(step) }));
  return <StepperCounterLine horizontal steps={steps} style={{ marginBottom: SPACE.l }} />;
}

type ApplicationStepProps = {
  children: ReactNode;
  isSending?: boolean;
  /**
   * The return value is ignored, so a handler may be async; progress is shown through isSending
   * instead.
   */
  onNext: () => unknown;
  step: ApplicationStepName;
};

/** One step of the application, as a whole screen. */
export function ApplicationStep({ children, isSending, onNext, step }: ApplicationStepProps) {
  const { name } = useRoute();
  return (
    <Screen testID={name}>
      <Screen.Content contentContainerStyle={{ gap: SPACE.xs }}>
        <StepLine step={step} />
        <PageHeading
          description={t(`affiliateProgram.step.${step}.description`)}
          title={t(`affiliateProgram.step.${step}.title`)}
        />
        {children}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          loading={isSending}
          onPress={onNext}
          testID="Next"
          text={t(step === 'socialMedia' ? 'affiliateProgram.send' : 'global.action.continue')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/** The application has been sent and awaits review. */
export function AffiliateStatusPending() {
  // This last step has nothing to submit: its button goes back to the Home tab, and popTo leaves
  // the application's screens behind instead of stacking Home on top of them.
  const navigation = useNavigation();
  const { name } = useRoute();
  return (
    <Screen testID={name}>
      <Screen.Content>
        <StepLine step="pending" />
        <View style={{ flex: 1, justifyContent: 'center' }}>
          <ResultSimple
            Result={ResultPending}
            size="l"
            text={t('affiliateProgram.pending.description')}
            title={t('affiliateProgram.pending.title')}
          />
        </View>
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
          testID="GoToHome"
          text={t('affiliateProgram.pending.button.goToMain')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
