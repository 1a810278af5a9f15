import { t } from '#/shared/localization/t';
import { StepperCounterBadge } from './StepperCounterBadge';
import { StepperLine, type StepperLineProps } from './StepperLine';

/** How far a flow of several steps has come: whoever listens hears the present step alone. */
export function StepperCounterLine(props: StepperLineProps) {
  const { steps } = props;
  const present = steps.findIndex(({ isDone }) => isDone === false) + 1 || steps.length;
  return (
    <StepperLine
      accessibilityLabel={t('global.stepper.static.step', { value: present })}
      role="img"
      {...props}
      renderBadge={({ step, index, ...badge }) => (
        <StepperCounterBadge
          {...badge}
          index={index}
          isDone={step.isDone}
          isFuture={step.isFuture}
          key={index}
        />
      )}
    />
  );
}
