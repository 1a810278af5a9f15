/*
 * Lays out counters, countdowns, QR codes and a timed story on one scrolling page to compare their
 * sizes and edge cases. The constants supply the cases, and the countdown targets are offsets from
 * one moment captured on mount. The query client wraps the whole page.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { queryClient } from '#/shared/api/core/query/queryClient';
import { Countdown } from '#/shared/designSystem/components/counter/Countdown';
import type { CountdownSize } from '#/shared/designSystem/components/counter/CountdownItem';
import { Counter } from '#/shared/designSystem/components/counter/Counter';
import { QRCode } from '#/shared/designSystem/components/qrCode/QRCode';
import { Story } from '#/shared/designSystem/components/storyTimer/Story';
import { Text } from '#/shared/designSystem/components/text/Text';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import type { ThemeColorName } from '#/shared/designSystem/core/theme/designSystemColor';

/**
 * With `maxDigits={2}` the values 99 and 100 sit on either side of the two-digit limit. The
 * numbers double as React keys, so they must stay unique.
 */
const COUNTS = [0, 3, 12, 99, 100, 4821];
const SIZES: CountdownSize[] = ['m', 'l', 'xl'];
/**
 * Pages hold theme color names, not color values. They are looked up in `color` at render time and
 * so follow the current theme.
 */
const PAGES: { title: string; color: ThemeColorName }[] = [
  { title: 'Your year in crypto', color: 'accentBlueA20' },
  { title: '184 orders filled', color: 'accentGreenA20' },
  { title: 'See you next year', color: 'accentVioletA10' },
];

export default function Sheet() {
  const { color } = useTheme();
  // Unix time in whole seconds, kept in state so that a new render does not push the countdown
  // targets forward.
  const [now] = useState(() => Math.floor(Date.now() / 1000));
  // The offsets cover different lengths: 3 * 86400 + 5 * 3600 + 62 is 3 days, 5 hours, 1 minute
  // and 2 seconds; 8040 is 2 hours 14 minutes; 90,061 is one day, one hour, one minute and one
  // second. The target `now - 5` has already passed, which covers the finished state.
  return (
    <QueryClientProvider client={queryClient}>
      <ScrollView contentContainerStyle={{ gap: 16, padding: 16 }}>
        {(['m', 's'] as const).map((size) => (
          <View key={size} style={{ alignItems: 'center', flexDirection: 'row', gap: 8 }}>
            {COUNTS.map((count) => (
              <Counter count={count} key={count} maxDigits={2} size={size} />
            ))}
            <Counter count={4821} size={size} />
          </View>
        ))}
        {SIZES.map((size) => (
          <Countdown key={size} size={size} timestamp={now + 3 * 86400 + 5 * 3600 + 62} />
        ))}
        <Countdown backgroundColor="bgLayer1" size="l" timestamp={now + 8040} />
        <Countdown isSecondsAlwaysVisible size="xl" timestamp={now + 90_061} />
        <Countdown size="xl" timestamp={now - 5} />
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <QRCode accessibilityLabel="QR code" data="https://example.com/r/k3Xw9" />
          <QRCode accessibilityLabel="QR code" data="https://example.com/r/k3Xw9" size={120} />
        </View>
        <Story
          data={PAGES}
          height={220}
          pageDuration={3000}
          renderItem={({ item }) => (
            <View
              style={{
                backgroundColor: color[item.color],
                borderRadius: 16,
                flex: 1,
                justifyContent: 'flex-end',
                padding: 16,
              }}
            >
              <Text variant="h3">{item.title}</Text>
            </View>
          )}
          width={358}
        />
      </ScrollView>
    </QueryClientProvider>
  );
}
