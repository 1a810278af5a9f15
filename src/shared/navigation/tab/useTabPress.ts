import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import type { TabNavigation } from './TabScreenOptions';

/** Runs the handler whenever the calling screen's tab is pressed, also while that is in front. */
export function useTabPress(handler: () => void): void {
  const navigation = useNavigation<TabNavigation>();
  useEffect(() => navigation.addListener('tabPress', handler), [navigation, handler]);
}
