import { createRef } from 'react';
import type { View } from 'react-native';

/** Drawn in the first frame, and explained by a tour that comes later. */
export const homeAnalyticsButton = createRef<View>();
