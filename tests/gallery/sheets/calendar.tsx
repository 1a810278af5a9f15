/*
 * Shows a list for choosing a range of dates, with the chosen range written above it.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { DateRangeList } from '#/shared/designSystem/components/calendar/DateRangeList';
import { Text } from '#/shared/designSystem/components/text/Text';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';
import { type DateRange, dateRangeFormat } from '#/shared/time/dateRange';

const DAY = 24 * 60 * 60 * 1000;

export default function Sheet() {
  // Read once, so that the latest date allowed and the first range rest on the same moment in
  // every render.
  const [now] = useState(() => new Date());
  // On 20 March the range runs from 9 to 18 March. It may become undefined, and the heading then
  // says so.
  const [range, setRange] = useState<DateRange | undefined>({
    from: new Date(now.getTime() - 11 * DAY),
    to: new Date(now.getTime() - 2 * DAY),
  });
  return (
    <View style={{ backgroundColor: useTheme().color.bgLayer1, gap: 16, padding: 16 }}>
      <Text color="textHead" variant="h3">
        {range ? dateRangeFormat(range) : 'No dates'}
      </Text>
      <DateRangeList dateMax={now} onValueChange={setRange} value={range} />
    </View>
  );
}
