import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { focusFollow, inertProps } from '#/platform/focus';
import { Styles, useLiveTiming } from '#/shared/designSystem';
import { AuthStepContext } from './AuthStepContext';

const DURATION = 350;

type AuthStepContainerProps = {
  /** The place of the step to show. */
  index: number;
  /** Draws the step at a place. */
  renderStep: (index: number) => ReactNode;
};

/** Shows one step of the sign-up at a time; the one before fades out over the one that comes. */
export function AuthStepContainer({ index, renderStep }: AuthStepContainerProps) {
  const [settled, setSettled] = useState(index);
  const progress = useLiveTiming(index, DURATION, () => {
    setSettled(index);
    focusFollow();
  });

  const drawn = settled === index ? [index] : [settled, index];
  return (
    <View>
      {drawn.map((place) => (
        <View
          {...inertProps(place !== index)}
          key={place}
          style={place !== index && styles.leaving}
        >
          <AuthStepContext value={{ index: place, progress }}>{renderStep(place)}</AuthStepContext>
        </View>
      ))}
    </View>
  );
}

const styles = Styles.create({ leaving: { left: 0, position: 'absolute', right: 0, top: 0 } });
