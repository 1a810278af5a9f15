/*
 * Measures the room its parent gives it and mounts a looping carousel only once that size is
 * known. One shared value ties the two parts together: the carousel writes its swipe progress
 * there and the indicator reads it.
 */
import { type ReactElement, useState } from 'react';
import { View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Carousel, CarouselIndicator, SPACE, Styles } from '#/shared/designSystem';
import type { CognaraCard } from '../../core/api/cognaraCards';

type CognaraStrategyPreviewPagerProps = {
  cards: CognaraCard[];
  initialIndex: number;
  onSnap: (index: number) => void;
  renderCard: (card: CognaraCard) => ReactElement;
};

/** Swipes through several cards of one height, and fills the room that it is given. */
export function CognaraStrategyPreviewPager({
  cards,
  initialIndex,
  onSnap,
  renderCard,
}: CognaraStrategyPreviewPagerProps) {
  // Stays undefined until a layout arrives with a width above 0. A later layout of zero width is
  // ignored, so the last usable size is kept.
  const [size, setSize] = useState<{ height: number; width: number }>();
  const progress = useSharedValue(initialIndex);
  return (
    <>
      <View
        onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setSize(layout)}
        style={styles.area}
      >
        {size && (
          <Carousel
            data={cards}
            defaultIndex={initialIndex}
            height={size.height}
            loop
            onProgressChange={progress}
            onSnapToItem={onSnap}
            renderItem={({ item }) => <View style={styles.page}>{renderCard(item)}</View>}
            testID="CognaraStrategyPreviewPager"
            width={size.width}
          />
        )}
      </View>
      <CarouselIndicator count={cards.length} size="s" value={progress} />
    </>
  );
}

/**
 * The area reaches SPACE.xs past its parent on both sides and every page pads the same amount
 * back, so a resting card lines up with its surroundings while two neighbours show a gap of twice
 * SPACE.xs.
 */
const styles = Styles.create({
  area: { flex: 1, marginHorizontal: -SPACE.xs },
  page: { paddingHorizontal: SPACE.xs },
});
