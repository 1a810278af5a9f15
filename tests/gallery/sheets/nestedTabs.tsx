/*
 * Puts a block, a row of tabs and a pager with two lists into one nested scroll, to try a list
 * shorter than the screen against a long one. Tabs and pager share one state, so a press and a
 * swipe keep each other in step.
 */
import { useState } from 'react';
import { View } from 'react-native';
import {
  BaseTab,
  NestedFlashList,
  NestedScroll,
  TabFilter,
  TabPager,
  TabSimple,
  Text,
} from '#/shared/designSystem';
import { NestedScrollFrame } from '#/shared/designSystem/components/scroll/NestedScrollFrame';

/**
 * The keys become tab values, titles, test ids and the prefix of the rows, so the starting tab
 * below has to be one of them.
 */
const LENGTHS = { short: 5, long: 60 };

/** A pager whose pages scroll on with what stands above them. */
export default function Sheet() {
  const [tab, setTab] = useState('long');
  // Each row has 24 points of padding in height before its text: 60 rows come to at least 1440,
  // while 5 come to 120 and may leave the page unfilled.
  return (
    <NestedScroll testID="Nested">
      <View style={{ backgroundColor: '#456', height: 200 }} />
      <TabFilter.Container onValueChange={setTab} selectedValue={tab}>
        {Object.keys(LENGTHS).map((name) => (
          <TabSimple key={name} Tab={TabFilter} testID={name} title={name} value={name} />
        ))}
      </TabFilter.Container>
      <TabPager onValueChange={setTab} selectedValue={tab} testID="Pager">
        {Object.entries(LENGTHS).map(([name, length]) => (
          <BaseTab key={name} tab={name}>
            <NestedScrollFrame>
              <NestedFlashList
                data={Array.from({ length }, (_, index) => `${name} ${index + 1}`)}
                renderItem={({ item }) => <Text style={{ padding: 12 }}>{item}</Text>}
              />
            </NestedScrollFrame>
          </BaseTab>
        ))}
      </TabPager>
    </NestedScroll>
  );
}
