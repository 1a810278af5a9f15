import { StepperLine, type StepperLineProps } from '../stepper/StepperLine';
import { RoadmapProductBadge } from './RoadmapProductBadge';

/** The markers of a roadmap alone, on one line. */
export function RoadmapProductLine(props: StepperLineProps) {
  return (
    <StepperLine
      {...props}
      renderBadge={({ step, index, ...badge }) => (
        <RoadmapProductBadge {...badge} isDone={step.isDone} isFuture={step.isFuture} key={index} />
      )}
    />
  );
}
