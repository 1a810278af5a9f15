import { View, type ViewProps } from 'react-native';
import { StepperCounterBadge } from './StepperCounterBadge';
import { StepperCell, StepperContent, type StepperContentProps } from './StepperList';
import { type StepperStep, stepperRenderSteps } from './stepperRenderSteps';

export type StepperCounterProps = ViewProps & { steps: readonly StepperStep[] };

export function StepperCounterContent(props: StepperContentProps) {
  return <StepperContent {...props} />;
}

const connector = { marginVertical: 8 };

/** Numbered steps that turn into check marks once they are done. */
export function StepperCounter({ steps, children, ...props }: StepperCounterProps) {
  return (
    <View {...props}>
      {stepperRenderSteps(steps, ({ title, text, isDone, isFuture }, index) => {
        const isLast = index === steps.length - 1;
        return (
          <StepperCell key={index}>
            <StepperCounterBadge
              index={index}
              isDone={isDone}
              isFuture={isFuture}
              isLast={isLast}
              styleLine={connector}
            />
            <StepperCounterContent isLast={isLast} text={text} title={title} />
          </StepperCell>
        );
      })}
      {children}
    </View>
  );
}
