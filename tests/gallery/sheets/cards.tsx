/*
 * Shows accordions, closed and open, above a carousel with two kinds of page indicator. The
 * carousel and the first indicator are tied by a shared value, while the second indicator stands
 * still at a fixed one. An empty block at the end makes the sheet long enough to scroll.
 */
import Info from 'lucide-react-native/icons/info';
import { ScrollView, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import {
  Accordion,
  AccordionSimple,
  Carousel,
  CarouselIndicator,
  CarouselIndicatorSimple,
  Text,
} from '#/shared/designSystem';

const ANSWER =
  'Interest is paid every day at midnight UTC to your main balance. You can withdraw at any time; the interest of the current day is lost.';
/**
 * One page for each colour. The first indicator's count of 3 is written out by hand and has to
 * follow when a colour is added.
 */
const COLORS = ['#2a4d8f', '#8f2a4d', '#2a8f4d'];

export default function Sheet() {
  // The carousel gets it as onProgressChange and the indicator as value, so that the indicator can
  // follow a swipe without a render of this sheet.
  const progress = useSharedValue(0);
  // The carousel's width of 358 is a window of 390 less the padding of 16 on either side.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 12 }}>
      <AccordionSimple testID="Closed" text={ANSWER} title="When is interest paid?" />
      <AccordionSimple Icon={Info} initialIsOpen text={ANSWER} title="How do I withdraw?" />
      <Accordion initialIsOpen size="l">
        <Accordion.Header>
          <Accordion.Title>Payout schedule</Accordion.Title>
        </Accordion.Header>
        <Accordion.Content>
          <Accordion.Text>{ANSWER}</Accordion.Text>
        </Accordion.Content>
      </Accordion>
      <Carousel
        autoPlay
        autoPlayInterval={8000}
        data={COLORS}
        height={160}
        loop
        onProgressChange={progress}
        renderItem={({ item, index }) => (
          <View
            style={{
              alignItems: 'center',
              backgroundColor: item,
              borderRadius: 16,
              height: 160,
              justifyContent: 'center',
            }}
          >
            <Text color="accentWhite" variant="h2">{`Page ${index + 1}`}</Text>
          </View>
        )}
        testID="Carousel"
        width={358}
      />
      <CarouselIndicator count={3} value={progress} />
      <CarouselIndicatorSimple count={4} size="s" value={2} />
      <View style={{ height: 600 }} />
    </ScrollView>
  );
}
