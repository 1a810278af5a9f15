import { useState } from 'react';

/**
 * Which page of a nested scroll is in front, by its index as text. Spread the result on the tabs'
 * container and on their `TabPager`.
 */
export function useNestedScrollPager(initialIndex = 0) {
  const [selectedValue, onValueChange] = useState(String(initialIndex));
  return { selectedValue, onValueChange };
}
