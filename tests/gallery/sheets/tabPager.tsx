/*
 * Connects a tab bar and a swipeable pager to one selected value and makes their behavior visible
 * as text. Both report through `change`, which appends to a log and updates the selection. The
 * pages print whether they are lazy and how often they were pressed, while the root context says
 * the screen is laid out only after a second.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { BaseTab, TabNavigation, TabPager, TabSimple, Text } from '#/shared/designSystem';
import { RootElementContext } from '#/shared/navigation/core/RootElementContext';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';

const ROWS = Array.from({ length: 40 }, (_, index) => `Row ${index + 1}`);
const TABS = ['overview', 'orders', 'events', 'profit'];

/**
 * The press count lives in the page, so it shows whether a page has stayed mounted: a count that
 * returns to 0 means that it was mounted anew. The word "rests" or "lives" reflects `useIsLazy` at
 * that moment.
 */
function Page({ tab, children }: { tab: string; children?: ReactNode }) {
  const isLazy = useIsLazy();
  const [count, setCount] = useState(0);
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 12 }} testID={`Scroll-${tab}`}>
      <Text onPress={() => setCount(count + 1)} testID={`Count-${tab}`} variant="h3">
        {`${tab} ${isLazy ? 'rests' : 'lives'}, pressed ${count}`}
      </Text>
      {children}
      {ROWS.map((row) => (
        <Text key={row}>{row}</Text>
      ))}
    </ScrollView>
  );
}

export default function Sheet() {
  // Begins on the second tab, so the pager has to open away from its first page.
  const [tab, setTab] = useState('orders');
  const [log, setLog] = useState<string[]>([]);
  const [isLaidOut, setIsLaidOut] = useState(false);
  useEffect(() => {
    // Holds `isLaidOut` at false for one second, long enough to observe the pages before and after
    // the switch. The cleanup cancels the timer if the sheet unmounts earlier.
    const timer = setTimeout(() => setIsLaidOut(true), 1000);
    return () => clearTimeout(timer);
  }, []);
  // Each call is logged, even one that repeats the current tab, so a doubled report shows up in
  // the text. Going from orders to events and then profit reads "events profit"; the starting tab
  // is not logged.
  const change = (value: string) => {
    setLog([...log, value]);
    setTab(value);
  };
  return (
    <View style={{ flex: 1 }}>
      <TabNavigation.Container onValueChange={change} selectedValue={tab}>
        {TABS.map((value) => (
          <TabSimple key={value} Tab={TabNavigation} testID={value} title={value} value={value} />
        ))}
      </TabNavigation.Container>
      <Text testID="Log">{log.join(' ')}</Text>
      <RootElementContext value={{ isFocused: true, isLaidOut }}>
        <TabPager onValueChange={change} selectedValue={tab} testID="Pager">
          {TABS.map((value) => (
            <BaseTab key={value} tab={value}>
              <Page tab={value} />
            </BaseTab>
          ))}
        </TabPager>
      </RootElementContext>
    </View>
  );
}
