/*
 * Pages through the special offers one window width at a time, moving on by itself every eight
 * seconds and starting over after the last.
 */
import { useWindowDimensions } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Carousel, CarouselIndicator } from '#/shared/designSystem';
import type { EarnFixedPlan } from '../../core/api/earnFixedPlans';
import { EARN_SPECIAL_BANNER_HEIGHT, EarnSpecialPlansBanner } from './EarnSpecialPlansBanner';

export function EarnSpecialPlansCarousel({ plans }: { plans: EarnFixedPlan[] }) {
  const { width } = useWindowDimensions();
  // The carousel reports its position here and the indicator reads it; a shared value changes
  // without rendering this component again.
  const progress = useSharedValue(0);
  return (
    <>
      <Carousel
        autoPlay
        autoPlayInterval={8000}
        data={plans}
        height={EARN_SPECIAL_BANNER_HEIGHT}
        loop
        onProgressChange={progress}
        renderItem={({ item }) => <EarnSpecialPlansBanner data={item} />}
        scrollAnimationDuration={600}
        width={width}
      />
      <CarouselIndicator count={plans.length} size="s" value={progress} />
    </>
  );
}
