import { StepperCounterBadge } from './StepperCounterBadge';
import { StepperLine, type StepperLineProps } from './StepperLine';

/** How far a flow of several steps has come. */
export function StepperCounterLine(props: StepperLineProps) {
  return (
    <StepperLine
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
