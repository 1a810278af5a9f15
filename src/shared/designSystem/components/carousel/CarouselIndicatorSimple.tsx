import { useEffect } from 'react';
import { useSharedValue, withTiming } from 'react-native-reanimated';
import { CarouselIndicator, type CarouselIndicatorProps } from './CarouselIndicator';

type CarouselIndicatorSimpleProps = Omit<CarouselIndicatorProps, 'value'> & {
  /** The number of the page in front. */
  value: number;
};

/** The dots of a carousel, moved by a plain page number. */
export function CarouselIndicatorSimple({ value, ...props }: CarouselIndicatorSimpleProps) {
  const progress = useSharedValue(value);
  useEffect(() => progress.set(withTiming(value)), [progress, value]);
  return <CarouselIndicator {...props} value={progress} />;
}
