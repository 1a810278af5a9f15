import { type ReactElement, useRef, useState } from 'react';
import { Pressable, View } from 'react-native';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { Carousel, type CarouselHandle } from '../carousel/Carousel';
import { StoryProgress } from './StoryProgress';
import { useStoryTimer } from './useStoryTimer';

type StoryProps<Item> = {
  data: readonly Item[];
  renderItem: (page: { item: Item; index: number }) => ReactElement;
  width: number;
  height: number;
  /** Milliseconds that a page is shown. */
  pageDuration?: number;
  isAutoAdvanceEnabled?: boolean;
  /** The time of the last page is over. */
  onEnd?: () => void;
};

const HOLD_DELAY = 200;

/** Pages that turn by themselves, and wait while one of them is held. */
export function Story<Item>({
  data,
  renderItem,
  width,
  height,
  pageDuration = 5000,
  isAutoAdvanceEnabled = true,
  onEnd,
}: StoryProps<Item>) {
  const isLazy = useIsLazy();
  const pager = useRef<CarouselHandle>(null);
  const [index, setIndex] = useState(0);
  const [hasEnded, setHasEnded] = useState(false);

  const next = () => {
    if (index < data.length - 1) {
      pager.current?.scrollTo({ index: index + 1 });
    } else {
      setHasEnded(true);
      onEnd?.();
    }
  };
  const { remaining, pause, resume, restart } = useStoryTimer({
    isEnabled: isAutoAdvanceEnabled && !isLazy && !hasEnded,
    duration: pageDuration,
    onNext: next,
  });

  const handleSnap = (page: number) => {
    // Who swipes and comes back to the same page has no more time for it.
    if (page !== index) {
      setIndex(page);
      setHasEnded(false);
      // Also after the page before was held: its time isn't this one's.
      resume();
      restart();
    }
  };

  return (
    <View style={{ height, width }}>
      <Carousel
        data={data}
        height={height}
        onSnapToItem={handleSnap}
        ref={pager}
        renderItem={(page) => (
          // Holding a page is no press of whatever lies on it.
          <Pressable
            delayLongPress={HOLD_DELAY}
            tabIndex={-1}
            onLongPress={pause}
            onPressOut={resume}
            style={{ cursor: 'auto', height, width }}
          >
            {renderItem(page)}
          </Pressable>
        )}
        width={width}
      />
      <StoryProgress
        count={data.length}
        duration={pageDuration}
        index={index}
        remaining={remaining}
      />
    </View>
  );
}
