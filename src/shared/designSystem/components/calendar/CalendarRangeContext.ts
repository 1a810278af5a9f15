import { createContext } from 'react';

/** What the days of a calendar are drawn from; days are texts such as "2024-03-05". */
type CalendarRange = {
  from?: string;
  to?: string;
  min?: string;
  max?: string;
  today: string;
  /** The one that the Tab key leads to. */
  focused: string;
  onDayFocus: (day: string) => void;
  onDayPress: (day: string) => void;
};

/** Days read it by themselves, so that the months around them needn't be drawn anew. */
export const CalendarRangeContext = createContext<CalendarRange | null>(null);
