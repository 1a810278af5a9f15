import { View, type ViewProps } from 'react-native';
import { StepperCell } from '../stepper/StepperList';
import { type StepperStep, stepperRenderSteps } from '../stepper/stepperRenderSteps';
import { RoadmapProductContent } from './RoadmapContent';
import { RoadmapProductBadge } from './RoadmapProductBadge';

type RoadmapProductStep = StepperStep & {
  title: string;
  /** A formatted date, or a word for a step that has none. */
  dateText?: string;
};

type RoadmapProductProps = Omit<ViewProps, 'children'> & {
  steps: readonly RoadmapProductStep[];
};

const line = { width: 1 };
/** Puts the marker on the middle of the date. */
const column = { marginTop: -3 };

/** Dated steps, one below the other. */
export function RoadmapProduct({ steps, ...props }: RoadmapProductProps) {
  return (
    <View {...props}>
      {stepperRenderSteps(steps, ({ dateText, isDone, isFuture, text, title }, index) => {
        const isLast = index === steps.length - 1;
        return (
          <StepperCell key={index}>
            <RoadmapProductBadge
              isDone={isDone}
              isFuture={isFuture}
              isLast={isLast}
              style={column}
              styleLine={line}
            />
            <RoadmapProductContent dateText={dateText} isLast={isLast} text={text} title={title} />
          </StepperCell>
        );
      })}
    </View>
  );
}
